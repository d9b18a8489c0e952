/*
 * Chooses the next skill for a group of bosses, and for the plates one of them summons, from the
 * state of the battle. Each function builds its skills once, and a script or rotation then hands
 * out those same skills turn after turn. What a script must remember, such as a running countdown
 * or an opening already used, sits in the mutable captures of its lambda. The checks run from top
 * to bottom and the first `return` ends the turn, so a check placed higher delays the ones below
 * it without changing their state.
 */
#include <algorithm>
#include <array>

#include "game/battle/BattleEffects.h"
#include "game/battle/bosses/Bosses.h"
#include "game/battle/bosses/BossSkills.h"
#include "game/Main.h"
#include "kinds/generated/AttributeKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/StatusKind.h"
#include "kinds/generated/UpgradeKind.h"

namespace {

using enum SkillNameKind;
using Says = DungeonSentenceKind;
using AttributeKind::dark, AttributeKind::earth, AttributeKind::fire, AttributeKind::ice,
    AttributeKind::light, AttributeKind::thunder, AttributeKind::water, AttributeKind::weapon,
    AttributeKind::wind;
using CastedSkillKind::magical, CastedSkillKind::physical;

using Three = std::array<SkillPtr, 3>;

}  // namespace

// Summons scales when alone at full HP, and once more below 60 %. Its poison fog confuses the party: levels
// of `drinkHolyWater` resist. Each holy water weakens one fang.
Behaviour KingCobra() {
  // A function rather than one shared skill, so that each of the three scales in `scales` gets a
  // call of its own.
  const auto scale = [] { return Call(EnemyKind::paralyticPoisonScale); };
  // `fog` and `fang` each have a milder twin. `thinFog` only speaks, and `weakFang` withers one
  // random enemy by 0.34 instead of all by 1, taking one holy water in the same skill. `scales`
  // clears the field before it calls, and costs the cobra 0.075 of its own HP.
  const SkillPtr bite = Strike(Bite, 12, 2.1), squeeze = Strike(PressureSqueeze, 20, 2.9),
                 rests = Heal(RestInTheOasis, 1.5e9, 3.5),
                 fog = ApplyEffect(HallucinatoryPoisonFog, 1.5, Target::AllEnemy,
                                   Put<Confused_BattleEffect>(Casts(5))),
                 thinFog = Say(HallucinatoryPoisonFog, 1.5, Says::KingcobraPoisonFogFailed_sen),
                 fang = Wither(DeadlyPoisonFang, 1, 2.5, physical, Target::AllEnemy, {dark}),
                 weakFang = Saying(
                     Says::KingCobrasAttackWeakened_sen,
                     Together(DeadlyPoisonFang, 2.5,
                              {Wither(DeadlyPoisonFang, 0.34, 2.5, physical, Target::RandomOneEnemy, {dark}),
                               Give(DeadlyPoisonFang, ResourceKind::holyWater, -1, 5)},
                              physical, {dark})),
                 scales = Saying(Says::KingcobraScale_sen,
                                 Together(ParalyticPoisonScales, 1.9,
                                          {ClearField(), scale(), scale(), scale(),
                                           Wither(Deterioration, 0.075, 0, physical, Target::MySelf)}));
  // The first check has no flag. It stops by itself because `scales` withers the cobra, which is
  // then no longer at full HP.
  return Script([=, hasCalledAgain = false, hasBreathed = false](const Boss& cobra) mutable {
    if (!cobra.IsBelow(1) && cobra.IsAlone()) return scales;
    // `Once` stands last so that its flag is used up only on a turn when the other conditions
    // hold. Asked first, it would be spent early and the second summons lost.
    if (cobra.IsBelow(0.6) && cobra.IsAlone() && Once(hasCalledAgain)) return scales;
    // This first fog is cast without asking for `drinkHolyWater`; only the fog of case 0 can be
    // resisted.
    if (cobra.IsBelow(0.8) && Once(hasBreathed)) return fog;

    // The weights add up to 100 in both lists. The healthy list has four entries, so its index
    // ends at 3 and the rest in the oasis comes only below 60 %. Fang rises there from 10 to 30,
    // while squeeze falls from 40 to 20.
    const bool isBadlyHurt = cobra.IsBelow(0.6);
    switch (isBadlyHurt ? cobra.Pick({10, 30, 20, 20, 20}) : cobra.Pick({10, 10, 40, 40})) {
      case 0: {
        const int drunk = cobra.unit.main.SR.clearNum_upgrade[UpgradeKind::drinkHolyWater];
        return cobra.HeroResists(drunk, 100) ? thinFog : fog;
      }
      // The stock is checked here because `weakFang` itself takes the water: with 2 in stock the
      // next two fangs are weak and the third is full.
      case 1:
        return cobra.HeroHas(ResourceKind::holyWater) >= 1 ? weakFang : fang;
      case 2:
        return squeeze;
      case 3:
        // Below 60 % and alone, this case brings scales again, without the flag used above.
        return isBadlyHurt && cobra.IsAlone() ? scales : bite;
      default:
        return rests;
    }
  });
}

