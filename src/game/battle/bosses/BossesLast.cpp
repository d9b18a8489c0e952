/*
 * Builds the behaviour of a further set of bosses and of the wings that one of them summons. Those
 * with a changing plan use a script whose captures remember what was said, summoned or cast; the
 * others run through a fixed rotation after an opening skill. Many skill and enemy names are
 * looked up as text in `NewIdReplacer` while the behaviour is built, so battle turns do no
 * lookups. A name without a match gives a default id instead of an error.
 */
#include "game/battle/BattleEffects.h"
#include "game/battle/bosses/Bosses.h"
#include "game/battle/bosses/BossSkills.h"
#include "game/content/NewIdReplacer.h"
#include "game/Main.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/AttributeKind.h"
#include "kinds/generated/DungeonKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

using enum SkillNameKind;
using Says = DungeonSentenceKind;
using AttributeKind::dark, AttributeKind::fire, AttributeKind::light, AttributeKind::water,
    AttributeKind::weapon, AttributeKind::wind;
using CastedSkillKind::magical;

// Some names have no enumeration value of their own: IdReplacement.csv maps them to a spare one.
SkillNameId SkillCalled(const NewIdReplacer& ids, std::string_view name) {
  return ids.Find<SkillNameKind>(name).value_or(SkillNameId());
}

// The three balls share power and interval and differ in element and line, so a king who picks
// among them changes only those two.
std::vector<SkillPtr> Balls(double power, double interval, Says aboutFire, Says aboutWater, Says aboutWind) {
  return {Saying(aboutFire, Spell(FireBall, power, interval, {fire})),
          Saying(aboutWater, Spell(WaterBall, power, interval, {water})),
          Saying(aboutWind, Spell(WindBall, power, interval, {wind}))};
}

}  // namespace

// Looks all the names up once and keeps plain ids. A name that isn't found leaves its field at the
// default `EnemyId`, so a caller that needs the enemy has to check for that itself.
DomainNewIds::DomainNewIds(const NewIdReplacer& ids) {
  const auto find = [&](std::string_view name) { return ids.Find<EnemyKind>(name).value_or(EnemyId()); };
  goddessRightWing = find("goddessRightWing");
  goddessLeftWing = find("goddessLeftWing");
  goddessPossessedNorn = find("goddessPossessedNorn");
  WaterMonster = find("WaterMonster");
  avatarStrife = find("avatarStrife");
}

// When alone: 70 % to summon the enemies that match the player's party; from the second visit on he stands in
// front of them. With company: 50 % for Supernova, which hits his own side too.
Behaviour DemonKing() {
  // `place` says how many places behind him the group appears: 0 puts it in front of him and 1
  // behind.
  const auto callsFriends = [](int place) {
    return Saying(Says::DemonKingA_E, std::make_shared<SummonHeroParty_Skill>(SkillNameId(Summon), 4, place));
  };
  const std::vector<SkillPtr> balls =
      Balls(10, 3, Says::DemonKingA_A, Says::DemonKingA_B, Says::DemonKingA_C);
  // Supernova hits the party with power 10 but his own side with 150, sparing only himself. It
  // therefore tends to leave him alone, which opens the way to the next summons.
  const SkillPtr brightLight = Together(Supernova, 5,
                                        {Spell({}, 10, 0, {fire}, Target::AllEnemy),
                                         Spell({}, 150, 0, {fire}, Target::AllAllyExceptForMyself)},
                                        magical, {fire}),
                 asks = Say(NoComment, 2, Says::DemonKingA_D), inFront = callsFriends(0),
                 behind = callsFriends(1);
  // `std::exchange` reads the flag and clears it in one step, so the question follows on the turn
  // right after Supernova and isn't repeated.
  return Script([=, hasShone = false](const Boss& king) mutable {
    if (std::exchange(hasShone, false)) return asks;
    if (king.IsAlone()) {
      // Based on how often the dungeon has been cleared: 0 puts the group in front of him, any
      // other number puts him in front.
      const bool knowsHim = king.unit.main.SR.clearNum_Dungeon[DungeonKind::demonsCastleA] != 0;
      if (king.Chance(0.7f)) return knowsHim ? behind : inFront;
    } else if (king.Chance(0.5f)) {
      hasShone = true;
      return brightLight;
    }
    // Reached when a draw fails: 30 % of the turns alone and 50 % of those with company.
    return king.AnyOf(balls);
  });
}

