#pragma once

#include <QList>
#include <QStringList>
#include <QUrl>

#include "game/dungeons/Bestiary.h"
#include "game/dungeons/BestiaryPictures.h"
#include "ui/model/ItemRow.h"
#include "ui/model/ListScreen.h"
#include "ui/settings/OptionList.h"

// The bestiary page. On the platform `steam` the player can add pictures of his own.
class BestiaryPage : public ListScreen<ItemRow> {
  Q_OBJECT
  Q_PROPERTY(int page MEMBER _page NOTIFY changed)
  Q_PROPERTY(int count READ Count CONSTANT)
  Q_PROPERTY(QString name MEMBER _name NOTIFY changed)
  Q_PROPERTY(QStringList numbers MEMBER _numbers NOTIFY changed)  // defeats, research, where it lives
  Q_PROPERTY(QString drops MEMBER _drops NOTIFY changed)
  Q_PROPERTY(QString description MEMBER _description NOTIFY changed)
  Q_PROPERTY(QString place MEMBER _place NOTIFY changed)  // the folder of its dungeon; empty: not known
  Q_PROPERTY(QUrl picture MEMBER _picture NOTIFY changed)
  Q_PROPERTY(bool takesPictures READ TakesPictures CONSTANT)
  Q_PROPERTY(Screen* options MEMBER _options CONSTANT)  // for pictures

 public:
  enum Button { PutIn, TakeOut, TakeDown };
  Q_ENUM(Button)

  explicit BestiaryPage(Main& shown);

  void Refresh() override;
  void Click(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;

  Q_INVOKABLE void turnTo(int page);
  Q_INVOKABLE void putIn(const QList<QUrl>& files);
  Q_INVOKABLE void takeOut(const QUrl& folder);

 signals:
  void filesWanted();  // a file dialog
  void folderWanted();

 private:
  int Count() const { return _bestiary.Count(); }
  bool TakesPictures() const;
  template <class Work>
  void WithFiles(Work&& work);

  const Bestiary _bestiary;
  BestiaryPictures _pictures;
  Screen* const _options;
  int _page = 1;
  QString _name, _drops, _description, _place;
  QStringList _numbers;
  QUrl _picture;
};
