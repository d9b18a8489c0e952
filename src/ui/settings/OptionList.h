#pragma once

#include "game/settings/Options.h"
#include "ui/model/ListScreen.h"

// A switch, or a number to type.
struct OptionRow {
  ROW(OptionRow);
  FIELD(int, id);  // its own among the switches; numbers come after them
  FIELD(QString, name);
  FIELD(bool, isNumber);
  FIELD(bool, isOn);
  FIELD(QString, value);
};

// The options of a page. The options page has one list for each heading; other pages with options show them
// the same way:
//
//   OptionList options{main, ElementKind::will_routine};  // a member of its Screen, and a property
//   OptionList { screen: page.screen.options }            // in its QML
class OptionList : public ListScreen<OptionRow> {
  Q_OBJECT

 public:
  using Source = std::function<std::vector<AnyId>()>;  // the options to show now
  OptionList(Main& shown, Source source) : ListScreen(shown), _source(std::move(source)) {}
  OptionList(Main& shown, ElementId page, OptionGroup group = OptionGroup::whole);

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  std::vector<Command> Commands(Spot at) override;

  Q_INVOKABLE void type(int id, const QString& text);

 private:
  const Source _source;
};
