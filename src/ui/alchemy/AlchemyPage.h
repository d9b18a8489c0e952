#pragma once

#include <QVariantList>
#include <QVariantMap>

#include "ui/model/Screen.h"

// The alchemy page has three views: the pot with its ingredients, the plate, and the tarot. The dusts stand
// above all three. A new orb turns the page to the plate.
class AlchemyPage : public Screen {
  Q_OBJECT
  Q_PROPERTY(Screen* ingredients MEMBER _ingredients CONSTANT)
  Q_PROPERTY(Screen* options MEMBER _options CONSTANT)
  Q_PROPERTY(Screen* pot MEMBER _pot CONSTANT)
  Q_PROPERTY(Screen* plate MEMBER _plate CONSTANT)
  Q_PROPERTY(Screen* templates MEMBER _templates CONSTANT)
  Q_PROPERTY(Screen* tarot MEMBER _tarot CONSTANT)
  Q_PROPERTY(int view MEMBER _view NOTIFY changed)
  Q_PROPERTY(bool potIsReady MEMBER _potIsReady NOTIFY changed)
  Q_PROPERTY(bool orbWaits MEMBER _orbWaits NOTIFY changed)
  Q_PROPERTY(QVariantMap dusts MEMBER _dusts NOTIFY changed)  // the amounts, by colour

 public:
  enum View { PotView, PlateView, TarotView };
  Q_ENUM(View)

  explicit AlchemyPage(Main& shown);

  void Refresh() override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;  // the dusts
  std::vector<Command> Commands(Spot at) override;

  Q_INVOKABLE void show(int view);

 private:
  Screen *const _ingredients, *const _options, *const _pot, *const _plate, *const _templates, *const _tarot;
  int _view = PotView;
  bool _potIsReady = false, _orbWaits = false;
  QVariantMap _dusts;
};
