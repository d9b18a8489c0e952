/*
 * Supplies the early bosses, the guardian that fights like one of them, and the walls, bombs and
 * veil that some of them summon. Each function prepares its skills and returns a behaviour that
 * picks one per turn, by rotation, by weighted draw or by a script. Scripts look first at one-time
 * openings and at the elements that hit the boss, and only then choose an attack, so a reaction
 * takes the place of that turn's attack. The player's resources, routines and companions can swap
 * an attack for a weaker or different one.
 */
#include "game/battle/BattleEffects.h"
#include "game/battle/bosses/Bosses.h"
#include "game/battle/bosses/BossSkills.h"
#include "game/Main.h"
#include "game/routines/Routine.h"
#include "game/routines/Routines.h"
#include "kinds/generated/AllyKind.h"
#include "kinds/generated/AttributeKind.h"
#include "kinds/generated/EnemyKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/RoutineKind.h"
#include "kinds/generated/StatusKind.h"

namespace {

using enum SkillNameKind;
using Says = DungeonSentenceKind;
using AttributeKind::earth, AttributeKind::fire, AttributeKind::light, AttributeKind::water,
    AttributeKind::weapon, AttributeKind::wind;
using CastedSkillKind::magical, CastedSkillKind::physical;

// Gathers 1 mana per turn; Giant Swing costs 3 and defeats nearly anybody.
Behaviour SwingsOnce(SkillPtr warmUp) {
  // Two steps on successive turns: the blow and then a line, which gives the party a turn without
  // an attack. The cost of 3 lies on the whole sequence, so from no mana at all it takes three
  // charges.
  const SkillPtr swing =
      OneByOne({Strike(GiantSwing, 10000, 4, {weapon}), SayAside(LickingHisLips, 3, Says::Jurrrrr)});
  return InRotation({.defaultSkill = GatherMana(Charge, 1, 2),
                     .skills = {Paid(swing, 3)},
                     .initialSkill = std::move(warmUp)});
}

// Doubles attack for five casts. From no mana, three charges and the swing make four casts, so the
// Orc's first swing still profits.
BossSkill WarmUp(double interval) {
  return ApplyEffect(BuildUp, interval, Target::MySelf, Times(2, StatusKind::attack, Casts(5)));
}

}  // namespace

// The warm-up of 7 equals the guardian's two steps of 3.5 each.
Behaviour Orc() { return SwingsOnce(WarmUp(7)); }

// Fights like the Orc, but its opening is a sequence of warm-up, barrier and a line. The whole
// sequence is passed as the initial skill, so it isn't repeated.
Behaviour FirstGuardian() {
  const auto darkness = Put<DarknessBarrier_BattleEffect>(Hits(100), 0.25f, 0.025f);
  return SwingsOnce(OneByOne({WarmUp(3.5), ApplyEffect(DarknessBarrier, 3.5, Target::MySelf, darkness),
                              Say(DarknessBarrier, 1, Says::DarknessBarrier_sen)}));
}

// Never attacks: one of two common lines, or one of eight hints.
Behaviour Mimic() {
  // The first number is a weight. The total is 8 + 8 + 8 × 1 = 24, so each common line has a
  // chance of 8 in 24, and so have the hints together; a single hint has 1 in 24.
  std::vector<RandomSkillCombination::SkillWeightPair> words{{8, Say(NoComment, 3.23, Says::Mimic_default)},
                                                             {8, Say(NoComment, 4.1, Says::Mimic_preferred)}};
  for (const Says hint : {Says::Mimic_hint1, Says::Mimic_hint2, Says::Mimic_hint3, Says::Mimic_hint4,
                          Says::Mimic_hint5, Says::Mimic_hint6, Says::Mimic_hint7, Says::Mimic_hint8}) {
    words.push_back({1, Say(NoComment, 3.1, hint)});
  }
  // Needs no script, as nothing in the battle affects the choice: the unit passed in is ignored,
  // and every call makes a new combination from the same list.
  return [words](EnemyBattleUnit&) { return std::make_unique<RandomSkillCombination>(words); };
}

