/*
 * Condenses a run of the automatic player into the data of the report. Note runs after each turn:
 * it books new events into the current stretch, then opens stretches for chapters that have begun,
 * and now and then checks the hints and takes a sample. Marks such as _lastProgress and
 * _secondsAway hold how far something has been booked, so each step counts just the difference
 * since the last one. Finish books what is still open and lists the content never met; WhatIsSlow
 * then compares the lives.
 */
#include "playthrough/Chronicle.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "game/allies/Allies.h"
#include "game/content/MasterData.h"
#include "game/dungeons/Dungeons.h"
#include "game/hints/NextPlace.h"
#include "game/Main.h"
#include "game/Process.h"
#include "game/resources/Resources.h"
#include "game/story/Areas.h"
#include "game/story/FlagContainer.h"
#include "game/story/UpgradeActions.h"
#include "game/texts/Texts.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/ElementKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/StatusKind.h"
#include "support/player/Choices.h"
#include "support/player/Diagnosis.h"

using namespace autoplay;

namespace {

constexpr double ShortestWait = 3 * Minute;  // that is reported
constexpr double FirstQuarter = 15 * Minute;
constexpr double LongestWithoutHint = 2 * Minute, HintInterval = 10;

double HardestEnemies(const Main& main, const PlayerState& state) {
  // A margin is taken as the party's strength divided by what the dungeon demands, so the division
  // at the end turns it back into the enemies' strength: a party of 300 with a margin of 1.5 faces
  // 200. Without an open dungeon the result is 0.
  const double strength = PartyStrength(main);
  const Dungeon* hardest = nullptr;
  for (const Dungeon& dungeon : main.dungeons->List()) {
    if (!dungeon.CanChoose() || dungeon.Locked()) continue;
    const auto order = [&](const Dungeon& each) {
      // The margin is negated so that the smallest one ranks highest; between equal margins the
      // stronger attack decides.
      return std::pair(-state.fights[each.kind].odds.margin, each.data.DungeonParameter.attack);
    };
    if (!hardest || order(dungeon) > order(*hardest)) hardest = &dungeon;
  }
  return hardest ? strength / GuessOdds(main, *hardest, true).margin : 0;
}

// Whether the current area has a step under "Next". If not, the hint there has to name something on offer,
// and its place unless it is in sight.
bool LeadsOn(const Main& main) {
  const std::string hint = WhereTheStoryGoesOn(main);
  const auto names = [&](const std::string& name) { return hint.find(name) != std::string::npos; };
  const auto isFound = [&](const std::vector<AreaId>& areas) {
    return main.areas->IsHere(areas) ||
           std::ranges::any_of(areas, [&](AreaId area) { return names(Name(area)); });
  };
  const auto leadsTo = [&](const UpgradeAction* step) {
    return step->IsActive() && (step->data.isOnNext || names(step->Name())) && isFound(step->data.Areas);
  };
  // A step or dungeon needs both a mention and a findable place, though a step under "Next" needs
  // no mention. Reincarnation, once released, only has to be named.
  return std::ranges::any_of(main.upgradeActions->List(), leadsTo) ||
         std::ranges::any_of(main.dungeons->List(),
                             [&](const Dungeon& dungeon) {
                               return dungeon.CanChoose() && names(dungeon.Title()) &&
                                      isFound(dungeon.data.Areas);
                             }) ||
         (main.SR.released_element[ElementKind::reincarnation] &&
          names(Name(ElementId(ElementKind::reincarnation))));
}

}  // namespace

