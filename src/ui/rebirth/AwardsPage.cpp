/*
 * Turns the game's achievements and earned titles into rows for two pages that share one row type.
 * Refresh builds the rows afresh and hands them over in one step; a row's id is the Order of its
 * kind, and Info and take turn that id back into the game object. The pages keep no copy of what
 * was claimed or chosen, so a change made by take shows once Refresh has run again.
 */
#include "ui/rebirth/AwardsPage.h"

#include <algorithm>

#include "game/Main.h"
#include "game/pages/Pages.h"
#include "game/rebirth/Achievements.h"
#include "game/rebirth/Titles.h"
#include "game/texts/Texts.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/SentenceKind.h"
#include "ui/model/Markup.h"

namespace {

constexpr int HeadOfTheDone = -2;  // -1 is nothing

}  // namespace

// ---- Awards

void AwardsPage::Refresh() {
  main.achievements->Release();
  std::vector<AwardRow> rows, done;
  for (const Achievement& award : main.achievements->List()) {
    if (!award.IsShown()) continue;
    // Progress is clamped because the row's scale runs from 0 to 1: a Progress() of 1.3 gives 1. A
    // cleared award gets -1, which means none.
    const bool isDone = award.Cleared(), canClaim = award.CanClaim();
    (isDone ? done : rows)
        .push_back({.id = award.kind().Order,
                    .name = LabelText(award.Detail()),
                    .words = LabelText(award.RewardDetail(Name(Word("comma")))),
                    .button = LabelText(award.ClaimButtonText()),
                    .progress = isDone ? -1 : std::clamp<double>(award.Progress(), 0, 1),
                    .fresh = canClaim,
                    .due = canClaim,
                    .blocked = !canClaim,
                    .cleared = isDone});
  }
  if (!done.empty()) {
    rows.push_back({.id = HeadOfTheDone,
                    .name = LabelText(Name(OtherId(OtherKind::Cleared_Achievement))),
                    .head = true});
    std::ranges::move(done, std::back_inserter(rows));
  }
  _rows.Set(std::move(rows));
}

// The heading is a row too, but its id of -2 has no award behind it, so it must not reach the
// lookup.
std::shared_ptr<const IPopUpInfo> AwardsPage::Info(Spot at) {
  return at.row < 0 ? nullptr : (*main.achievements)[AchievementId(at.row)].Info();
}

void AwardsPage::take(int id) { (*main.achievements)[AchievementId(id)].Claim(); }

// ---- Titles

QString TitlesPage::Note() const {
  const HeroTitle* const current = main.titles->Current();
  return LabelText(Sentence(DomainSentence::Current_XXX, Name(OtherId(OtherKind::Title))) + " : " +
                   Name(current ? current->kind : TitleId()));
}

void TitlesPage::Refresh() {
  std::vector<AwardRow> rows;
  for (const HeroTitle* const title : main.titles->Earned()) {
    rows.push_back({.id = title->kind.Order,
                    .name = LabelText(Name(title->kind)),  // also read aloud: no signs in it
                    .note = LabelText(title->Stars() + "  " + title->Effects(Name(Word("comma")))),
                    .words = LabelText(Description(title->kind)),
                    .button = LabelText(Name(OtherId(OtherKind::Select_quest))),
                    .fresh = main.newMarks.Has(title->kind),
                    .running = title->IsCurrent()});
  }
  _rows.Set(std::move(rows));
  // The note is a property read through Note(), and this signal makes the view read it again.
  emit changed();
}

std::shared_ptr<const IPopUpInfo> TitlesPage::Info(Spot at) {
  const TitleId title(at.row);
  // Asking for the info counts as having seen the title, so its row is no longer fresh after the
  // next Refresh.
  main.newMarks.Remove(title);
  return (*main.titles)[title].Info();
}

void TitlesPage::take(int id) {
  (*main.titles)[TitleId(id)].SetTitle();
  main.pages->Close();
}
