/*
 * Shows the squads, the quest board and the members of the chosen squad as rows, and passes clicks
 * on to the game. Each list builds its rows anew from the game's state in Refresh, and a Spot
 * later leads back to the object by the id that was put into its row. Click acts, Info explains,
 * and Commands offers the same actions with conditions that are tested when they are called.
 * QuestPage shows either the board or the editor of a squad: SquadList::opened asks for the
 * editor, and Refresh keeps it only while a squad is selected.
 */
#include "ui/quests/QuestPage.h"

#include <algorithm>
#include <cmath>

#include "game/allies/Allies.h"
#include "game/allies/AllyPopUp.h"
#include "game/Main.h"
#include "game/numbers/MathUtility.h"
#include "game/pages/ReadElement.h"
#include "game/party/Party.h"
#include "game/quests/NextStep.h"
#include "game/quests/Quests.h"
#include "game/start/MobileUI.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/ReadKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Explain.h"
#include "ui/model/Markup.h"
#include "ui/settings/OptionList.h"

namespace {

// A cell of a row has one line.
QString OneLine(std::string text) {
  std::ranges::replace(text, '\n', ' ');
  return LabelText(text);
}

}  // namespace

// ---- Squads

Squad& SquadList::Get(int id) const { return main.quests->squads.Squads().at(id); }

SquadRow SquadList::MakeRow(const Squad& squad) const {
  SquadEditor& editor = main.quests->squads;
  SquadRow row{
      .id = squad.index,
      .name =
          LabelText(squad.IsProgressing() ? Sentence(Word("progressingSquad"), squad.Name()) : squad.Name()),
      .gauges = {0, 0, 0},
      .chosen = editor.GetSelectedSquad() == &squad,
      .out = squad.IsProgressing(),
      .done = squad.CanComplete(),
      .canAct = squad.IsProgressing() || editor.GetSelectedSquad() == &squad || editor.CanSelect(squad),
      .rests = squad.IsOnAutoRecover()};
  // The order of these cases must match that in ActOn, or the label would promise something other
  // than what the click does.
  row.action = LabelOf(OtherId(row.done     ? OtherKind::Complete_quest
                               : row.out    ? OtherKind::GiveUp_quest
                               : row.chosen ? OtherKind::Cancel_quest
                                            : OtherKind::Select_quest));
  if (row.out) {
    row.quest = LabelText(squad.GetQuest()->Name(main));
    // Rounded up to whole minutes: 61 seconds become 2 minutes, so the time never shows as zero
    // while some is left.
    const double minutes = std::ceil(squad.WholeRemainTime() / 60);  // seconds would cut off the name
    if (!row.done) row.timeLeft = LabelText(DoubleTimeToDate(60 * minutes));
    // What remains of the stamina, the part of the time that has passed, and the progress. With 30
    // of 120 seconds left, the second is 1 - 0.25 = 0.75. Squads at home keep their three zeros.
    row.gauges = {DomainValue(squad.RemainingStamina() / squad.Power(), 1, 0),
                  DomainValue(1 - squad.RemainTime() / squad.MaxTime(), 1, 0), squad.Progress()};
  }
  return row;
}

void SquadList::Refresh() {
  std::vector<SquadRow> rows;
  const int count = main.quests->squads.SquadSlotNum();
  for (const Squad& squad : main.quests->squads.Squads()) {
    // Squads beyond the number of slots exist in the list but get no row.
    if (squad.index < count) rows.push_back(MakeRow(squad));
  }
  _rows.Set(std::move(rows));
}

void SquadList::ActOn(Squad& squad) {
  // Asked first, so that a squad that has finished is completed and not offered for giving up.
  if (squad.CanComplete()) return squad.Complete();
  if (squad.IsProgressing()) {
    // The lambda refers to the squad itself and not to a local variable, so it remains valid after
    // this function has returned, for as long as the squad exists.
    main.windows.CreateDefault([&squad] { squad.GiveUp(); }, Name(OtherId(OtherKind::confirm_quest)),
                               Name(Word("ok")));
  } else if (main.quests->squads.GetSelectedSquad() == &squad) {
    main.quests->squads.Cancel();
  } else {
    main.quests->squads.Select(squad);
  }
}

