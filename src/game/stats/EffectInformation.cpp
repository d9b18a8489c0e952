/*
 * Turns the key of a stat into text and decides whether the player may see it yet. The switches
 * pick the family and then read m_index as an id of that family's own type, so the same index is a
 * resource in one case and a loop in another. Labels and numbers are made separately and joined in
 * LabelAndValueToString. Visibility is read from the saves at each call, so nothing here needs
 * refreshing.
 */
#include "game/stats/EffectInformation.h"

#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Highlights.h"
#include "game/Process.h"
#include "game/stats/StatsTexts.h"
#include "game/texts/Texts.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"
#include "kinds/generated/StatusKind.h"

using enum MultipleEffectKind;

std::string LabelToString(const EffectKind& kind) {
  // A single kind must be handled first: its family number is 0, so the switch would give it an
  // empty label.
  if (kind.IsSingle()) return Name(kind.S_kind());
  const int index = kind.m_index;
  switch (kind.M_kind()) {
    case nothing:
      return {};
    case m_status:
      return Name(StatusId(index));
    case m_resource_drop_amount:
      return Sentence(SentenceId(SentenceKind::XXX_drop_amount), Name(ResourceId(index)));
    case m_resource_drop_chance:
      return Sentence(SentenceId(SentenceKind::XXX_drop_chance), Name(ResourceId(index)));
    case m_resource_max:
      return Sentence(SentenceId(SentenceKind::XXX_Max), Name(ResourceId(index)));
    case m_resource_regen:
      return Sentence(SentenceId(SentenceKind::XXX_Regen), Name(ResourceId(index)));
    case m_instant_effect:
      return Sentence(SentenceId(SentenceKind::XXX_Effect), Name(InstantId(index)));
    case m_loop_effect:
      return Sentence(SentenceId(SentenceKind::XXX_Effect), Name(LoopId(index)));
    case m_loop_speed:
      return Sentence(SentenceId(SentenceKind::XXX_Speed), Name(LoopId(index)));
    case m_ability_speed:
      return Sentence(SentenceId(SentenceKind::XXX_Speed), Name(RoutineId(index)));
    case m_ability_effect:
      return Sentence(SentenceId(SentenceKind::XXX_Effect), Name(RoutineId(index)));
    case m_attribute_interval:
      return Sentence(SentenceId(SentenceKind::StatusOfAttributeUnit), Name(StatusId(StatusKind::interval)),
                      Name(AttributeId(index)));
    case m_casted_skill_effect:
      return Sentence(SentenceId(SentenceKind::XXX_Effect), Name(CastedSkillId(index)));
    case m_class_ability_speed:
      return Sentence(SentenceId(SentenceKind::XXX_Speed), Name(ClassRoutineId(index)));
    case m_formation_duration:
      return Sentence(SentenceId(SentenceKind::XXX_Duration), Name(FormationId(index)));
    case m_slot_num:
      return Name(SlotId(index));
  }
  // Reached by a family number that has no case above; it gets an empty label, as nothing does.
  return {};
}

// Regeneration and durations get three decimals so that small amounts stay visible: 0.025 would
// read 0.0 with one. Slots are whole. Single kinds have family 0 and so take the default.
int Digit(const EffectKind& kind) {
  switch (kind.M_kind()) {
    case m_resource_regen:
    case m_formation_duration:
      return 3;
    case m_slot_num:
      return 0;
    default:
      return 1;
  }
}

std::string ValueToStringFormat(const Main& main, const EffectId& effect, double value) {
  return StatsToStringPercent(main, value, effect.Stats, Digit(effect.EffectType));
}

std::string LabelAndValueToString(const Main& main, const EffectId& effect, double value) {
  return LabelToString(effect.EffectType) + " : " + ValueToStringFormat(main, effect, value);
}

// Status gives five m_status kinds and leaves out others, such as interval; all_seeds_max gives
// three m_resource_max kinds. Whoever applies an effect of such a kind must add it to each of
// them, as LevelEffect::BindEffect does.
std::vector<EffectKind> Binding(const EffectKind& kind) {
  if (kind == EffectKind::Single(SingleEffectKind::status)) {
    using enum StatusKind;
    std::vector<EffectKind> all;
    for (StatusId status : {maxHp, attack, defense, m_attack, m_defense})
      all.push_back(EffectKind::Multiple(m_status, status.Order));
    return all;
  }
  if (kind == EffectKind::Single(SingleEffectKind::all_seeds_max)) {
    using enum ResourceKind;
    std::vector<EffectKind> all;
    for (ResourceId seed : {physicalpoint, magicalpoint, specialpoint})
      all.push_back(EffectKind::Multiple(m_resource_max, seed.Order));
    return all;
  }
  return NumberOf(kind) ? std::vector{kind} : std::vector<EffectKind>();
}

// An instant or a loop is shown while it is released or once it has been cleared; an ability needs
// the release. Families without a case, resources among them, are shown in any state.
bool ToShowInClient(const Main& main, const EffectKind& kind) {
  const int index = kind.m_index;
  switch (kind.M_kind()) {
    case m_instant_effect:
      return main.SR.released_instant[InstantId(index)] || main.S.clearNum_instant[InstantId(index)] > 0;
    case m_loop_effect:
    case m_loop_speed:
      return main.SR.released_loop[LoopId(index)] || main.S.clearNum_loop[LoopId(index)] > 0;
    case m_ability_speed:
    case m_ability_effect:
      return main.SR.released_ability[RoutineId(index)];
    default:
      return true;
  }
}

// Stricter than ToShowInClient for the limit and regeneration of resources, which it shows only
// for discovered ones.
bool ToShowInList(const Main& main, const EffectKind& kind) {
  if (kind.M_kind() != m_resource_max && kind.M_kind() != m_resource_regen) return ToShowInClient(main, kind);
  const MasterData* content = main.process.masterData.get();
  // Master data may be absent, and so may the resource's entry in it; either hides the line.
  const auto* resource = content ? content->resources[ResourceId(kind.m_index)] : nullptr;
  return resource && resource->ToShow && main.SR.discover_resource[ResourceId(kind.m_index)];
}

// In these four families the index is a resource; for other kinds nothing is highlighted.
void Highlight(Highlights& highlights, const EffectKind& kind, bool positive) {
  switch (kind.M_kind()) {
    case m_resource_drop_amount:
    case m_resource_drop_chance:
    case m_resource_max:
    case m_resource_regen:
      highlights.ApplyResource(ResourceId(kind.m_index), positive);
      break;
    default:
      break;
  }
}
