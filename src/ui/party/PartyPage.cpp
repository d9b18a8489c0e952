/*
 * Runs the party page: a list of members, a list of candidates, and around them the title, the
 * mode buttons and the gear or skill views. PartyPage::Refresh decides which of these parts get
 * refilled, depending on the mode and on whether the skill choice is open. Both lists build their
 * rows with the shared MakeRow, which reads the page's mode, and then add the flags that depend on
 * membership. Moves and removals go to the party by place while rows carry ally ids, so PlaceOf
 * translates at the moment of use. After a move or a new arrival the page's placed signal reports
 * the place.
 */
#include "ui/party/PartyPage.h"

#include <algorithm>
#include <array>

#include "game/allies/Allies.h"
#include "game/allies/AllyPopUp.h"
#include "game/battle/skills/LearnableSkills.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/pages/Pages.h"
#include "game/pages/Pins.h"
#include "game/party/Party.h"
#include "game/rebirth/Titles.h"
#include "game/texts/Texts.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/EquipmentFilterKind.h"
#include "kinds/generated/HelpSectionLabelList.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/PopupKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/StatusKind.h"
#include "ui/equipment/Wardrobe.h"
#include "ui/model/Explain.h"
#include "ui/model/Markup.h"
#include "ui/party/HeroPanel.h"
#include "ui/pictures/Signs.h"
#include "ui/settings/OptionList.h"

namespace {

// MakeRow and Captions both walk this array, so the cells stay under their captions; a stat added
// here gets both.
constexpr std::array Numbers{DomainStatus::maxHp, DomainStatus::attack, DomainStatus::defense,
                             DomainStatus::m_attack, DomainStatus::m_defense};

}  // namespace

// ---- Both lists

PartyList::PartyList(Main& shown, PartyPage& page) : ListScreen(shown), _page(page) {}

Ally& PartyList::Get(int id) const { return *(*main.allies)[AllyId(id)]; }

// Fills what members and candidates share and leaves the flags to the callers. In skill mode the
// row gets the two skill names and no numbers; otherwise it gets six cells, the level and then the
// five stats.
PartyRow PartyList::MakeRow(const Ally& ally) const {
  PartyRow row{.id = ally.kind.Order, .name = LabelText(ally.Name()), .signs = SignsOf(ally.attributes())};
  if (_page.ShownMode() == PartyScreenInfo::skill) {
    // An ally without an assigned skill shows the Empty label, whether the lookup gives null or an
    // entry with no skill.
    const PreferredSkill* taught = (*main.skills)[ally.PreferredSkill()];
    row.ownSkill = LabelText(ally.defaultSkill->Name());
    row.taughtSkill =
        taught && taught->GetSkill() ? LabelOf(taught->kind) : LabelOf(OtherId(OtherKind::Empty));
    return row;
  }
  const auto whole = [&](int64_t number) { return main.numbers.tDigit(static_cast<double>(number)); };
  row.numbers = {LabelText(Sentence(Word("levelOfMost"), whole(ally.Level()), whole(ally.MaxLevel())))};
  for (const StatusId status : Numbers)
    row.numbers += LabelText(main.numbers.tDigit(ally.GetStats(status), {.decimal_point = 1}));
  return row;
}

std::shared_ptr<const IPopUpInfo> PartyList::Info(Spot at) {
  return PartyInfo(main, Get(at.row), _page.ShownMode());
}

void PartyList::chooseSkill(int id) { _page.ChooseSkill(Get(id)); }

Command PartyList::SkillCommand(int id) {
  return {Name(OtherId(OtherKind::Assign_skill)), [this, id] { chooseSkill(id); }};
}

// ---- Members