// Starts with a storm of three turns, which also refills its mana; again whenever the next skill can't be
// paid.
Behaviour Griffon() {
  // Both walls do the same and differ only in name: magic defence is doubled for five casts, for
  // 10 mana.
  const auto doubles = [](SkillNameId name) {
    return Paid(ApplyEffect(name, 3, Target::MySelf, Times(2, StatusKind::m_defense, Casts(5))), 10);
  };
  // The parts run on successive turns: a line, then 100 mana, then the blow. The storm itself
  // isn't `Paid`, so it can be cast with no mana left.
  const SkillPtr storm = OneByOne({SayAside(Wind, 2, Says::griffon_talk), GatherMana(Concentration, 100, 2.5),
                                   Spell(StormOfDeath, 200, 2, {wind}, {Target::RandomEnemy, 1})}),
                 claw = Paid(Strike(WindClaw, 11, 1.5, {wind}), 5),
                 feathers = Paid(Spell(FeatherStorm, 3, 0.5, {wind}, {Target::RandomEnemy, 1}), 2);
  // The storm is both the opening and the fallback. A full round of the rotation costs 2 × (10 + 2
  // × 5 + 7 × 2) = 68 mana.
  SkillPlan plan{.defaultSkill = storm, .initialSkill = storm};
  for (const SkillNameId wall : {MagicBarrier, WindArmor}) {
    // The order of insertion is the order of casting: a wall, two claws, seven feathers, then the
    // same with the other wall.
    plan.skills.push_back(doubles(wall));
    plan.skills.insert(plan.skills.end(), 2, claw);
    plan.skills.insert(plan.skills.end(), 7, feathers);
  }
  return InRotation(std::move(plan));
}