void SquadList::OpenEditor(const Squad& squad) {
  // Shared by both ways below: called at once for a squad at home, and handed to the dialog for
  // one that is on a quest. The signal makes the page show the editor at its next Refresh.
  const auto open = [this, &squad] {
    main.quests->squads.Open(squad);
    emit opened();
  };
  if (!squad.IsProgressing()) return open();
  main.windows.CreateDefault(open, Sentence(DomainSentence::QuestEditWhileProcessing), Name(Word("ok")));
}

void SquadList::Click(Spot at) {
  Squad& squad = Get(at.row);
  switch (at.part) {
    case Rests:
      // Rests switches the automatic recovery on or off, whereas Rest recovers the squad once, and
      // only on a quest.
      return squad.SetAutoRecover(!squad.IsOnAutoRecover());
    case Rest:
      if (squad.IsProgressing()) squad.Recover();
      return;
    case Edit:
      return OpenEditor(squad);
    case Act:
      return ActOn(squad);
    default:
      return;
  }
}

std::shared_ptr<const IPopUpInfo> SquadList::Info(Spot at) {
  if (at.part != Rests) return Get(at.row).Info();
  return Explain(DomainPopUpKind::auto_recoverer);
}

std::vector<Command> SquadList::Commands(Spot at) {
  const int row = at.row;
  // This row only supplies the label. The conditions below look the squad up again, because its
  // state can change while the commands are shown.
  const SquadRow now = MakeRow(Get(row));
  // Makes a handler for each part. The inner lambda has its own copy of the spot, so it doesn't
  // depend on this local one.
  const auto click = [this, row](Part part) { return [this, to = Spot{row, part}] { Click(to); }; };
  return {{now.action.toStdString(), click(Act), false, [this, row] { return MakeRow(Get(row)).canAct; },
           [] { return Name(Word("tapToFillSquad")); }},
          {Name(OtherId(OtherKind::Edit_quest)), click(Edit)},
          {Name(OtherId(OtherKind::Recover_quest)), click(Rest), true,
           [this, row] { return Get(row).IsProgressing(); }},
          {Name(DomainPopUpKind::auto_recoverer), click(Rests), true}};
}

// ---- The board

void QuestList::Refresh() {
  const QuestEditor& board = main.quests->board;
  std::vector<QuestRow> rows;
  // The id of a row is its slot on the board, and empty slots get a row too, so ids and positions
  // agree.
  for (int index = 0; index < board.QuestSlotNum(); ++index) {
    const Quest& quest = board[index];
    const QuestEditor::Condition condition = board.ConditionOf(index);
    QuestRow row{.id = index,
                 .taken = condition == QuestEditor::Condition::progressing,
                 .empty = condition == QuestEditor::Condition::empty,
                 .canStart = main.quests->squads.CanStart(index)};
    row.name = row.empty ? LabelOf(OtherId(OtherKind::Empty)) : LabelText(quest.Name(main));
    // Of an empty slot no details of the quest are read, and its cells stay blank.
    if (!row.empty) {
      row.cells = {OneLine(quest.ProgressDetail()), OneLine(quest.completeEffect.Detail(main, 1)),
                   LabelText(quest.IntervalStr())};
    }
    rows.push_back(std::move(row));
  }
  _rows.Set(std::move(rows));
}

// Sends a squad on the quest in this slot; which one is up to the squad editor, as only the slot
// is passed.
void QuestList::Click(Spot at) { main.quests->squads.Start(at.row); }
std::shared_ptr<const IPopUpInfo> QuestList::Info(Spot at) { return main.quests->board.Info(at.row); }