void MemberList::Refresh() {
  const Party& party = *main.party;
  std::vector<PartyRow> rows;
  for (const AllyId member : party.Members()) {
    // The place counts all members, so a skipped one still takes up his: if the second of three is
    // skipped, the third keeps place 2.
    if (!(*main.allies)[member]) continue;
    const int place = PlaceOf(member.Order);
    PartyRow row = MakeRow(Get(member.Order));
    // Places start at 0, so the first NumberOfFighters members fight and those behind them are
    // blocked.
    row.blocked = place >= Party::NumberOfFighters;
    row.member = true;
    row.canUp = party.CanMove(place, -1);
    row.canDown = party.CanMove(place, +1);
    row.canChange = party.CanRemove(place);
    rows.push_back(std::move(row));
  }
  const QString note = QString("%1/%2").arg(party.Members().size()).arg(party.MaxAllyNum());
  _rows.Set(std::move(rows));
  if (std::exchange(_note, note) != note) emit changed();
}

// Gives the zero-based place, or the number of members if the id isn't among them: 5 in a party of
// five.
int MemberList::PlaceOf(int id) const {
  const auto& members = main.party->Members();
  return static_cast<int>(std::ranges::find(members, AllyId(id)) - members.begin());
}

void MemberList::move(int id, int step) {
  main.party->Move(PlaceOf(id), step);
  // The rows must be in their new order before placed is sent, and the place is looked up again
  // because the move may have changed it: 2 with step -1 becomes 1.
  Refresh();
  emit _page.placed(PlaceOf(id));
}

void MemberList::sendHome(int id) { main.party->RemoveAt(PlaceOf(id)); }

std::vector<Command> MemberList::Commands(Spot at) {
  // Both callbacks find the place when they run, so the command still fits after the party has
  // been reordered.
  const auto step = [this, at](Word name, int way) {
    return Command{Name(name), [this, at, way] { move(at.row, way); }, true,
                   [this, at, way] { return main.party->CanMove(PlaceOf(at.row), way); }};
  };
  return {SkillCommand(at.row),
          step(Word("moveUp"), -1),
          step(Word("moveDown"), +1),
          {Name(OtherId(OtherKind::Remove)), [this, at] { sendHome(at.row); }, false,
           [this, at] { return main.party->CanRemove(PlaceOf(at.row)); }},
          HelpCommand(main, HelpSectionLabelList::main_party)};
}

// ---- Candidates

void FriendList::Refresh() {
  // Must come first: it sets _friendsKnown, which the loop below and Passes depend on.
  GatherWords();
  std::vector<PartyRow> rows;
  for (const Ally& ally : main.allies->List()) {
    if (_friendsKnown <= 1) break;  // the hero alone is in the party anyway
    if (!ally.ToShowCandidate(_isEditing) || !Passes(ally)) continue;
    PartyRow row = MakeRow(ally);
    row.member = main.party->Contains(ally.kind);
    row.blocked = !row.member && !main.party->IsFree(ally.kind);
    row.canChange = main.party->CanAdd(ally.kind);
    row.listed = !main.S.enabledManualFilterCandidate_ally[ally.kind];
    row.pin = PinPlace(main, ally.kind);
    rows.push_back(std::move(row));
  }
  // Pinned allies come first, from the highest pin down; rows with equal pins keep the order of
  // the ally list. Pins -1, 0, -1, 2 give 2, 0, -1, -1.
  std::ranges::stable_sort(rows, std::greater(), &PartyRow::pin);
  _rows.Set(std::move(rows));
  if (_isEditing) return;  // the lists keep their heights meanwhile
  // Leaves out the word and text filters, so typing a search doesn't change the total.
  const auto total = std::ranges::count_if(main.allies->List(),
                                           [](const Ally& ally) { return ally.ToShowCandidate(false); });
  if (std::exchange(_total, total) != total) emit changed();
}

