#pragma once

#include "kinds/generated/ElementKind.h"
#include "ui/shop/GoodsPage.h"

// The shop's page of rewarded videos: a row for each kind, with its reward or the time until the next one.
class VideosPage : public GoodsPage {
 public:
  explicit VideosPage(Main& shown) : GoodsPage(shown, ElementKind::ads_shop) {}

  void Refresh() override;
  void Click(Spot at) override;
  std::vector<Command> Commands(Spot at) override;
  std::shared_ptr<const IPopUpInfo> Info(Spot at) override;
};
