#pragma once

#include "kinds/generated/Ids.h"
#include "ui/model/ListScreen.h"

// A switch, or a number to type.
struct OptionRow {
  Q_GADGET
  Q_PROPERTY(int id MEMBER id)
  Q_PROPERTY(QString name MEMBER name)
  Q_PROPERTY(bool isNumber MEMBER isNumber)
  Q_PROPERTY(bool isOn MEMBER isOn)
  Q_PROPERTY(QString value MEMBER value)

 public:
  int id = 0;  // its own among the switches; numbers come after them
  QString name;
  bool isNumber = false;
  bool isOn = false;
  QString value;
  bool operator==(const OptionRow&) const = default;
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
  OptionList(Main& shown, ElementId page, int column = 1);

  void Refresh() override;
  void Click(int id) override;
  std::shared_ptr<const IPopUpInfo> Info(int id) override;
  std::vector<Command> Commands(int id) override;

  Q_INVOKABLE void type(int id, const QString& text);

 private:
  const Source _source;
};