// Fog and crash leave oblivion among the player's resources. Books of wisdom resist: surely with 10.
Behaviour MemoryEater() {
  // The weak versions keep the name and the interval but drop the gifts: fog falls from power 5 to
  // 1 and crash from 70 to 35, and neither leaves oblivion. The full fog also gives 10 ink.
  const SkillPtr cut = Spell(SilentCutter, 11, 1.2, {dark}), roar = Spell(LoudnessRoar, 18, 2.1, {dark}),
                 forgets = Heal(DamageReset, 1.5e13, 2),
                 fog = Saying(Says::Oblivion_sen,
                              Together(OblivionFog, 1.7,
                                       {Spell(OblivionFog, 5, 1.7, {dark}, Target::AllEnemy),
                                        Give(OblivionFog, ResourceKind::oblivion, 1, 1.7),
                                        Give(OblivionFog, ResourceKind::ink, 10, 1.7)},
                                       magical, {dark})),
                 weakFog =
                     Saying(Says::RepelledOblivion_sen, Spell(OblivionFog, 1, 1.7, {dark}, Target::AllEnemy)),
                 crash = Saying(Says::AlotofOblivion_sen,
                                Together(MemoryCrash, 2.3,
                                         {Spell(MemoryCrash, 70, 2.3, {dark}),
                                          Give(MemoryCrash, ResourceKind::oblivion, 10, 3)},
                                         magical, {dark})),
                 weakCrash = Saying(Says::RepelledOblivion_sen, Spell(MemoryCrash, 35, 2.3, {dark}));
  return Script([=](const Boss& eater) {
    // A function, so that resistance is tested only on a turn that casts fog or crash, and anew
    // each time.
    const auto heroRemembers = [&] {
      return eater.HeroResists(eater.HeroHas(ResourceKind::bookOfWisdom), 10);
    };
    // These names are positions in the weight lists below, so both must keep the same order. Above
    // 70 % HP the list has three entries, which rules out crash and forgetting; below it fog rises
    // from 10 to 40.
    enum { Cut, Roar, Fog, Crash, Forget };
    switch (eater.IsBelow(0.7) ? eater.Pick({10, 10, 40, 20, 20}) : eater.Pick({50, 40, 10})) {
      case Cut:
        return cut;
      case Roar:
        return roar;
      case Fog:
        return heroRemembers() ? weakFog : fog;
      case Crash:
        return heroRemembers() ? weakCrash : crash;
      default:
        return forgets;
    }
  });
}

// Once below half HP: paralyses the party, counts down from 3 and defeats everybody. Blessings of the goddess
// resist both, surely with 10. Light removes its damage reduction.
Behaviour CorruptedGreatBird() {
  const auto count = [](SkillNameId name, Says number) { return SkillPtr(SayAside(name, 1, number)); };
  // Stored from one upwards, because the script reads them with `--left`: 3 gives index 2, which
  // is Count3, and 1 gives index 0, which is Count1.
  const Three numbers{count(Count1, Says::DoomCount1_sentence), count(Count2, Says::DoomCount2_sentence),
                      count(Count3, Says::DoomCount3_sentence)};
  const Three attacks{Spell(DarkClaws, 11, 1.2, {dark}), Spell(DarkBreath, 18, 2.1, {dark}),
                      Spell(MiasmaBullet, 50, 1, {dark})};
  // `doom` and `end` each have a repelled form. `noDoom` costs the player nothing, while `noEnd`
  // takes one blessing.
  const SkillPtr badAir = ApplyEffect(MiasmaWall, 1.8, Target::MySelf, Shield(0.7, 100)),
                 freshAir = Saying(Says::BreakMiasmaWall_sentence, ShakeOff(BreakMiasmaWall, 2.5, {light})),
                 doom = ApplyEffect(Doom, 2, Target::AllEnemy, Put<Paralyzed_BattleEffect>(Casts(1)), {dark}),
                 noDoom = Say(Doom, 2, Says::RepelledDoom_sentence),
                 end = Wither(MiasmaOfDeath, 1, 3, magical, Target::AllEnemy, {dark}),
                 noEnd = Together(MiasmaOfDeath, 3,
                                  {Say(MiasmaOfDeath, 3, Says::MiasmaOfDeath_sentence),
                                   Give(MiasmaOfDeath, ResourceKind::goddessBlessing, -1, 3)},
                                  magical, {dark});
  // `left` is -1 with no countdown running, 3 to 1 while numbers remain and 0 when the end is due.
  // The turn that announces doom sets 3, the next three turns count, and the fourth brings the
  // end.
  return Script(
      [=, hasWall = false, hasAnnounced = false, isRepelled = false, left = -1](const Boss& bird) mutable {
        const auto heroIsBlessed = [&] {
          return bird.HeroResists(bird.HeroHas(ResourceKind::goddessBlessing), 10);
        };
        if (Once(hasWall)) return badAir;
        // Stands above the countdown, so a turn spent on this leaves `left` as it was and puts the
        // end off by one turn. `HasEffects` keeps it from coming when there is nothing to shake
        // off.
        if (bird.WasHitBy(light) && bird.HasEffects()) return freshAir;
        if (left > 0) return numbers[--left];
        // Resets `left` first, or the end would come again every turn. If doom was repelled the
        // end is too, without a second test; otherwise blessings get another chance here.
        if (left == 0) {
          left = -1;
          return isRepelled || heroIsBlessed() ? noEnd : end;
        }
        // `Once` comes after the HP check, so the single countdown isn't used up while the bird is
        // still above half. The result of the test is kept in `isRepelled` for the end.
        if (bird.IsBelow(0.5) && Once(hasAnnounced)) {
          left = 3;
          isRepelled = heroIsBlessed();
          return isRepelled ? noDoom : doom;
        }
        // The weights follow the order of `attacks`. Below half HP the strongest, with power 50,
        // rises from 10 to 40.
        return attacks[bird.IsBelow(0.5) ? bird.Pick({30, 30, 40}) : bird.Pick({50, 40, 10})];
      });
}

