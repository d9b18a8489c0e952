#pragma once

#include <map>

#include "game/pages/Filters.h"
#include "game/party/PartyScreenInfo.h"
#include "kinds/generated/Ids.h"
#include "ui/model/ListScreen.h"
#include "ui/model/TabRow.h"
#include "ui/party/SkillChoice.h"
#include "ui/widgets/lists/TemplateList.h"

class Ally;
class PartyPage;
class Wardrobe;

// An ally on the party page, as a member or as a candidate.
struct PartyRow {
  ROW(PartyRow);

  FIELD(int, id);
  FIELD(QString, name);
  FIELD(QStringList, signs);    // his elements
  FIELD(QStringList, numbers);  // under the captions of the page, or his two skills
  FIELD(QString, ownSkill);
  FIELD(QString, taughtSkill);
  FIELD(bool, blocked);  // a member who doesn't fight, or a candidate who is away
  FIELD(bool, member);
  FIELD(bool, canUp);
  FIELD(bool, canDown);
  FIELD(bool, canChange);     // leave the party, or join it
  FIELD(bool, listed, true);  // not hidden by the player
  FIELD(int, pin, -1);        // place among the pinned ones; negative: not pinned
};

// One of the page's two lists.
class PartyList : public ListScreen<PartyRow> {
  Q_OBJECT

 public:
  PartyList(Main& shown, PartyPage& page);

  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

  Q_INVOKABLE void chooseSkill(int id);

 protected:
  PartyRow MakeRow(const Ally& ally) const;
  Ally& Get(int id) const;
  Command SkillCommand(int id);

  PartyPage& _page;
};

// The members, in party order.
class MemberList : public PartyList {
  Q_OBJECT
  Q_PROPERTY(QString note MEMBER _note NOTIFY changed)  // "3/5"

 public:
  using PartyList::PartyList;

  void Refresh() override;
  std::vector<Command> Commands(Spot at) override;

  Q_INVOKABLE void move(int id, int step);
  Q_INVOKABLE void sendHome(int id);

 private:
  int PlaceOf(int id) const;

  QString _note;
};

// The candidates. The list can be filtered by a kind of effect or by text, and allies can be hidden from it.
class FriendList : public PartyList {
  Q_OBJECT
  Q_PROPERTY(QStringList words MEMBER _words NOTIFY changed)
  Q_PROPERTY(int word READ ChosenWord NOTIFY changed)
  Q_PROPERTY(bool editing READ IsEditing NOTIFY changed)
  Q_PROPERTY(QString editText READ EditText NOTIFY changed)
  Q_PROPERTY(QString hint MEMBER _hint NOTIFY changed)  // while there is only the hero
  Q_PROPERTY(bool many READ AreMany NOTIFY changed)     // long enough to show the filters
  Q_PROPERTY(int total MEMBER _total NOTIFY changed)    // without the filters

 public:
  using PartyList::PartyList;

  void Refresh() override;
  std::vector<Command> Commands(Spot at) override;
  std::optional<AnyId> Thing(Spot at) const override { return AllyId(at.row); }

  Q_INVOKABLE void takeAlong(int id);
  Q_INVOKABLE void chooseWord(int word);
  Q_INVOKABLE void search(const QString& letters);
  Q_INVOKABLE void list(int id, bool toList);  // in edit mode: shows or hides an ally
  bool IsEditing() const { return _isEditing; }
  void SetEditing(bool isEditing);

 private:
  void GatherWords();
  bool Passes(const Ally& ally);
  int ChosenWord() const;
  bool AreMany() const { return _friendsKnown > 4; }
  QString EditText() const;

  WordFilter _word;
  TextFilter _text;
  std::map<AllyId, std::vector<std::string>> _searchTexts;  // cached: they never change and are slow to make
  bool _isEditing = false;
  int _total = 0;
  ptrdiff_t _friendsKnown = -1;
  QStringList _words;
  QString _hint;
};

// The party page, in one of its modes: stats, skills or gear.
class PartyPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* modes READ Modes CONSTANT)
  Q_PROPERTY(bool showsSkills READ ShowsSkills NOTIFY changed)
  Q_PROPERTY(bool showsGear READ ShowsGear NOTIFY changed)
  Q_PROPERTY(QStringList captions READ Captions NOTIFY changed)  // over the cells of both lists
  Q_PROPERTY(QString title MEMBER _title NOTIFY changed)         // the hero's; empty: none is earned
  Q_PROPERTY(bool hasNewTitle MEMBER _hasNewTitle NOTIFY changed)
  Q_PROPERTY(Screen* members MEMBER _members CONSTANT)
  Q_PROPERTY(Screen* friends MEMBER _friends CONSTANT)
  Q_PROPERTY(Screen* hero MEMBER _hero CONSTANT)
  Q_PROPERTY(Screen* options MEMBER _options CONSTANT)
  Q_PROPERTY(Screen* templates MEMBER _templates CONSTANT)  // party templates
  Q_PROPERTY(Screen* wardrobe READ Gear NOTIFY changed)
  Q_PROPERTY(SkillChoice* skills MEMBER _skills CONSTANT)

 public:
  enum Button { Effects, ChangeTitle, EditFriends, Mode };  // a mode is a row
  Q_ENUM(Button)

  explicit PartyPage(Main& shown);

  void Refresh() override;
  bool PressAnywhere(Qt::Key key, Qt::KeyboardModifiers with) override;  // S: the next mode
  void Click(Spot at) override;                                          // see Button
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

  bool ActsAtOnce(Spot at) override;

  PartyScreenInfo ShownMode() const { return _mode; }
  void ChooseSkill(Ally& ally);

 signals:
  void placed(int place);  // an ally has come there

 private:
  void ChooseMode(int mode);
  RowList* Modes() { return &_modes; }
  bool ShowsSkills() const { return _mode == PartyScreenInfo::skill; }
  bool ShowsGear() const {
    return _mode == PartyScreenInfo::equipment || _mode == PartyScreenInfo::uniqueEquipment;
  }
  Screen* Gear() const { return _mode == PartyScreenInfo::uniqueEquipment ? _uniqueWardrobe : _wardrobe; }
  QStringList Captions() const;

  PartyScreenInfo _mode = PartyScreenInfo::normal;
  MemberList* const _members;
  FriendList* const _friends;
  Screen *const _options, *const _templates, *const _wardrobe, *const _uniqueWardrobe;
  SkillChoice* const _skills;
  Screen* const _hero;
  Rows<TabRow> _modes;
  QString _title;
  bool _hasNewTitle = false;
};