std::vector<int> Chronicle::Note(Main& main, const AutoPlayer& player) {
  const double now = player.Seconds();
  // Until a chapter has opened the first stretch, events stay unread, because NoteEvent writes
  // into the last stretch.
  const bool isFirst = stretches.empty();
  if (!isFirst) {
    for (; _events < player.events.size(); ++_events) NoteEvent(main, player.events[_events]);
    stretches.back().end = now;
    // SecondsAway is a running total, so only its growth since the last call belongs to this
    // stretch.
    stretches.back().away += player.SecondsAway() - _secondsAway;
  }
  const double exp = main.S.current_resource[ResourceKind::exp];
  // Spending lowers the experience, so only rises count: going from 500 to 200 adds 0, not -300. A
  // turn with an absence is left out, since its gain would inflate the yield per minute of play.
  if (!isFirst && player.SecondsAway() == _secondsAway) _expGained += std::max(exp - _exp, 0.0);
  _exp = exp;
  _secondsAway = player.SecondsAway();

  // This comes after the events, so that what happened in this turn still counts for the stretch
  // in which it happened.
  const std::vector<int> begun = NoteChapters(main, now);
  if (now - _hintsSeen >= HintInterval) NoteHints(main, now);
  if (player.HasLooked() && now - _lastSample >= Minute) {
    NoteSample(main, player.State());
    // The needs are noted after two minutes without progress, a minute before a wait is long
    // enough to be reported, because they can no longer be seen once the wait is over. _waitsFor
    // stays filled until NoteWait empties it, which limits this to once per wait.
    if (now - _lastProgress >= ShortestWait - Minute && _waitsFor.empty()) NoteNeeds(main, player.State());
  }
  return begun;
}

std::vector<int> Chronicle::NoteChapters(const Main& main, double now) {
  const int life = static_cast<int>(main.S.reincarnation_num) + 1;
  // The first call also adds a life, but that is no rebirth: a run started from a save may begin
  // in the middle of any life.
  const bool isReborn = !lives.empty() && lives.back().number != life;
  if (lives.empty() || lives.back().number != life) {
    lives.push_back({life, life > 1 ? TableName(main, main.S.currentVarnel) : "no scenario"});
    if (life > 1 && main.S.hardmodeSave_true.currentHardmode.Order != 0)
      lives.back().scenario += ", " + TableName(main, main.S.hardmodeSave_true.currentHardmode);
    lives.back().begin = now;
    // Chapters can begin again in each life, whereas _everBegun is kept, so that each chapter is
    // returned as new only once.
    _begun.clear();
  }
  std::vector<int> firsts;
  int current = 0;
  for (const Chapters::Chapter& chapter : chapters.List()) {
    if (_begun.contains(chapter.number) || !chapter.begins.AnyAreTrue(main, false)) continue;
    _begun.insert(chapter.number);
    if (_everBegun.insert(chapter.number).second) firsts.push_back(chapter.number);
    // Such a chapter is still returned as begun, but opens no stretch and doesn't move the marks
    // for the old chapters.
    if (!(chapter.Planned("Hours") > 0)) continue;  // it runs beside the others
    // If several chapters begin in the same turn, the last one in the ladder gets the stretch.
    current = chapter.number;
    if (lives.size() == 1) _lastOfFirstLife = chapter.number;
    // In the first recorded life this is overwritten with each new chapter and ends as the time
    // until its last one. Later lives set it when they reach that same chapter, which makes the
    // times comparable in WhatIsSlow.
    if (chapter.number == _lastOfFirstLife && main.S.hardmodeSave_true.currentHardmode.Order == 0)
      lives.back().oldChapters = now - lives.back().begin;
  }
  // In later lives the first chapter's beginning, which happens only once, doesn't come again.
  if (isReborn) current = chapters.List().front().number;
  if (current > 0) stretches.push_back({life, current, now, now});
  return firsts;
}

void Chronicle::NoteEvent(const Main& main, const Event& event) {
  Stretch& stretch = stretches.back();
  const std::string name = event.kind == Event::Kind::Absence ? "" : TableName(main, event.about);
  stretch.steps += event.kind == Event::Kind::Step;
  stretch.defeats += event.kind == Event::Kind::Defeat;
  stretch.darkRituals += event.kind == Event::Kind::DarkRitual;
  if (event.kind == Event::Kind::Step) {
    // The order is the id of a step only for this kind of event; for a victory it would belong to
    // a dungeon.
    const UpgradeId step(event.about.Order);
    if (IsEnding(main, step)) {
      lives.back().ending = name;
    } else if (event.isProgress && !main.flags->EventsToLock(step).empty()) {
      // A step that locks others is a choice, and is listed with the life.
      lives.back().choices.push_back(name);
    }
  }
  if (event.isNews) {
    ++stretch.news;
    if (event.second - lives.back().begin < FirstQuarter) lives.back().news.push_back(name);
    // Several pieces of news in the same second make no gap of 0.
    if (event.second > _lastNews) stretch.newsGaps.push_back(event.second - _lastNews);
    _lastNews = event.second;
  }
  if (event.isProgress) {
    // Progress other than a victory is looked up as a step. A name that no chapter folder contains
    // gives 0, and its wait then goes to the chapter being played.
    const int owner = chapters.Of(event.kind == Event::Kind::Victory ? "Dungeon" : "Upgrade", name);
    Life& life = lives.back();
    // Time before the rebirth isn't charged to the new life: with the last progress at 1000 s, a
    // life begun at 1200 s and progress at 1300 s, it is charged 100 s.
    const double wait = event.second - std::max(_lastProgress, life.begin);
    life.secondsForChapter[owner > 0 ? owner : stretch.chapter] += wait;
    NoteWait(event.second, name);
  }
}

