/*
 * Wraps each dungeon in two adapters, one that a queue can run and one for a shortcut slot, and
 * registers both. Their texts come from the same helper, which hides a locked dungeon. A queue
 * step goes to the one DungeonProcessor, which has a single current dungeon, so the adapter enters
 * its own dungeon first if another or none is current. The adapters keep references to the
 * dungeons, so the list of dungeons must be filled before the registration and must outlive them.
 */
#include "game/dungeons/DungeonSlothables.h"

#include <memory>

#include "game/content/rows/DungeonMasterData.h"
#include "game/dungeons/DungeonProcessor.h"
#include "game/dungeons/Dungeons.h"
#include "game/Main.h"
#include "game/settings/Shortcuts.h"
#include "game/sloth/Sloth.h"
#include "game/texts/Texts.h"
#include "kinds/generated/QueueKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/ShortcutKind.h"
#include "kinds/generated/SlothKind.h"

namespace {

// A locked dungeon shows neither its name nor its description.
struct Texts {
  // The lock is asked for at each call, so the texts change as soon as the dungeon is unlocked.
  const Dungeon& dungeon;

  // `::Name` needs its qualifier, since the member of the same name would hide the free function
  // here.
  std::string Name() const { return dungeon.Locked() ? Sentence(Word("locked")) : ::Name(dungeon.kind); }
  std::string Description() const { return dungeon.Locked() ? "" : ::Description(dungeon.kind); }
  std::string Info() const { return dungeon.Locked() ? "" : dungeon.Description(); }
};

class Dungeon_Slothable : public ISlothable {
 public:
  Dungeon_Slothable(Main& main, Dungeon& dungeon) : _main(main), _dungeon(dungeon), _texts{dungeon} {}

  SlothId Id() const override { return {SlothKind::dungeon, _dungeon.kind.Order}; }
  ExecuteOnceResult ExecuteOnce(float seconds) override {
    DungeonProcessor& processor = *_main.dungeonProcessor;
    // Comes before Enter because CanExecute also lets a locked dungeon through if it can be
    // unlocked.
    _dungeon.Unlock();
    // Enter starts at the first floor. Without this check each step would throw a running dungeon
    // back to floor 1.
    if (processor.CurrentDungeon() != _dungeon.kind) processor.Enter(_dungeon.kind);
    // After a clear the processor leaves the dungeon, so the next step of this entry enters it
    // again for a new run.
    const auto [isFinished, remaining] = processor.ExecuteOnce(seconds);
    return {isFinished, remaining};
  }

  bool Available() const override {
    return _dungeon.data.IsSlothable && _main.S.clearNum_dungeon[_dungeon.kind] > 0 &&
           _dungeon.IsActiveSelf();
  }
  bool CanExecute() const override {
    // A locked dungeon passes if it can be unlocked, since ExecuteOnce unlocks it. The shortcut is
    // stricter and refuses a locked one.
    return Available() && _dungeon.Interactable() && (!_dungeon.Locked() || _dungeon.CanUnlock());
  }
  // Wider than Available: a dungeon that was never cleared is offered too, and
  // ErrorWhenItFailedToAdd then names the clear that it requires.
  bool IsOffered() const override { return _dungeon.IsActiveSelf(); }
  bool CanWorkInOffline() const override { return _dungeon.data.WorkInOffline; }

  float ProgressItSelf() const override { return _dungeon.CurrentProgress(); }
  std::string Name() const override { return _texts.Name(); }
  std::string Description() const override { return _texts.Description(); }
  std::string Info() const override { return _texts.Info(); }
  void Highlight(Highlights& highlights) const override { _dungeon.Highlight(highlights); }
  std::string ErrorWhenItFailedToAdd() const override {
    return Sentence(_dungeon.data.IsSlothable ? DomainSentence::AddSlothFailureMessageRequiresClear_Sloth
                                              : DomainSentence::AddSlothFailureMessageDefault_Sloth,
                    Name());
  }

 private:
  Main& _main;
  Dungeon& _dungeon;
  Texts _texts;
};

class Shortcut_Dungeon : public IShortcut {
 public:
  explicit Shortcut_Dungeon(Dungeon& dungeon) : _dungeon(dungeon), _texts{dungeon} {}

  ShortcutId Id() const override { return {ShortcutKind::dungeon, _dungeon.kind.Order}; }
  std::string Name() const override { return _texts.Name(); }
  std::string Description() const override { return _texts.Description(); }
  std::string Info() const override { return _texts.Info(); }
  bool Available() const override { return _dungeon.IsActiveSelf(); }
  bool CanClick() const override { return !_dungeon.Locked() && _dungeon.CanChoose(); }
  Obstacle WhyNot() const override { return _dungeon.WhyNot(); }
  void OnClick() override { _dungeon.EnterButtonOnClick(false); }

 private:
  Dungeon& _dungeon;
  Texts _texts;
};

}  // namespace

void AddDungeonSlothablesAndShortcuts(Main& main) {
  for (Dungeon& dungeon : main.dungeons->List()) {
    main.sloth->Add(std::make_unique<Dungeon_Slothable>(main, dungeon));
    main.shortcuts->Add(std::make_unique<Shortcut_Dungeon>(dungeon));
  }
  Queue& queue = (*main.sloth)[DomainQueue::DungeonQueue];
  // Reset just counts a restart, which the processor carries out with its next step.
  queue.OnBegunAnew = [&main] { main.dungeonProcessor->Reset(); };
  // The battle screen stays open from one run of the queue to the next.
  main.timing.Called10psList.Add("the battle screen", WhenAway::Waits, [&main, &queue] {
    DungeonProcessor& processor = *main.dungeonProcessor;
    // No dungeon is current between two runs either, as the processor leaves after a clear. The
    // queue must therefore also have stopped before the screen closes.
    if (processor.CurrentDungeon() == DungeonId() && !queue.GoesOn()) processor.CloseBattleCanvas();
  });
}