// Like the great bird, with 80 % damage after the countdown. Each dragon's liquor of the player costs it a
// turn. Water removes its damage reduction.
Behaviour FireDrake() {
  // In the same order as the great bird's numbers, since `--left` reads them from the back.
  const Three numbers{Say(Count1, 1), Say(Count2, 1), Say(Count3, 1)};
  const Three attacks{Strike(AshClaw, 11, 1.2, {fire}),
                      Wither(FireBreath, 0.3, 2.4, magical, Target::AllEnemy, {fire}),
                      Strike(HeatBite, 50, 1, {fire})};
  // `drinks` takes the liquor away as it is cast, so the check in the script fails once the stock
  // is empty.
  const SkillPtr hotScales = ApplyEffect(HeatScales, 1.8, Target::MySelf, Shield(0.7, 100)),
                 coolScales = Saying(Says::BreakHeatScales_sentence, ShakeOff(BreakHeatScales, 2.5, {water})),
                 drinks = Saying(Says::DrinkDragonsLiquor_sentence,
                                 Give(DrinkDragonsLiquor, ResourceKind::dragonsLiquor, -1, 2)),
                 burns = ApplyEffect(BurningBody, 1, Target::MySelf, Shield(0.5, 3)),
                 end = Wither(DarknessHellFlame, 0.8, 2.5, magical, Target::AllEnemy, {dark});
  // Both water and liquor are checked before `left`, so they hold up a running countdown as well
  // as an attack. With 2 liquors in stock at Count2, two turns go to drinking before Count1
  // follows.
  return Script([=, hasScales = false, hasAnnounced = false, left = -1](const Boss& drake) mutable {
    if (Once(hasScales)) return hotScales;
    if (drake.WasHitBy(water) && drake.HasEffects()) return coolScales;
    if (drake.HeroHas(ResourceKind::dragonsLiquor) >= 1) return drinks;
    if (left > 0) return numbers[--left];
    if (left == 0) {
      left = -1;
      return end;
    }
    // The announcement puts up another shield where the great bird paralyses, and no resource is
    // asked for: this end can be delayed but not repelled.
    if (drake.IsBelow(0.5) && Once(hasAnnounced)) {
      left = 3;
      return burns;
    }
    return attacks[drake.IsBelow(0.5) ? drake.Pick({30, 30, 40}) : drake.Pick({50, 40, 10})];
  });
}