// Starts with an effect that halves the damage it takes, and drops it once hit by fire. At full mana the
// strong attack; 10 % to bind instead.
Behaviour Treant() {
  const SkillPtr branch = Strike(WoodyBlow, 5, 2), apple = Strike(GravityApple, 22, 5.4),
                 whip = ApplyEffect(BindWhip, 3.5, Target::RandomOneEnemy, Put<Bind_BattleEffect>(Casts(2))),
                 bark = ApplyEffect(WoodProtection, 5, Target::MySelf, Shield(0.5, 100)),
                 shakes = Saying(Says::Trent_Burned_sentence, ShakeOff(Burning, 5, {fire}));
  // The bark has to be put on before the fire check, which asks for an effect that can be shaken
  // off. Without `HasEffects` the treant could go on shaking with nothing left to drop.
  return Script([=, hasBark = false](const Boss& treant) mutable {
    if (Once(hasBark)) return bark;
    if (treant.WasHitBy(fire) && treant.HasEffects()) return shakes;
    // The mana is looked at before the 10 % draw, so a turn that binds passes over whichever blow
    // was chosen here.
    const SkillPtr& blow = treant.SpendsAllItsMana() ? apple : branch;
    return treant.Chance(0.1f) ? whip : blow;
  });
}

// Absorbs magic. While the player has 10 muddy mucus it washes that away instead of attacking.
Behaviour PurificationSlime(bool washes) {
  // `wash` takes exactly 10 mucus, the amount the script asks for, so the stock can't fall below
  // zero: 25 becomes 15, then 5, and the attacks begin again.
  const SkillPtr tackle = Strike(Tackle, 5, 2), ray = Spell(Ray_SkillName, 8, 3.8, {light}),
                 brightRay = Spell(IntenseRay, 50, 4.4, {light}),
                 body = ApplyEffect(MysteriousBody, 5, Target::MySelf,
                                    Put<AbsorbMagicalAttack_BattleEffect>(Hits(100))),
                 wash = Saying(Says::Purifying_sentence, Give(Purifying, ResourceKind::muddy_mucus, -10, 5));
  return Script([=, hasChanged = false](const Boss& slime) mutable {
    if (Once(hasChanged)) return body;
    // Comes before the mana check, so a washing turn doesn't touch on mana at all. With `washes`
    // false the slime ignores the player's mucus.
    if (washes && slime.HeroHas(ResourceKind::muddy_mucus) >= 10) return wash;
    if (!slime.SpendsHalfItsMana()) return tackle;
    // Below 30 % HP the same mana buys a ray of power 50 instead of 8.
    return slime.IsBelow(0.3) ? brightRay : ray;
  });
}

// After four turns alone it clears the fallen and summons: three walls, or four bombs at 40 % HP or less.
Behaviour RockGolem() {
  // Walls and bombs are called through functions so that every one of them gets its own call. The
  // fourth bomb is placed one further back than the others.
  const auto wall = [] { return Call(EnemyKind::stoneWall); };
  const auto bomb = [](int placesBehind) { return Call(EnemyKind::stoneBomb, placesBehind); };
  const SkillPtr fist = Strike(RockFist, 7, 3, {earth}), blast = Spell(RockBlast, 16, 3, {earth}),
                 picksUp = ClearField(CollectStones, 3),
                 walls =
                     Saying(Says::CreateWall_sentence, Together(CreateWall, 3.14, {wall(), wall(), wall()})),
                 bombs = Saying(Says::CreateBomb_sentence,
                                Together(CreateBomb, 3.14, {bomb(0), bomb(0), bomb(0), bomb(1)}));
  // Starting at 10 lets the golem summon on its first turn alone. The count is raised only when
  // `IsAlone` is true, so turns with company don't add to it.
  return Script([=, turnsAlone = 10](const Boss& golem) mutable {
    if (golem.IsAlone() && ++turnsAlone >= 4) {
      // The fallen still count in `Allys()`. They are cleared in a turn of their own, and as
      // `turnsAlone` isn't reset here, the summons follows on the next turn alone. From 0: three
      // attacks, clearing at 4, summons at 5.
      if (golem.unit.Allys().size() > 1) return picksUp;
      turnsAlone = 0;
      return golem.IsAbove(0.4) ? walls : bombs;
    }
    return golem.SpendsHalfItsMana() ? blast : fist;
  });
}