// The kinds of effects that the known allies have.
void FriendList::GatherWords() {
  const auto isKnown = [](const Ally& ally) { return ally.ToShowCandidate(true); };
  const auto known = std::ranges::count_if(main.allies->List(), isKnown);
  // The words are gathered again only when the number of known allies changes. The initial -1
  // differs from every count, so the first call goes through.
  if (std::exchange(_friendsKnown, known) == known) return;
  std::vector<std::vector<std::string>> keywords;
  for (const Ally& ally : main.allies->List()) {
    if (isKnown(ally)) keywords.push_back(ally.Keywords());
  }
  _word.Initialize(keywords);
  _words.clear();
  // Must stay parallel to _word.Words, since the chosen word is passed to and fro as an index.
  for (const std::string& word : _word.Words)
    _words +=
        word == WordFilter::All ? LabelOf(EquipmentFilterId(EquipmentFilterKind::all)) : LabelText(word);
  _hint = known <= 1 ? LabelOf(Word("nobodyYet")) : QString();
  emit changed();
}

// With four known allies everything passes, even if a word or text is still set; with five the
// filters count.
bool FriendList::Passes(const Ally& ally) {
  if (!AreMany()) return true;  // the filters are hidden then
  if (!_word.ToFilter(ally.Keywords())) return false;
  if (_text.currentText.empty()) return true;
  // The first search creates an empty entry for the ally and fills it; later ones reuse those
  // texts.
  auto& texts = _searchTexts[ally.kind];
  if (texts.empty()) texts = ally.SearchTexts();
  return _text.ToFilter(texts);
}

QString FriendList::EditText() const {
  return LabelOf(_isEditing ? DomainSentence::AllyManualFilterTextOn
                            : DomainSentence::AllyManualFilterTextOff);
}

int FriendList::ChosenWord() const {
  return int(std::ranges::find(_word.Words, _word.selected_word) - _word.Words.begin());
}

void FriendList::chooseWord(int word) {
  _word.selected_word = _word.Words.at(word);
  emit changed();
}

// Only stores the text; Passes applies it when the rows are next built.
void FriendList::search(const QString& letters) { _text.currentText = letters.toStdString(); }

void FriendList::SetEditing(bool isEditing) {
  _isEditing = isEditing;
  main.log->Add(Sentence(isEditing ? DomainSentence::AllyManualFilterAnnounceOn
                                   : DomainSentence::AllyManualFilterAnnounceOff));
  emit changed();
}

void FriendList::list(int id, bool toList) {
  if (Ally* ally = (*main.allies)[AllyId(id)]) ally->SetCandidateHidden(!toList);
}

void FriendList::takeAlong(int id) {
  if (!main.party->CanAdd(AllyId(id))) return;
  main.party->Add(AllyId(id));
  // The newcomer is taken to be last: in a party that now has four, his place is 3.
  emit _page.placed(static_cast<int>(main.party->Members().size()) - 1);
}

std::vector<Command> FriendList::Commands(Spot at) {
  return {{Name(OtherId(OtherKind::Set_Party)), [this, at] { takeAlong(at.row); }, false,
           [this, at] { return main.party->CanAdd(AllyId(at.row)); },
           [this, at] {
             // Tells why he can't join: if he is free himself, the party is taken to be full;
             // otherwise his own condition is shown.
             const AllyId ally(at.row);
             return main.party->IsFree(ally) ? Name(Word("partyFull"))
                                             : (*main.allies)[ally]->ConditionDetail();
           }},
          SkillCommand(at.row),
          HelpCommand(main, HelpSectionLabelList::main_party)};
}

// ---- The page

PartyPage::PartyPage(Main& shown)
    : Screen(shown),
      _members(MakePart<MemberList>(*this)),
      _friends(MakePart<FriendList>(*this)),
      _options(MakePart<OptionList>(ElementKind::main_party)),
      _templates(MakePart<PartyTemplateList>()),
      _wardrobe(MakePart<Wardrobe>(NormalGear(shown))),
      _uniqueWardrobe(MakePart<Wardrobe>(UniqueGear(shown))),
      _skills(MakePart<SkillChoice>()),
      _hero(MakePart<HeroPanel>()) {}

