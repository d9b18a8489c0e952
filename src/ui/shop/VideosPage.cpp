/*
 * Lists the rewarded videos and starts the one that is clicked. A row's id is the Order of its
 * video, which Click, Commands and Info turn back into a RewardedVideoId to ask main.rewardedAds.
 */
#include "ui/shop/VideosPage.h"

#include "game/Main.h"
#include "game/pages/ReadElement.h"
#include "game/shop/RewardedAds.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ReadKind.h"
#include "ui/model/Markup.h"

void VideosPage::Refresh() {
  main.readContainer->At(ReadKind::rewardedAds).Read();
  std::vector<GoodsRow> rows;
  for (const RewardedVideo& video : main.rewardedAds->Videos()) {
    rows.push_back({.id = video.kind.Order,
                    .name = LabelOf(video.kind),
                    .words = LabelText(video.Available() ? Description(video.kind) : video.CooldownText()),
                    .price = LabelOf(OtherId(OtherKind::Watch)),
                    .blocked = !main.rewardedAds->CanWatch(video.kind)});
  }
  // The rows are set directly instead of through Show: each video is listed at every refresh, so
  // Stays isn't needed.
  _rows.Set(std::move(rows));
}

void VideosPage::Click(Spot at) { main.rewardedAds->Watch(RewardedVideoId(at.row)); }

std::vector<Command> VideosPage::Commands(Spot at) {
  return {{Name(OtherId(OtherKind::Watch)), [this, at] { Click(at); }, false,
           [this, at] { return main.rewardedAds->CanWatch(RewardedVideoId(at.row)); },
           [this, at] { return main.rewardedAds->Get(RewardedVideoId(at.row))->CooldownText(); }}};
}

std::shared_ptr<const IPopUpInfo> VideosPage::Info(Spot at) {
  const RewardedVideo* video = main.rewardedAds->Get(RewardedVideoId(at.row));
  if (!video) return nullptr;
  return MakePopUpInfo([video](PopUp& popUp) {
    popUp.title = Name(video->kind);
    popUp.words = Description(video->kind) + "\n(" + video->CooldownText() + ")";
  });
}
