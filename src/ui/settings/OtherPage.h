#pragma once

#include <QUrl>

#include "ui/model/Rows.h"
#include "ui/model/Screen.h"

// An entry of the page, with a description.
struct WayRow {
  ROW(WayRow);
  FIELD(int, id);
  FIELD(QString, icon);
  FIELD(QString, name);
  FIELD(QString, words);
  FIELD(bool, fresh);
  FIELD(bool, due);
  FIELD(bool, blocked);
};

// The page "Other": saving and loading, the account, help and statistics, and leaving the game.
class OtherPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(RowList* saves READ Saves CONSTANT)
  Q_PROPERTY(RowList* online READ Online CONSTANT)
  Q_PROPERTY(RowList* readings READ Readings CONSTANT)
  Q_PROPERTY(RowList* exits READ Exits CONSTANT)
  Q_PROPERTY(QString version MEMBER _version CONSTANT)

 public:
  explicit OtherPage(Main& main);

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
  bool ActsAtOnce(Spot /*at*/) override { return true; }

  // After the file dialog, which has asked before `chosen` is replaced. The file always ends in .txt, since
  // only such files are offered for loading.
  Q_INVOKABLE void saveToFile(const QUrl& chosen);

 signals:
  void fileWanted(const QString& proposal);

 private:
  RowList* Saves() { return &_saves; }
  RowList* Online() { return &_online; }
  RowList* Readings() { return &_readings; }
  RowList* Exits() { return &_exits; }

  QString _version;
  Rows<WayRow> _saves, _online, _readings, _exits;
};