void PartyPage::Refresh() {
  std::vector<TabRow> modes;
  for (const PartyScreenInfo mode : AvailableModes(main)) {
    modes.push_back({.id = int(mode), .name = LabelText(GetName(mode)), .current = mode == _mode});
  }
  _modes.Set(std::move(modes));
  const HeroTitle* const called = main.titles->Current();
  const std::vector<HeroTitle*> earned = main.titles->Earned();
  // The current title, or an offer to change it if titles are earned but none is in use, or
  // nothing.
  const QString title = called           ? LabelOf(called->kind)
                        : earned.empty() ? QString()
                                         : LabelOf(OtherId(OtherKind::Change_Title));
  const bool hasNewTitle =
      std::ranges::any_of(earned, [this](const HeroTitle* each) { return main.newMarks.Has(each->kind); });
  _hero->Refresh();
  if (std::exchange(_title, title) != title || hasNewTitle != _hasNewTitle) {
    _hasNewTitle = hasNewTitle;
    emit changed();
  }
  // The skill choice covers the page, so the parts below can wait; the modes, title and hero above
  // are updated regardless.
  if (_skills->IsOpen()) return _skills->Refresh();
  _options->Refresh();
  _templates->Refresh();
  if (ShowsGear()) return Gear()->Refresh();
  _members->Refresh();
  _friends->Refresh();
}

void PartyPage::ChooseMode(int mode) {
  _mode = PartyScreenInfo(mode);
  emit changed();
}

bool PartyPage::PressAnywhere(Qt::Key key, Qt::KeyboardModifiers) {
  if (_skills->IsOpen()) {
    // Other keys are left unhandled, so S can't change the mode under the open skill choice.
    if (key != Qt::Key_Escape) return false;
    _skills->close();
    return true;
  }
  if (key != Qt::Key_S) return false;
  ChooseMode(int(NextMode(main, _mode)));
  return true;
}

void PartyPage::ChooseSkill(Ally& ally) { _skills->OpenFor(ally); }

// Parts not handled here, such as Effects, fall through to the effect summary, as they do in
// Click.
std::shared_ptr<const IPopUpInfo> PartyPage::Info(Spot at) {
  if (at.part == Mode) return Explain(PopupKind::partyScreenInfo_ui);
  if (at.part == ChangeTitle) {
    if (const HeroTitle* const called = main.titles->Current()) return called->Info();
    return MakePopUpInfo([](PopUp& popUp) { popUp.title = Name(OtherId(OtherKind::Change_Title)); });
  }
  if (at.part == EditFriends) return Explain(PopupKind::manual_filter);
  return MakePopUpInfo([this](PopUp& popUp) {
    popUp.title = Name(OtherId(OtherKind::Effect_Summary_Label));
    popUp.AddSection("", EffectSummary(main, _mode));
  });
}

bool PartyPage::ActsAtOnce(Spot at) {
  return at.part == Mode || (at.part == ChangeTitle && !main.titles->Current()) || Screen::ActsAtOnce(at);
}

void PartyPage::Click(Spot at) {
  if (at.part == Mode) return ChooseMode(at.row);
  if (at.part == ChangeTitle) return main.pages->Open(PageKind::titles);
  if (at.part == EditFriends) return _friends->SetEditing(!_friends->IsEditing());
  main.windows.ShowScrollable(EffectSummary(main, _mode));
}

// Has to match MakeRow: two captions for the skills, or six for the level and the five stats.
QStringList PartyPage::Captions() const {
  if (ShowsSkills())
    return {LabelOf(OtherId(OtherKind::Default_Skill)), LabelOf(OtherId(OtherKind::Assigned_Skill))};
  QStringList captions{LabelOf(OtherId(OtherKind::Level))};
  for (const StatusId status : Numbers) captions += LabelOf(status);
  return captions;
}