// Immune to magic until all six elements have hit him.
Behaviour GeniusGolem() {
  // Serves twice: as the attributes of the barrier skill and as the list of elements that must
  // have hit before it falls.
  const AttributeList all{fire, water, wind, earth, thunder, ice};
  // The factor 0 takes away all damage of magical skills, for up to 999 hits. Physical skills
  // aren't covered.
  const auto wall = Put<DamageTakenByKind_BattleEffect>(Hits(999), CastedSkillId(magical), 0.);
  const SkillPtr barrier = ApplyEffect(BarrierDeployment, 0.5, Target::MySelf, wall, all),
                 barrierFalls = ShakeOff(BarrierExtinguished, 5),
                 cannon = Paid(OneByOne({Say(MakeAPose, 3.5, Says::A13Dungeon3_beforeMana),
                                         Spell(GGCannon, 55, 5, {earth, fire}),
                                         Say(MakeAPose, 3.5, Says::A13Dungeon3_afterMana)}),
                               5),
                 beam = OneByOne(
                     {Spell(Beam, 30, 3.5, {fire}), Say(MakeAPose, 2.5, Says::A13Dungeon3_beforeDefault)});
  // `last` starts as null and is dereferenced below. The barrier has to come first, because it
  // gives `last` its first value.
  return Script([=, isProtected = false, last = SkillPtr()](const Boss& golem) mutable {
    const auto hasHit = [&](AttributeId element) { return golem.WasHitBy(element); };
    if (Once(isProtected)) return last = barrier;
    // Asked before the sequence goes on, so the barrier can fall between two steps of the cannon
    // or the beam.
    if (golem.HasEffects() && std::ranges::all_of(all, hasHit)) return last = barrierFalls;
    // Cannon and beam are sequences. `NextSkill` of the skill cast last gives the following step,
    // and null at the end, when a new choice is made. Each return therefore has to store its skill
    // in `last`.
    if (const SkillPtr next = last->NextSkill()) return last = next;
    return last = cannon->CanCast(golem.unit) ? cannon : beam;
  });
}

// Every sixth turn he summons four plates, which strengthen and heal him if they aren't defeated in time.
Behaviour JunkOrc() {
  // Clears the field before the four plates come. Each is called with place 1, behind the orc,
  // which leaves him the first of his side, the unit that `Plate` feeds.
  const auto meal = [](double interval) {
    const auto plate = [](EnemyKind kind) { return Call(kind, 1); };
    return Together(
        MealTime, interval,
        {ClearField(), plate(EnemyKind::A14_boss_token_earth), plate(EnemyKind::A14_boss_token_wind),
         plate(EnemyKind::A14_boss_token_water), plate(EnemyKind::A14_boss_token_fire)});
  };
  // `eats` and `cries` are only lines; the gift and the heal come from the plates themselves. A
  // throw costs 3 mana and a charge gives 1, so three charges pay for one throw.
  const SkillPtr firstMeal = meal(0.1), nextMeal = meal(1),
                 eats = Say(ChompChomp, 2.5, Says::A14_Dungeon3_AbsorbedMeal),
                 cries = Say(AllGone, 5, Says::A14_Dungeon3_CryingSadly),
                 scrap = Paid(Strike(ScrapThrow, 1e15, 4, {weapon}), 3), charge = GatherMana(Charge, 1, 2);
  // The opening doesn't depend on the count, since `hasBegun` is checked first. After that the
  // remainder decides: 4 comments on the meal, 0 serves the next one, and 1, 2, 3 and 5 throw or
  // charge.
  return Script([=, hasBegun = false](const Boss& orc) mutable {
    const int turn = orc.unit.SkillCastedCount % 6;
    if (Once(hasBegun)) return firstMeal;
    if (turn == 4) return orc.IsAlone() ? cries : eats;
    if (turn == 0) return nextMeal;
    return scrap->CanCast(orc.unit) ? scrap : charge;
  });
}

// After four turns it gives its effect and a heal to the first unit of its side, and dies.
Behaviour Plate(BattleEffectPtr gift) {
  // The plate's own death is part of the same skill as the gift and the heal, so it feeds its side
  // once.
  const SkillPtr praises = Say(Yummy, 0.5),
                 isEaten = Together(BeingEaten, 1.5,
                                    {ApplyEffect({}, 1, Target::FirstAlly, std::move(gift)),
                                     Heal({}, 3e19, 0, {}, Target::FirstAlly), Kill(Target::MySelf)});
  // Counts 0 to 3 praise the food and count 4 is the meal, so the player has four turns to defeat
  // the plate.
  return Script([=](const Boss& plate) { return plate.unit.SkillCastedCount == 4 ? isEaten : praises; });
}