// Does nothing but stand in the way, with an empty name and no interval, until wind hits it.
Behaviour StoneWall() {
  const SkillPtr stands = Say({}, 0), breaks = Die(Breaking, 2, Says::StoneWallBroke_sentence);
  return Script([=](const Boss& wall) { return wall.WasHitBy(wind) ? breaks : stands; });
}

// Counts down and explodes. Breaks if hit by wind before.
Behaviour StoneBomb() {
  // The bomb's own death is part of the explosion, so it goes off once.
  const SkillPtr explosion =
      Together(Explosion, 2, {Kill(Target::MySelf), Spell({}, 100000, 0, {fire})}, magical, {fire});
  // Three turns of counting leave the party that long to use wind; the fourth is the explosion.
  // The condition skill takes the place of whatever number is due.
  return InRotation({.defaultSkill = Strike(Bombbbb, 7, 10),
                     .skills = {Say(Count3, 1), Say(Count2, 1), Say(Count1, 1), explosion},
                     .conditionSkills = {{[](const BattleUnit& bomb) { return bomb.WasHitBy(wind); },
                                          Die(Breaking, 2, Says::StoneBombBroke_sentence)}}});
}

// Makes the party drunk; levels of the routine `eatWine` resist. Fire doubles its attack.
Behaviour ElderTreant(double hpOfItsFruit) {
  // `casts` is how long the drunkenness lasts: 3 for the fruit, which reaches the first enemy, and
  // 2 for the wine, which reaches all.
  const auto drunk = [](int casts) { return Put<Drunk_BattleEffect>(Casts(casts)); };
  const auto youngTreant = [] { return Call(EnemyKind::treantB); };
  // The resisted fruit still strikes with power 10 and only loses the drunkenness, while the
  // resisted wine is just a line.
  const SkillPtr eats = Heal(EatFruit, hpOfItsFruit, 4.5), branch = Strike(WoodyBlow, 10, 2.8),
                 fruit = Together(AlcoholicFruitBlast, 3.2,
                                  {Strike(AlcoholicFruitBlast, 10, 0),
                                   ApplyEffect(AlcoholicFruitBlast, 4, Target::FirstEnemy, drunk(3))},
                                  physical),
                 uneatenFruit = Saying(Says::AlcoholicFaild_sen, Strike(AlcoholicFruitBlast, 10, 3.2)),
                 wine = ApplyEffect(AbundantWineSplash, 4, Target::AllEnemy, drunk(2)),
                 spiltWine = Say(AbundantWineSplash, 4, Says::AbundantFailed_sen),
                 burns =
                     ApplyEffect(Burning, 5, Target::MySelf, Times(2, StatusKind::attack, Casts(10)), {fire}),
                 callsFriend = Say(TryToGetTrent, 7, Says::GetTrentFailed_sen),
                 callsYoung = Together(
                     Summon, 5, {ClearField(), youngTreant(), youngTreant(), youngTreant(), youngTreant()});
  // Fire is checked first, then the fruit at 20 % below half HP. The weights share out what
  // remains, so below half HP wine comes in 0.8 × 20 = 16 % of the turns without burning.
  return Script([=, hasCalledFriend = false](const Boss& treant) mutable {
    const auto heroIsUsedToWine = [&] {
      // The routine may be null, which counts as level 0. The chance to resist is level / (level +
      // 10): 50 % at level 10, 80 % at 40. The formula never reaches 1, so level 100 is made
      // certain separately.
      const Routine* const drinking = (*treant.unit.main.routines)[RoutineKind::eatWine];
      const double level = drinking ? static_cast<double>(drinking->Level()) : 0;
      return level >= 100 || level / (level + 10) > treant.Draw();
    };
    // `!HasEffects` keeps the doubled attack from being renewed while it lasts. The younger treant
    // asks the opposite, since fire takes something from it.
    if (treant.WasHitBy(fire) && !treant.HasEffects()) return burns;
    if (treant.IsBelow(0.5) && treant.Chance(0.2f)) return eats;
    switch (treant.Pick({20, 20, 30, 30})) {
      case 0:
        // The friend is called once, and only if `treant` is in the party; `Once` stands second so
        // that the flag isn't spent otherwise. All other times the field is cleared and four young
        // ones come.
        return treant.Faces(AllyKind::treant) && Once(hasCalledFriend) ? callsFriend : callsYoung;
      case 1:
        return heroIsUsedToWine() ? spiltWine : wine;
      case 2:
        return heroIsUsedToWine() ? uneatenFruit : fruit;
      default:
        return branch;
    }
  });
}