// The outer order is the order of summoning, from the group of `scarletDragonB` down to that of
// `slime`. The king's script takes its number of summons from the size of this list, so a group
// added here is called without further changes.
std::vector<std::vector<EnemyId>> DemonKingsFriends() {
  using enum EnemyKind;
  return {{scarletDragonB, wyvern, dragonBaby, ironGolem},
          {ogre, yellowSlime, elderTreantB, ferociousBear},
          {soldierBee, whiteWolf, eliteChicken, bluebird},
          {rockGolemB, brownSlime, rockSpider, rockTurtle},
          {houndDog, stoneCrab, purificationSlimeB, ghoul},
          {treantB, lizard_man, drooledMonkey, tortoise},
          {harpy, beetle, orcB, wolf},
          {snake, goblin, bird, slime}};
}

// When alone he summons the next of eight groups, the strongest first, each once.
Behaviour DemonKingWithFriends(const NewIdReplacer& ids, double secondsToCall, double secondsToExplain,
                               double secondsToThrow) {
  // One skill for each group, built in advance. The index in `calls` is the index of the group.
  std::vector<SkillPtr> calls;
  for (const std::vector<EnemyId>& group : DemonKingsFriends()) {
    calls.push_back(Saying(Says::DemonKingB_A, CallAfresh(Summon, secondsToCall, group)));
  }
  const SkillPtr theyHadToGo =
      Saying(Says::DemonKingB_B, ClearField(SkillCalled(ids, "Silence_demonKing"), secondsToExplain));
  const std::vector<SkillPtr> balls =
      Balls(15, secondsToThrow, Says::DemonKingB_C, Says::DemonKingB_D, Says::DemonKingB_E);
  // `called` goes up only when a group is really summoned, and the size check protects the index.
  // After the eighth call it stays at 8; the next time he is alone he clears the field and
  // explains, once, and from then on he throws balls.
  return Script([=, called = size_t{0}, hasExplained = false](const Boss& king) mutable {
    if (king.IsAlone() && called < calls.size()) return calls[called++];
    if (king.IsAlone() && Once(hasExplained)) return theyHadToGo;
    return king.AnyOf(balls);
  });
}

// Summons four arms once. With `npcD2` in the party, three lines of dialogue come first.
Behaviour ThirstDemon() {
  // Makes a new call for each of the four arms.
  const auto arm = [] { return Call(EnemyKind::demonsArm); };
  const auto speaks = [](Says words) { return SkillPtr(Say(NoWordsReachHim, 3, words)); };
  const SkillPtr roar = Say(FerociousRoar, 4, Says::FerociousRoar_sen),
                 arms =
                     Saying(Says::SammonArms_sentence, Together(SammonArms, 2, {arm(), arm(), arm(), arm()}));
  // The lines are spoken in the order of this list; the thrusts have no order, as one of them is
  // drawn each turn.
  const std::vector<SkillPtr> words{speaks(Says::FatherSpeaksToSpearman1_sen),
                                    speaks(Says::FatherSpeaksToSpearman2_sen),
                                    speaks(Says::FatherSpeaksToSpearman3_sen)},
      thrusts{Strike(IrregularThrusts, 21, 2.6, {dark}, {Target::RandomEnemy, 2}),
              Strike(GigantLance, 57, 3.4, {weapon}),
              Strike(RoughCleave, 15, 2.9, {dark}, {Target::RandomEnemy, 5})};
  // With `npcD2` present the order is roar, three lines, arms on the fifth turn, then thrusts.
  // Without, the arms come on the second turn.
  return Script([=, hasRoared = false, spoken = size_t{0}, hasArms = false](const Boss& demon) mutable {
    if (Once(hasRoared)) return roar;
    // `spoken > 0` keeps the dialogue going to its end even if `npcD2` is no longer there after
    // the first line.
    const bool isSpokenTo = spoken > 0 || demon.Faces(AllyKind::npcD2);
    if (isSpokenTo && spoken < words.size()) return words[spoken++];
    if (Once(hasArms)) return arms;
    return demon.AnyOf(thrusts);
  });
}