std::vector<Command> QuestList::Commands(Spot at) {
  return {{Name(Word("sendThem")), [this, at] { Click(at); }, false,
           [this, at] { return main.quests->squads.CanStart(at.row); },
           [this, at] {
             // A quest that is under way is the obstacle itself. Otherwise the reason lies with
             // the squads, and NextStepToSend names what to do.
             return main.quests->board.ConditionOf(at.row) == QuestEditor::Condition::progressing
                        ? Name(Word("inUse"))
                        : NextStepToSend(*main.quests, true);
           }},
          HelpCommand(main, HelpSectionLabelList::quest_party)};
}

// ---- The members of a squad

bool SquadMembers::CanChange(const Ally& ally) const {
  SquadEditor& editor = main.quests->squads;
  // Asks for the direction that Click would take: removing a member, or adding someone who isn't
  // one.
  return editor.IsMember(ally.kind) ? editor.CanRemove(ally.kind) : editor.CanAdd(ally);
}

void SquadMembers::Refresh() {
  std::vector<SquadMemberRow> rows;
  for (const Ally* const ally : main.quests->squads.Candidates()) {
    // Click, Info and Commands make an AllyId from this number again, so it must be the order of
    // the kind and not the position among the candidates.
    rows.push_back({.id = ally->kind.Order,
                    .name = LabelText(ally->Name()),
                    .cells = {LabelText(main.numbers.tDigit(static_cast<double>(ally->Level()))),
                              LabelText(main.numbers.tDigit(ally->GetStatsInQuest()))},
                    .member = main.quests->squads.IsMember(ally->kind),
                    .canChange = CanChange(*ally)});
  }
  _rows.Set(std::move(rows));
}

void SquadMembers::Click(Spot at) {
  SquadEditor& editor = main.quests->squads;
  const AllyId ally(at.row);
  // Membership is tested at the time of the click, so the same spot adds and removes by turns.
  if (editor.IsMember(ally)) {
    editor.Remove(ally);
  } else {
    editor.Add(*(*main.allies)[ally]);
  }
}

std::shared_ptr<const IPopUpInfo> SquadMembers::Info(Spot at) {
  return PartyInfo(main, *(*main.allies)[AllyId(at.row)]);
}

std::vector<Command> SquadMembers::Commands(Spot at) {
  // Only for the label, as of now; Click decides for itself.
  const bool isMember = main.quests->squads.IsMember(AllyId(at.row));
  return {{Name(OtherId(isMember ? OtherKind::Remove_quest : OtherKind::Add_quest)),
           [this, at] { Click(at); }, false,
           [this, at] { return CanChange(*(*main.allies)[AllyId(at.row)]); },
           [this, at] {
             const AllyId ally(at.row);
             // An ally who is free or already in this squad can only be held up by the squad, so
             // the text says that it is out. Otherwise the ally is busy elsewhere, and their own
             // condition tells where.
             return main.party->IsFree(ally) || main.quests->squads.IsMember(ally)
                        ? Name(Word("squadIsOut"))
                        : (*main.allies)[ally]->ConditionDetail();
           }}};
}

// ---- The page

QuestPage::QuestPage(Main& shown)
    : Screen(shown),
      _squads(MakePart<SquadList>()),
      _quests(MakePart<QuestList>()),
      _members(MakePart<SquadMembers>()),
      _boardOptions(MakePart<OptionList>(ElementKind::quest_party)),
      _memberOptions(MakePart<OptionList>(ElementKind::quest_party, OptionGroup::members)) {
  // Only notes the wish; the lists are switched in Refresh.
  connect(_squads, &SquadList::opened, this, [this] { _isOpen = true; });
}

