/*
 * Connects the slots, which hold only ids in the save, with the shortcut objects that features
 * register under those ids. A click looks up the slot's id and runs the object if it allows that.
 * Set fills a slot directly, while SelectMode and Assign do it in two steps through _selectedSlot.
 * A recurring timer empties slots whose shortcut has stopped being available.
 */
#include "game/settings/Shortcuts.h"

#include <algorithm>

#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/save/Option.h"
#include "game/stats/Stats.h"
#include "game/texts/NumberText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlotKind.h"

namespace {

// The save keeps them from 0.
ShortcutId& Stored(Main& main, int slot) { return main.S.shortcutSave.currentShortcutIds[slot - 1]; }

}  // namespace

std::optional<ShortcutId> ShortcutTo(AnyId thing) {
  const std::pair<const KindType*, ShortcutKind> kinds[] = {
      {&InstantId::Type(), ShortcutKind::instant},  {&LoopId::Type(), ShortcutKind::loop},
      {&UpgradeId::Type(), ShortcutKind::upgrade},  {&DungeonId::Type(), ShortcutKind::dungeon},
      {&RoutineId::Type(), ShortcutKind::routine},  {&FormationId::Type(), ShortcutKind::formation},
      {&AHA_Slot_Id::Type(), ShortcutKind::ahaSlot}};
  // Types are told apart by the address of their KindType, and the thing's Order becomes the
  // number in the shortcut id. A kind that isn't in the table can't be put into a slot.
  for (const auto& [type, kind] : kinds) {
    if (type == thing.Type) return ShortcutId{kind, thing.Order};
  }
  return std::nullopt;
}

Shortcuts::Shortcuts(Main& main) : _main(main) {
  main.timing.Called10psList.Add("the shortcuts", WhenAway::Waits, [this] { DropUnavailable(); });
}

Shortcuts::~Shortcuts() = default;

void Shortcuts::Add(std::unique_ptr<IShortcut> shortcut) {
  // The id is read first because the pointer is null after the move. Replacing an entry destroys
  // the older object, so pointers from Get shouldn't be kept.
  const ShortcutId id = shortcut->Id();
  _shortcuts[id] = std::move(shortcut);
}

IShortcut* Shortcuts::Get(const ShortcutId& id) const {
  const auto found = _shortcuts.find(id);
  return found == _shortcuts.end() ? nullptr : found->second.get();
}

int Shortcuts::UsableSlots() const {
  return std::clamp(_main.stats->Slots(SlotKind::shortcutSlot), 0, SlotCount);
}

// Null also means that the stored id isn't registered. The slot must be from 1 to 9, as nothing
// here checks it.
IShortcut* Shortcuts::In(int slot) const {
  const ShortcutId& id = Stored(_main, slot);
  return id == ShortcutId() ? nullptr : Get(id);
}

std::string Shortcuts::SlotName(int slot) const {
  return Sentence(DomainSentence::ShortcutName, PlaceNumber(slot));
}

void Shortcuts::Click(int slot) {
  if (slot < 1 || slot > UsableSlots()) return;
  IShortcut* const shortcut = In(slot);
  if (!shortcut) return;
  if (shortcut->CanClick()) return shortcut->OnClick();
  if (IsOn(_main, OptionKind::announce_resourceMaxLack)) _main.log->Add(WhyNot(slot));
}

std::string Shortcuts::WhyNot(int slot) const {
  const IShortcut* const shortcut = In(slot);
  return shortcut ? shortcut->Name() + ": " + shortcut->Reason(_main) : Name(DomainOther::emptyShortcutSlot);
}

void Shortcuts::Click(const ShortcutId& id) {
  if (IShortcut* shortcut = Get(id); shortcut && shortcut->CanClick()) shortcut->OnClick();
}

bool Shortcuts::Set(int slot, const ShortcutId& id) {
  // An unknown id or a slot out of range fails silently; only an unavailable shortcut is explained
  // in the log. The same id may be in several slots.
  const IShortcut* shortcut = Get(id);
  if (!shortcut || slot < 1 || slot > UsableSlots()) return false;
  if (!shortcut->Available()) {
    _main.log->Add(Sentence(shortcut->IsForSlots() ? Word("cannotBeInSlotYet") : Word("cannotBeInSlot"),
                            shortcut->Name()));
    return false;
  }
  Stored(_main, slot) = id;
  // Noted at once, so that DropUnavailable can remove it even if it becomes unavailable before the
  // next pass.
  _wereAvailable.insert(id);
  _main.log->Add(Sentence(DomainSentence::AssignShortcut, shortcut->Name(), SlotName(slot)));
  return true;
}

void Shortcuts::Reset(int slot) {
  // A slot with an unregistered id counts as empty here and keeps its id. The pointer leads to the
  // registered object and not to the slot, so its name can still be logged after the slot is
  // cleared.
  const IShortcut* shortcut = In(slot);
  if (!shortcut) return;
  Stored(_main, slot) = {};
  _main.log->Add(Sentence(DomainSentence::RemoveShortcut, shortcut->Name(), SlotName(slot)));
}

void Shortcuts::SelectMode(int slot) {
  _selectedSlot = slot;
  _main.log->Add(Sentence(DomainSentence::SelectShortcut, SlotName(slot)));
}

void Shortcuts::Assign(const ShortcutId& id) {
  // The selection ends only when Set succeeds; after a refusal the player can pick something else
  // for the same slot.
  if (_selectedSlot && Set(*_selectedSlot, id)) _selectedSlot.reset();
}

// Removes only shortcuts that were available in this running game. At the start of a life, most aren't
// released yet, and unknown ones may exist in another version: these stay.
void Shortcuts::DropUnavailable() {
  // Goes through all nine slots, also those above UsableSlots, since loading a template can fill
  // them. Loading doesn't ask Available either, so this pass also clears ids from a template that
  // were available earlier.
  for (int slot = 1; slot <= SlotCount; ++slot) {
    const IShortcut* const shortcut = In(slot);
    if (!shortcut) continue;
    if (shortcut->Available())
      _wereAvailable.insert(shortcut->Id());
    else if (_wereAvailable.contains(shortcut->Id()))
      Reset(slot);
  }
}