// Starts by replacing her side with two wings, and does so again after every third beam.
Behaviour Goddess(const NewIdReplacer& ids) {
  // Needed only while the skills are built: the lambda below refers to it, but is called before
  // the function returns and isn't kept.
  const DomainNewIds enemies(ids);
  // The old wings are killed first and then cleared, so the new pair finds an empty field. The
  // left wing is called one place behind, the right one isn't.
  const auto wings = [&](SkillNameId name, double interval) {
    return Together(name, interval,
                    {Kill(Target::AllAllyExceptForMyself), ClearField(), Call(enemies.goddessRightWing),
                     Call(enemies.goddessLeftWing, 1), std::make_shared<ResetRightSkill>(SkillNameId(), 0)});
  };
  const SkillPtr beam = Spell(SkillCalled(ids, "BeamOfSearingLight_goddess"), 15, 2, {light});
  // The opening and the regrowth are the same summons under different names, with intervals of 0.5
  // and 2.
  return InRotation({.defaultSkill = beam,
                     .skills = {beam, beam, beam, Paid(wings(SkillCalled(ids, "RegrowWings_goddess"), 2), 0)},
                     .initialSkill = wings(SkillCalled(ids, "ReleaseWings_goddess"), 0.5)});
}

// The right wing begins with a damage limit for her, the left one with damage to all. Then both attack.
Behaviour RightWing(const NewIdReplacer& ids) {
  // `NextAlly` relies on the goddess standing right behind this wing, so the order of the summons
  // matters. The limit lasts five hits and is cast only as the opening.
  return InRotation(
      {.skills = {Strike(SkillCalled(ids, "BarrageOfGoldenFeathers_goddess"), 15, 3, {light})},
       .initialSkill = ApplyEffect(SkillCalled(ids, "GoldenBarrier_goddess"), 0.5, Target::NextAlly,
                                   Put<DamageTakenLimitBattleEffect>(Hits(5), 0.34))});
}

// Shares the right wing's attack and differs in its opening, which withers the whole party by 0.2.
Behaviour LeftWing(const NewIdReplacer& ids) {
  return InRotation(
      {.skills = {Strike(SkillCalled(ids, "BarrageOfGoldenFeathers_goddess"), 15, 3, {light})},
       .initialSkill = Wither(SkillCalled(ids, "SearingHalo_goddess"), 0.2, 3, magical, Target::AllEnemy)});
}

// Slows the party, then three attacks for 1 mana each, then regains mana.
Behaviour WaterMonster(const NewIdReplacer& ids) {
  // Three arms cost 3 mana and the last skill of the round gathers 6. The blow costs nothing and
  // stands in when an arm can't be paid.
  const SkillPtr arm = Paid(Strike(SkillCalled(ids, "PiercingTentacles"), 15, 0.6, {weapon, water}), 1);
  return InRotation({.defaultSkill = Strike(Blow, 8, 2.3),
                     .skills = {ApplyEffect(SkillCalled(ids, "CoveredInInk"), 0.5, Target::AllEnemy,
                                            Times(0.45, StatusKind::interval, Hits(2))),
                                arm, arm, arm, GatherMana(Concentration, 6, 3)}});
}

// Its steel aura grants a barrier for each unit it defeats.
Behaviour AvatarOfStrife(const NewIdReplacer& ids) {
  // A round costs 10 + 3 × 4 + 10 = 32 mana and gathers 15. The headbutt is free and fills in when
  // the next skill is too dear.
  const SkillPtr another = Paid(Strike(SkillCalled(ids, "Reave_avatarStrife"), 15, 1.3, {weapon}), 4);
  return InRotation(
      {.defaultSkill = Strike(SkillCalled(ids, "Headbutt_avatarStrife"), 10, 1.8, {weapon}),
       .skills = {Paid(Strike(SkillCalled(ids, "InstantSpike_avatarStrife"), 7, 0.5, {weapon}), 10), another,
                  another, another,
                  Paid(Strike(SkillCalled(ids, "SkySplitter_avatarStrife"), 30, 3, {weapon},
                              Target::FirstTwoEnemy),
                       10),
                  GatherMana(SkillCalled(ids, "GatherWill_avatarStrife"), 15, 1)},
       .initialSkill = ApplyEffect(SkillCalled(ids, "ReleaseSteelAura_avatarStrife"), 0.5, Target::MySelf,
                                   std::make_shared<SteelAuraBattleEffect>(IBattleEffect::List::Attack))});
}
