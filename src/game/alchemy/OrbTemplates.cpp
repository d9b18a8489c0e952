/*
 * Keeps the current plate's effects bound to the stats and lets the player switch, rename and fill
 * the templates. The save holds the orbs and the selected index, while _effects is a derived list
 * that BindPlate builds anew. Changes made in play end in OnCurrentTemplateChanged, which rebinds
 * the plate, calculates its effects and resets the dungeon. Start has to run once after
 * construction, to check the saved index against the templates that the player has earned and to
 * announce it.
 */
#include "game/alchemy/OrbTemplates.h"

#include <algorithm>
#include <memory>

#include "game/alchemy/AlchemyConfig.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/texts/RichText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AlchemySentenceKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"
#include "kinds/generated/SlotKind.h"

namespace {

class OrbTemplate_Shortcut : public IShortcut {
 public:
  OrbTemplate_Shortcut(OrbTemplates& templates, int index) : _templates(templates), _index(index) {}

  ShortcutId Id() const override { return {ShortcutKind::orbTemplate, _index}; }
  std::string Name() const override { return _templates.GetName(_index); }
  // The member Name hides the free function of that name, so the global one needs the leading
  // colons.
  std::string Description() const override { return ::Name(Word("switchOrbTemplate")); }
  std::string Info() const override { return _templates.GetDescription(_index); }
  void OnClick() override { _templates.ChangeIndex(_index); }

 private:
  OrbTemplates& _templates;
  int _index;
};

class OrbTemplate_Slothable : public OneTime_Slothable {
 public:
  OrbTemplate_Slothable(OrbTemplates& templates, int index)
      : OneTime_Slothable({SlothKind::orbTemplate, index}), _templates(templates) {}

  bool Available() const override { return true; }
  bool CanExecute() const override { return true; }

  std::string Name() const override {
    return Sentence(Word("loadOrbTemplate"), _templates.GetName(Id().Index));
  }
  std::string Description() const override { return ::Name(Word("orbTemplate")); }
  std::string Info() const override { return _templates.GetDescription(Id().Index); }

 protected:
  bool ExecuteUniqueAction() override {
    _templates.ChangeIndex(Id().Index);
    return true;
  }

 private:
  OrbTemplates& _templates;
};

}  // namespace

OrbTemplates::OrbTemplates(Main& main) : _main(main), _save(main.S.alchemySave.plate) {
  // Entries are made for all possible templates, earned or not. Choosing one above Max() is
  // harmless to the index: CreateValid turns it into 0.
  for (int index = 0; index < AlchemyConfig::MAX_ORB_TEMPLATE_COUNT; ++index) {
    main.shortcuts->Add(std::make_unique<OrbTemplate_Shortcut>(*this, index));
    main.sloth->Add(std::make_unique<OrbTemplate_Slothable>(*this, index));
  }
  BindPlate();
}

void OrbTemplates::Start() {
  // Max() depends on the stats, so the saved index may now lie above it. The plate was bound with
  // that index in the constructor, so a correction has to bind again and recalculate the stats.
  if (const int valid = CreateValid(CurrentIndex()); valid != CurrentIndex()) {
    _save.selectedTemplateIndex = valid;
    BindPlate();
    _main.effectCalculator->Calculate();
  }
  AnnounceIndex();
}

int OrbTemplates::Max() const {
  // The slots give an index, not a number of templates: 0 slots still leave template 0, and the
  // upper bound is one less than the count.
  return std::clamp(_main.stats->Slots(SlotKind::orbTemplate), 0, AlchemyConfig::MAX_ORB_TEMPLATE_COUNT - 1);
}

// Wraps around at both ends, for stepping with the increment and decrement: with a Max() of 3,
// index 4 becomes 0 and -1 becomes 3.
int OrbTemplates::CreateValid(int index) const { return index > Max() ? 0 : index < 0 ? Max() : index; }

int OrbTemplates::CurrentIndex() const { return _save.selectedTemplateIndex; }

std::span<const Orb> OrbTemplates::Orbs(int index) const {
  const Cells<Orb>& orbs = std::as_const(_save).templates[index].orbs;
  return {orbs.begin(), orbs.end()};
}

std::string OrbTemplates::GetName(int index) const {
  const std::string& name = std::as_const(_save).templates[index].name;
  return name.empty() ? Name(SlotId(SlotKind::orbTemplate)) + " " + std::to_string(index) : name;
}

std::string OrbTemplates::GetDescription(int index) const {
  std::string text =
      "<color=#828282><i>" + Name(DomainAlchemySentence::orbTemplateDescription) + "</i></color>";
  for (const Orb& orb : Orbs(index)) {
    if (!IsEmpty(orb)) text += '\n' + OrbNameUtility::GetAll(_main, orb);
  }
  return text;
}

void OrbTemplates::ChangeIndex(int index) {
  const int valid = CreateValid(index);
  // Compared after the wrap, so a player with a single template who steps on stays at 0, and the
  // dungeon run is not reset for nothing.
  if (valid == CurrentIndex()) return;
  _save.selectedTemplateIndex = valid;
  OnCurrentTemplateChanged();
  AnnounceIndex();
}

void OrbTemplates::ChangeName(int index, const std::string& name) {
  _save.templates[CreateValid(index)].name = CleanName(name);
  OnCurrentTemplateChanged();
}

void OrbTemplates::SetOrb(int place, Orb orb) {
  // The place is not checked here; the caller has to pass one that is on the plate.
  _save.templates[CurrentIndex()].orbs[place] = std::move(orb);
  OnCurrentTemplateChanged();
}

void OrbTemplates::AnnounceIndex() {
  if (_main.S.released_element[ElementKind::alchemy])
    _main.log->Add(Sentence(DomainAlchemySentence::onTemplateIndexChanged, GetName(CurrentIndex())));
}

void OrbTemplates::BindPlate() {
  // The old effects must be unbound before _effects is replaced, because
  // RemoveEffectsFromContainer works on whatever the list holds at that moment. For the same
  // reason AddClient waits until the new list is complete.
  _main.effectCalculator->RemoveClient(*this, LevelEffectSummaryKind::alchemy);
  _effects = OrbTypeBonus(Plate());
  for (const Orb& orb : Plate()) {
    for (OrbEffect& effect : EffectsOf(_main, orb)) _effects.push_back(std::move(effect.levelEffect));
  }
  _main.effectCalculator->AddClient(*this, LevelEffectSummaryKind::alchemy);
}

void OrbTemplates::OnCurrentTemplateChanged() {
  BindPlate();
  CalculateEffects();  // for the summary; the stats follow at the next recalculation
  _main.dungeonProcessor->Reset();
}