// The flight takes three turns and ends in a deadly hit, or in none if wind has hit her meanwhile. Each
// spirit water weakens one fire attack. Below half HP she summons a veil.
Behaviour ScarletDragon() {
  // Puts the attack and the loss of one spirit water into a single skill, so the water is used up
  // exactly when the weak version is cast. Breath falls from 0.5 to 0.1 and fang from power 20 to
  // 8.
  const auto weakened = [](SkillNameId name, double interval, CastedSkillId kind, SkillPtr attack) {
    return Saying(
        Says::ScarletDragonsAttackWeakened_sen,
        Together(name, interval, {std::move(attack), Give(name, ResourceKind::spiritWater, -1, interval)},
                 kind, {fire}));
  };
  const auto breath = [](double share) {
    return Wither(FireBreath, share, 5, magical, Target::AllEnemy, {fire});
  };
  const auto fang = [](double power) {
    return Strike(FlameFang, power, 3.5, {fire}, {Target::RandomEnemy, 2});
  };
  const SkillPtr fullBreath = breath(0.5), weakBreath = weakened(FireBreath, 5, magical, breath(0.1)),
                 fullFang = fang(20), weakFang = weakened(FlameFang, 3.5, physical, fang(8)),
                 claw = Strike(DragonClaw, 10, 3),
                 bends = std::make_shared<ResetAttribute_Skill>(SkillNameId(BendingDown), 1),
                 flies = Say(Flying, 5, Says::ScarletDragonFlying_sen),
                 blinks = Say(Flinched, 3.5, Says::ScarletDragonFlinched_sen),
                 comesDown = Strike(Somersault, 100000, 3),
                 veil = CallAfresh(WearingAVeil, 5, {EnemyKind::fireVeil});

  enum { Stands, IsBent, IsInTheAir };
  // `flight` moves from `Stands` to `IsBent` to `IsInTheAir` and back, one step a turn. It is
  // checked before everything else, so neither the veil nor a drawn attack can break into a
  // flight.
  return Script([=, flight = Stands](const Boss& dragon) mutable {
    if (flight == IsBent) {
      flight = IsInTheAir;
      return flies;
    }
    if (flight == IsInTheAir) {
      flight = Stands;
      // Only the landing looks at wind. `bends` casts `ResetAttribute_Skill` at the start, so hits
      // from before the flight don't count.
      return dragon.WasHitBy(wind) ? blinks : comesDown;
    }
    // There is no flag, so below half HP a new veil comes whenever the last one is gone and she
    // isn't flying.
    if (dragon.IsBelow(0.5) && dragon.IsAlone()) return veil;
    // Read anew each turn: with 2 spirit waters the next two fire attacks are weak, in any mix of
    // breath and fang. The claw and the flight use none.
    const bool isWeakened = dragon.HeroHas(ResourceKind::spiritWater) >= 1;
    switch (dragon.Pick({20, 20, 30, 30})) {
      case 0:
        flight = IsBent;
        return bends;
      case 1:
        return isWeakened ? weakBreath : fullBreath;
      case 2:
        return isWeakened ? weakFang : fullFang;
      default:
        return claw;
    }
  });
}

// Heals 1e6 every turn until water hits it. Putting it out leaves the dragon alone again, which
// lets her call another.
Behaviour FireVeil() {
  const SkillPtr burns = Heal(Burning, 1e6, 1, {fire}),
                 goesOut = Die(Extinguished, 3, Says::Extinguished_sen, {fire});
  return Script([=](const Boss& veil) { return veil.WasHitBy(water) ? goesOut : burns; });
}
