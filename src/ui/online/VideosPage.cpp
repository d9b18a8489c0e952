/*
 * Lists the rewarded videos as goods. The rows carry the Order of each video's kind, from which a
 * click, a command or a tooltip makes the RewardedVideoId again to ask main.rewardedAds.
 */
#include "ui/online/VideosPage.h"

#include "game/Main.h"
#include "game/online/RewardedAds.h"
#include "game/pages/ReadElement.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ReadKind.h"
#include "ui/model/Markup.h"

QString VideosPage::Title() const { return LabelOf(ElementId(ElementKind::ads_shop)); }

void VideosPage::Refresh() {
  // Called at each refresh, not just when the page opens.
  main.readContainer->At(ReadKind::rewardedAds).Read();
  std::vector<GoodsRow> rows;
  for (const RewardedVideo& video : main.rewardedAds->Videos()) {
    // The cooldown takes the place of the description while the video isn't available. Whether the
    // button is blocked is a question of its own, put to CanWatch().
    rows.push_back({.id = video.kind.Order,
                    .name = LabelOf(video.kind),
                    .words = LabelText(video.Available() ? Description(video.kind) : video.CooldownText()),
                    .price = LabelOf(OtherId(OtherKind::Watch)),
                    .blocked = !main.rewardedAds->CanWatch(video.kind)});
  }
  _rows.Set(std::move(rows));
}

void VideosPage::Click(int id) { main.rewardedAds->Watch(RewardedVideoId(id)); }

std::vector<Command> VideosPage::Commands(int id) {
  // The last function is asked anew each time, so the command can become possible while the row
  // stays selected.
  return {{Name(OtherId(OtherKind::Watch)), [this, id] { Click(id); }, false,
           [this, id] { return main.rewardedAds->CanWatch(RewardedVideoId(id)); }}};
}

std::shared_ptr<const IPopUpInfo> VideosPage::Info(int id) {
  const RewardedVideo* video = main.rewardedAds->Get(RewardedVideoId(id));
  if (!video) return nullptr;
  // The tooltip keeps a bare pointer, so the video must stay where it is in main.rewardedAds for
  // as long as the tooltip can be filled.
  return MakePopUpInfo([video](PopUp& popUp) {
    popUp.textPros[0] = Name(video->kind);
    popUp.textPros[1] = Description(video->kind) + "\n(" + video->CooldownText() + ")";
  });
}
