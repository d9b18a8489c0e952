#include "game/texts/TextTables.h"

#include "kinds/TextKindKind.h"

namespace {

std::shared_ptr<const TextTables> installed;

template <class Kind>
constexpr const KindType* Type() {
  return &Id<Kind>::Type();
}

}  // namespace

const KindType* TextTables::TypeOf(TextKindId textKind) {
  switch (TextKindKind(textKind)) {
    case TextKindKind::other:
      return Type<OtherKind>();
    case TextKindKind::permanentResource:
      return Type<PermanentResourceKind>();
    case TextKindKind::additionalEffect:
      return Type<AdditionalEffectKind>();
    case TextKindKind::ally:
      return Type<AllyKind>();
    case TextKindKind::area:
      return Type<AreaKind>();
    case TextKindKind::dungeon:
      return Type<DungeonKind>();
    case TextKindKind::dungeonSentence:
      return Type<DungeonSentenceKind>();
    case TextKindKind::dungeonUnlock:
      return Type<DungeonUnlockKind>();
    case TextKindKind::enemy:
      return Type<EnemyKind>();
    case TextKindKind::skillName:
      return Type<SkillNameKind>();
    case TextKindKind::equipment:
      return Type<EquipmentKind>();
    case TextKindKind::mobileExplanation:
      return Type<MobileExplanationKind>();
    case TextKindKind::instant:
      return Type<InstantKind>();
    case TextKindKind::loop:
      return Type<LoopKind>();
    case TextKindKind::option:
      return Type<OptionKind>();
    case TextKindKind::skill:
      return Type<SkillKind>();
    case TextKindKind::resource:
      return Type<ResourceKind>();
    case TextKindKind::routine:
      return Type<RoutineKind>();
    case TextKindKind::rubyItem:
      return Type<RubyItemKind>();
    case TextKindKind::title:
      return Type<TitleKind>();
    case TextKindKind::popup:
      return Type<PopupKind>();
    case TextKindKind::tutorial:
      return Type<TutorialKind>();
    case TextKindKind::upgrade:
      return Type<UpgradeKind>();
    case TextKindKind::valueOption:
      return Type<ValueOptionKind>();
    case TextKindKind::varnel:
      return Type<VarnelKind>();
    case TextKindKind::attribute:
      return Type<AttributeKind>();
    case TextKindKind::element:
      return Type<ElementKind>();
    case TextKindKind::formation:
      return Type<FormationKind>();
    case TextKindKind::hardmode:
      return Type<HardmodeKind>();
    case TextKindKind::history:
      return Type<HistoryKind>();
    case TextKindKind::guardianKey:
      return Type<GuardianKeyKind>();
    case TextKindKind::multipleEffect:
      return Type<MultipleEffectKind>();
    case TextKindKind::rewardedVideo:
      return Type<RewardedVideoKind>();
    case TextKindKind::singleEffect:
      return Type<SingleEffectKind>();
    case TextKindKind::status:
      return Type<StatusKind>();
    case TextKindKind::sentence:
      return Type<SentenceKind>();
    case TextKindKind::slot:
      return Type<SlotKind>();
    case TextKindKind::classRoutine:
      return Type<ClassRoutineKind>();
    case TextKindKind::instantFolder:
      return Type<FolderInstantKind>();
    case TextKindKind::loopFolder:
      return Type<FolderLoopKind>();
    case TextKindKind::upgradeFolder:
      return Type<FolderUpgradeKind>();
    case TextKindKind::dungeonFolder:
      return Type<FolderDungeonKind>();
    case TextKindKind::resourceFolder:
      return Type<FolderResourceKind>();
    case TextKindKind::equipmentFilter:
      return Type<EquipmentFilterKind>();
    case TextKindKind::hardmodeLabel:
      return Type<HardmodeLabelKind>();
    case TextKindKind::hardmodeRestriction:
      return Type<HardmodeRestrictionKind>();
    case TextKindKind::slothQueueLabel:
      return Type<SlothQueueLabelKind>();
    case TextKindKind::selectionWord:
      return Type<SelectionWordKind>();
    case TextKindKind::statistics:
      return Type<StatisticsKind>();
    case TextKindKind::uniqueEquipmentName:
      return Type<UniqueEquipmentNameKind>();
    case TextKindKind::questCompleteEffect:
      return Type<QuestCompleteEffectKind>();
    case TextKindKind::questProgressEffect:
      return Type<QuestProgressEffectKind>();
    case TextKindKind::rewardCodeText:
      return Type<RewardCodeTextKind>();
    case TextKindKind::orbType:
      return Type<OrbType>();
    case TextKindKind::tarot:
      return Type<TarotKind>();
    case TextKindKind::alchemyWord:
      return Type<AlchemyWordKind>();
    case TextKindKind::alchemySentence:
      return Type<AlchemySentenceKind>();
    case TextKindKind::statisticsLabel:
      return Type<StatsSectionLabelKind>();
    case TextKindKind::castedSkill:
      return Type<CastedSkillKind>();
    case TextKindKind::skillFilter:
      return Type<SkillFilterTranslationKind>();
    case TextKindKind::backerText:
      return Type<BackerTextKind>();
    case TextKindKind::announcement:
      return Type<AnnouncementKind>();
    case TextKindKind::questCompleteEffectTitle:
      return Type<QuestCompleteEffectTitleKind>();
    case TextKindKind::achievement:
    case TextKindKind::flag:
      return nullptr;
  }
  return nullptr;
}

bool TextTables::Add(const KindType& kind, Form form) {
  const auto index = static_cast<size_t>(&kind - KindTypes);
  if (_tables.size() <= index) _tables.resize(index + 1);
  if (_tables[index]) return false;
  _tables[index] = std::make_unique<Table>(Table{form, std::vector<std::vector<Row>>(kind.Count)});
  return true;
}

void TextTables::Set(AnyId id, int row, int language, Column column, std::string_view text) {
  auto& rows = _tables[&*id.Type - KindTypes]->values.at(id.Order - id.Type->First);
  if (rows.size() <= static_cast<size_t>(row)) rows.resize(row + 1);
  const int cell = column * Languages + language;
  rows[row].texts[cell] = text;
  rows[row].present.set(cell);
}

void TextTables::SetMissing(AnyId id, int row, Column column, std::string_view text) {
  for (int language = 0; language < Languages; ++language) {
    if (!Find(id, row, language, column)) Set(id, row, language, column, text);
  }
}

const std::string* TextTables::Find(AnyId id, int row, int language, Column column) const {
  const Table* const table = TableOf(*id.Type);
  const auto value = static_cast<size_t>(id.Order - id.Type->First);
  if (!table || value >= table->values.size()) return nullptr;
  const auto& rows = table->values[value];
  if (static_cast<size_t>(row) >= rows.size()) return nullptr;
  const int cell = column * Languages + language;
  return rows[row].present[cell] ? &rows[row].texts[cell] : nullptr;
}

int TextTables::GetRowCount(AnyId id) const {
  const Table* const table = TableOf(*id.Type);
  const auto value = static_cast<size_t>(id.Order - id.Type->First);
  if (!table || value >= table->values.size()) return 0;
  return static_cast<int>(table->values[value].size());
}

void TextTables::Install(std::shared_ptr<const TextTables> texts) { installed = std::move(texts); }

const std::shared_ptr<const TextTables>& TextTables::Installed() { return installed; }