void Chronicle::NoteNeeds(Main& main, const PlayerState& state) {
  // This text is only the fallback. If the wait ends with one of the goals noted below, NoteWait
  // replaces it with what that goal needed.
  _waitsFor = "meanwhile " + DescribeNextGoal(main, state);
  for (const Goal& goal : state.goals.List())
    _needs.try_emplace(TableName(main, goal.about), Describe(main, state, goal));
}

void Chronicle::NoteWait(double now, std::string endedBy) {
  if (_needs.contains(endedBy)) _waitsFor = _needs[endedBy];
  _needs.clear();
  std::vector<Wait>& waits = stretches.back().waits;
  // The exchange empties _waitsFor even if the wait is too short to be kept, so that Note can
  // describe the next one.
  const Wait wait{now - _lastProgress, std::move(endedBy), std::exchange(_waitsFor, {})};
  // Searching with greater keeps the longest first, and equal waits in the order they came: 300
  // goes into 400, 300, 200 behind the other 300.
  if (wait.seconds >= ShortestWait)
    waits.insert(std::ranges::upper_bound(waits, wait.seconds, std::ranges::greater(), &Wait::seconds), wait);
  _lastProgress = now;
}

void Chronicle::NoteSample(const Main& main, const PlayerState& state) {
  const Ally& hero = *(*main.allies)[AllyKind::You];
  // The yields are scaled to a minute, as samples may lie further apart: 600 experience in 90
  // seconds is recorded as 400. For gold, half a second for each piece gives 120.
  stretches.back().samples.push_back({.second = state.now,
                                      .rank = static_cast<double>(main.SR.rank),
                                      .talent = main.S.talentFactor,
                                      .exp = _expGained * Minute / (state.now - _lastSample),
                                      .gold = Minute / state.ways.SecondsEach(ResourceKind::gold),
                                      .strength = PartyStrength(main),
                                      .enemies = HardestEnemies(main, state),
                                      .goldLimit = Good(ResourceKind::gold).Limit(main),
                                      .pluckLimit = Good(ResourceKind::action).Limit(main),
                                      .heroLevel = static_cast<double>(hero.Level()),
                                      .heroAttack = hero.GetStats(StatusKind::attack)});
  _expGained = 0;
  _lastSample = state.now;
  for (const LoopId action : LoopId::All()) {
    // Gathered over the whole run, because FindNeverMet counts a loop action as met once it was on
    // offer, even if the player never did it.
    if (main.SR.released_loop[action]) _loopActionsOffered.insert(action);
  }

  for (const Resource* resource : main.resources->List()) {
    // An infinite maximum is accepted, but not an infinite value or regeneration.
    if (!std::isfinite(resource->GetValue()) || !std::isfinite(resource->Regen()) ||
        std::isnan(resource->Max()))
      brokenNumbers.insert(TableName(main, resource->kind));
  }
  if (!std::isfinite(PartyStrength(main))) brokenNumbers.insert("the party's strength");
  if (!std::isfinite(main.S.talentFactor)) brokenNumbers.insert("talent");
}