void QuestPage::Refresh() {
  const Squad* const chosen = main.quests->squads.GetSelectedSquad();
  // Both are needed: a squad can be selected for sending without its editor being open, and a
  // cancelled selection closes the editor.
  const bool isOpen = _isOpen && chosen;
  // The squads are visible in both states. Of the rest, only the side that is shown is brought up
  // to date.
  _squads->Refresh();
  if (isOpen) {
    _members->Refresh();
    _memberOptions->Refresh();
  } else {
    _quests->Refresh();
    _boardOptions->Refresh();
  }
  // On the phone nothing can be pointed at.
  if (IsMobile(main.process)) main.readContainer->At(ReadKind::quest_refresh).Read();

  const RefreshQuestList& list = main.quests->board.refreshList;
  // Written back, so that after a cancelled selection the next squad that is selected doesn't open
  // the editor by itself.
  _isOpen = isOpen;
  // The pointer is only followed when isOpen is true, which includes that a squad is chosen.
  _openIsOut = isOpen && chosen->IsProgressing();
  _openName = isOpen ? LabelText(chosen->Name()) : QString();
  _openQuests = LabelText(Sentence(Word("openQuests"), CountOpenQuests(main.quests->board)));
  // An empty text means that new quests can be fetched right now.
  _untilRefresh = list.Available() ? QString() : LabelText(DoubleTimeToDate(list.RemainTime()));
  _hint = isOpen ? QString() : LabelText(NextStepToSend(*main.quests, IsMobile(main.process)));
  _hasEffects = !main.quests->effects.GetSummary().empty();
  // Sent last, so that whoever reads the properties in response finds all of them from the same
  // moment.
  emit changed();
}

bool QuestPage::PressAnywhere(Qt::Key key, Qt::KeyboardModifiers) {
  // Returning false leaves the key to others. Escape is used up only while the editor is open.
  if (key != Qt::Key_Escape || !_isOpen) return false;
  close();
  return true;
}

std::shared_ptr<const IPopUpInfo> QuestPage::Info(Spot at) {
  if (at.part == Effects) return main.quests->board.EffectInfo();
  // Pointing at the explanation counts as having read it, so its mark as new goes away.
  main.readContainer->At(ReadKind::quest_refresh).Read();
  return main.quests->board.RefreshInfo();
}

void QuestPage::Click(Spot at) {
  if (at.part == NewQuests) return main.quests->board.Refresh();
  // Any other part shows the summary of effects, with a text in its place if there are none yet.
  const std::string effects = main.quests->effects.GetSummary();
  main.windows.ShowScrollable(Name(OtherId(OtherKind::Effect_Summary_Label)) + "\n" +
                              (effects.empty() ? Name(Word("nothingYet")) : effects));
}

std::vector<Command> QuestPage::Commands(Spot at) {
  std::vector<Command> commands = Screen::Commands(at);
  if (at.part == NewQuests) {
    // A reference to the board's own list, which the lambdas below share. Each call therefore sees
    // the current remaining time and not that of the moment when the commands were made.
    const RefreshQuestList& list = main.quests->board.refreshList;
    // Only the first command of the base class is changed, so Screen::Commands has to return at
    // least one for this part.
    commands.front().interactable = [&list] { return list.Available(); };
    commands.front().whyNot = [&list] {
      return Sentence(DomainSentence::RefreshQuest_ExplanationInavailable,
                      DoubleTimeToDate(list.RemainTime()));
    };
  }
  return commands;
}

void QuestPage::rename() {
  Squad* const squad = main.quests->squads.GetSelectedSquad();
  // Without a selected squad there is nothing to name, and no input field opens.
  if (!squad) return;
  main.windows.CreateInputField([squad](const std::string& name) { squad->SetName(name); },
                                Sentence(DomainSentence::PleaseEnterNewName), Name(Word("ok")),
                                squad->Name());
}

void QuestPage::addAll() { main.quests->squads.AddAll(); }

void QuestPage::reset() {
  SquadEditor& editor = main.quests->squads;
  const auto& members = editor.GetSelectedSquad()->Members();
  // The text for a squad on a quest names its first member, so the list mustn't be empty beyond
  // this point.
  if (members.empty()) return;
  // The question depends on whether the squad was on a quest at the last Refresh; members are
  // removed only after the confirmation.
  main.windows.CreateDefault([&editor] { editor.ResetMember(); },
                             _openIsOut
                                 ? Sentence(Word("resetOnQuest"), (*main.allies)[members.front()]->Name())
                                 : Name(Word("resetSquad")),
                             Name(Word("ok")));
}

// Leaves _isOpen alone: the next Refresh finds no selected squad and returns to the board.
void QuestPage::close() { main.quests->squads.Cancel(); }
