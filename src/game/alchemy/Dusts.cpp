/*
 * Keeps the player's dust in the save and words it for logs and tooltips. Reads and changes go
 * through Amount, which refers straight into the save data, so nothing has to be written back.
 * Smash values an orb, adds the dust and logs it, while costs arrive as negative values that Add
 * checks with CanAdd.
 */
#include "game/alchemy/Dusts.h"

#include <stdexcept>

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/stats/Stats.h"
#include "game/texts/Colors.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AlchemySentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"

// Const although the result can be written to, because the amount belongs to the save and not to
// this object.
double& DustContainer::Amount(OrbTypeId type) const {
  return _main.S.alchemySave.dustContainer.dusts[type].value;
}

std::vector<Dust> DustContainer::GetAll() const {
  std::vector<Dust> all;
  for (const OrbTypeId type : OrbColours) all.push_back({type, Amount(type)});
  return all;
}

bool DustContainer::CanAdd(const Dust& dust) const {
  // With 50 in store, a cost of -50 passes and leaves 0, while -51 is refused. Gains have no upper
  // limit here.
  return dust.Value >= 0 || -dust.Value <= Amount(dust.Type);
}

void DustContainer::Add(const Dust& dust) {
  if (!CanAdd(dust)) throw std::invalid_argument("Dust type mismatch or not enough dusts");
  Amount(dust.Type) += dust.Value;
}

Dust DustContainer::GetDustExpectedFrom(const Orb& orb) const {
  // A total rank of 5 gives 10 * 5 + 20 = 70, and a factor of 1.5 makes it 105.
  return {orb.type, _main.stats->MulValue(SingleEffectKind::dust_get_amount) * (10 * TotalRank(orb) + 20)};
}

void DustContainer::Smash(const Orb& orb) {
  const Dust dust = GetDustExpectedFrom(orb);
  Add(dust);
  _main.log->Add(Sentence(DomainAlchemySentence::AfterOrbSmash, OrbNameUtility::GetNameWithRank(orb),
                          GetNameAndValue(dust)));
}

std::string DustContainer::GetName(OrbTypeId type) {
  return Sentence(DomainAlchemySentence::DustName, Name(type));
}

std::string DustContainer::GetNameAndValue(const Dust& dust) const {
  return GetName(dust.Type) + " : " + _main.numbers.tDigit(dust.Value);
}

std::string DustContainer::GetNameAndValues(std::span<const Dust> dusts, std::string_view separator) const {
  std::vector<std::string> parts;
  for (const Dust& dust : dusts) parts.push_back(GetNameAndValue(dust));
  return Join(parts, separator);
}

std::string DustContainer::GetNameAndValuesWithColor(std::span<const Dust> dusts,
                                                     std::string_view separator) const {
  std::vector<std::string> parts;
  for (const Dust& dust : dusts) {
    // Gains are white as well, since CanAdd accepts them. Each entry is checked on its own against
    // the store, not against the sum of the list.
    const std::string colour(CanAdd(dust) ? "<color=#FFFFFF>" : Negative_colorcode_in_popup(_main));
    parts.push_back(colour + GetNameAndValue(dust) + "</color>");
  }
  return Join(parts, separator);
}