// The player may be in any area.
void Chronicle::NoteHints(Main& main, double now) {
  _hintsSeen = now;
  const AreaId current = main.areas->Current();
  // The old times are taken out and only those of the present tabs put back, so an area that
  // disappears and returns starts afresh.
  const std::map<AreaId, double> before = std::exchange(_ledOnAt, {});
  for (const AreaId area : main.areas->Tabs()) {
    // LeadsOn judges the current area, so each tab is made current in turn. Leaving this loop
    // early would skip the line below it that puts the player back where he was.
    main.SR.currentArea = area;
    const auto last = before.find(area);
    // An area seen for the first time counts as leading on, which gives it the full two minutes.
    // After that the time stands still while the hint fails: last good at 600 s, it is reported
    // from the first check after 720 s.
    const double ledOnAt = _ledOnAt[area] = last == before.end() || LeadsOn(main) ? now : last->second;
    if (now - ledOnAt <= LongestWithoutHint) continue;
    const Stretch& stretch = stretches.back();
    standstills.insert(
        fmt::format("{} in life {}, chapter {}", TableName(main, area), stretch.life, stretch.chapter));
  }
  main.SR.currentArea = current;
}

std::vector<std::string> Chronicle::WhatIsSlow() const {
  std::vector<std::string> faults;
  const auto hours = [](double seconds) { return fmt::format("{:.2f} h", seconds / Hour); };
  // This needs at least one call of Note, which adds the first life.
  if (lives.front().number != 1) return faults;  // started from a save, so it isn't known what is new
  const Life* before = nullptr;
  for (const Life& life : lives) {
    if (life.oldChapters == 0) continue;  // it has only just begun, or is a hard mode
    if (life.news.empty())
      faults.push_back(fmt::format("Life {} shows nothing new in its first quarter of an hour", life.number));
    // After 9 hours in life 1, the next life compared has to stay below 3 hours, and each later
    // one below the life compared before it. An equal time already counts as slow. The first life
    // has nothing to be measured against.
    const double most = !before ? Never : before->number == 1 ? before->oldChapters / 3 : before->oldChapters;
    if (before && life.oldChapters >= most)
      faults.push_back(fmt::format("Life {} is slow: {} for the old chapters, after {} in life {}",
                                   life.number, hours(life.oldChapters), hours(before->oldChapters),
                                   before->number));
    before = &life;
  }
  return faults;
}

void Chronicle::Finish(Main& main, const AutoPlayer& player) {
  Note(main, player);
  // Closes the wait that no event has ended, so that a player stuck at the end shows up in the
  // report. The call above must come first, or progress not yet booked would be counted into this
  // wait.
  NoteWait(player.Seconds(), "nothing");
  FindNeverMet(main);
}

void Chronicle::FindNeverMet(const Main& main) {
  const MasterData& content = *main.process.masterData;
  const Save& S = main.S;
  const auto note = [&](const char* table, AnyId id, bool isMet) {
    if (isMet || id.Order == 0) return;
    const std::string name = TableName(main, id);
    // Rows that belong to no chapter folder are collected under chapter 0.
    neverMet[chapters.Of(table, name)][table].push_back(name);
  };
  for (const auto& row : content.upgrades) {
    const bool isTaken = S.clearNum_upgrade[row.kind] > 0;
    // Rows marked isBacker are never reported as missing, and neither are allies marked IsNpc
    // below.
    note("Upgrade", row.kind, isTaken || row.isBacker);
    if (row.isOnNext && !isTaken && main.SR.released_upgrade[row.kind] &&
        !main.SR.completed_upgrade[row.kind])
      mainRoadNotTaken.push_back(TableName(main, row.kind));
  }
  for (const auto& row : content.instants) note("Instant", row.kind, S.clearNum_instant[row.kind] > 0);
  for (const auto& row : content.loops)
    note("Loop", row.kind, S.clearNum_loop[row.kind] > 0 || _loopActionsOffered.contains(row.kind));
  for (const auto& row : content.dungeons) note("Dungeon", row.kind, S.clearNum_dungeon[row.kind] > 0);
  for (const auto& row : content.enemies) note("Enemy", row.kind, S.watched_enemy[row.kind]);
  for (const auto& row : content.allies) note("Ally", row.kind, S.obtained_ally[row.kind] || row.IsNpc);
  for (const auto& row : content.resources)
    note("Resource", row.ResourceId, S.discover_resource[row.ResourceId]);
  for (const auto& row : content.skills) note("Skill", row.kind, S.released_Skill[row.kind]);
  for (const auto& row : content.equipments) note("Equipment", row.kind, S.made_equipment[row.kind]);
  for (const auto& row : content.gluttony) note("Gluttony", row.kind, S.levels_ability[row.kind] > 0);
  for (const auto& row : content.greed) note("Greed", row.kind, S.levels_ability[row.kind] > 0);
}
