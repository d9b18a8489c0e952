/*
 * Lists five base stats with their current values and explains one on demand. Refresh reads the
 * values through a HeroStatus made afresh from main and puts the stat's Order into the row id;
 * Info turns that id back into a StatusId, so both must use the same numbering.
 */
#include "ui/party/HeroPanel.h"

#include "game/battle/HeroStatus.h"
#include "game/Main.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/StatusKind.h"
#include "ui/model/Markup.h"

void HeroPanel::Refresh() {
  // The rows appear in the order of this table, each stat beside its label.
  constexpr std::pair<StatusId, OtherId> Shown[] = {{StatusKind::maxHp, OtherKind::hp_colon},
                                                    {StatusKind::attack, OtherKind::atk_colon},
                                                    {StatusKind::defense, OtherKind::def_colon},
                                                    {StatusKind::m_attack, OtherKind::matk_colon},
                                                    {StatusKind::m_defense, OtherKind::mdef_colon}};
  const HeroStatus hero(main);
  std::vector<HeroStatRow> rows;
  for (const auto& [status, label] : Shown)
    rows.push_back({status.Order, LabelOf(label),
                    LabelText(main.numbers.tDigit(hero.Get(status), {.decimal_point = 1}))});
  _rows.Set(std::move(rows));
}

std::shared_ptr<const IPopUpInfo> HeroPanel::Info(Spot at) {
  return MakePopUpInfo([this, at](PopUp& popUp) {
    popUp.title = Name(StatusId(at.row));
    popUp.words =
        main.stats->GetSummary(EffectKind::Multiple(MultipleEffectKind::m_status, at.row), false, "\n");
  });
}
