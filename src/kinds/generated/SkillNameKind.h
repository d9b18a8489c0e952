/*
 * Numbers the skill names from nothing at 0 to placeholder311 at 311 and wraps a handful as ids.
 * The enum is distinct from SkillKind, and the same word can have unrelated values: Guard is 271
 * here while guard is 1 there, and Tackle is 1 while tackle is 2. Moving between the two needs an
 * explicit mapping, never a cast through int. Digits in names can mislead too, as Count3, Count2
 * and Count1 are 257, 258 and 259, so the value rises while the count falls.
 */
#pragma once

// Written by tools/generate-kinds.py from kinds.json: change that and run it again.

#include "kinds/generated/Ids.h"

// clang-format off
enum class SkillNameKind : int {
    /* 0 */ nothing, Tackle, Swing, MucusAttack, Peck, FeatherTackle, Squeeze, Bite, WolfClaw, WolfBite,
    /* 10 */ Charge, LickingHisLips, GiantSwing, BuildUp, Jurrrrr, HeavyBlow, Splash, FlowerShield, CollectFlower, CollectHerb,
    /* 20 */ HornStrike, ArrowSpike, WaterDrool, AquaWhip, Claw, DragonFlameSlash, WoodyBlow, GravityApple, BindWhip, WoodProtection,
    /* 30 */ Burning, Breeze, ForestProtection, ManaWing, Rest, Scratch, CountlessFangs, FireScratch, SludgeAttack, BoilingBomb,
    /* 40 */ HeavySludgeAttack, MachDive, PhantomDive, AcidBreath, GhoulClaw, Ray_SkillName, IntenseRay, MysteriousBody, Purifying, ScissorClaw,
    /* 50 */ BubbleBreath, HuntersFangs, HardTackle, StrongThread, RockFist, RockBlast, CollectStones, CreateBomb, CreateWall, Breaking,
    /* 60 */ Bombbbb, Explosion, NightmareFog, FeatherSword, EccentricDance, WingBlow, ArrowRain, FreezingDualFangs, EndlessNeedles, FerociousClaw,
    /* 70 */ FlameClaw, EatFruit, AlcoholicFruitBlast, AbundantWineSplash, TryToGetTrent, Concentration, QuickTrust, SparkHead, RuthlessSwingDown, MetalScraper,
    /* 80 */ CrimsonHellFlame, FireBreath, Cyclone, FlameFang, DragonClaw, BendingDown, Flying, Flinched, Somersault, WearingAVeil,
    /* 90 */ Extinguished, SilverScaleStorm, BladeStrike, HolyCharger, SacredJudgment, HindLegKick, HydroBlast, StrongAcidSolution, DeathBite, PowerFist,
    /* 100 */ SandBlastRoar, PressureSqueeze, RestInTheOasis, HallucinatoryPoisonFog, DeadlyPoisonFang, ParalyticPoisonScales, Deterioration, GoldRush, EarthCharger, HoneyProduction,
    /* 110 */ FlameCharger, SilverArrow, PoisonBite, MakeMoney, DarknessBarrier, AbyssFlame, Decapitation, RockHandCrash, WaterBullet, LargeAmputation,
    /* 120 */ DrinkTea, AboutLevelUp, AboutRank, AboutSummon, AboutSkill, Blow, HeavySlash, BerserkRush, StyleCronus, DimensionBlade,
    /* 130 */ StyleTitan, GaiaBreak, PeckRush, Stab, MagicMissile, Slash, WarriorAssault, DarknessSlash, FireBall, WaterBall,
    /* 140 */ WindBall, Supernova, DoNothing, Moaning, MagicalRunaways, WrathOfTheEarth, MagicalConvergence, ScratchAttack, EliteSwing, GriefWords,
    /* 150 */ HeavySwing, ProudCrash, SilentCutter, LoudnessRoar, DamageReset, OblivionFog, MemoryCrash, Rebuild, TentacleRush, TentacleAttack,
    /* 160 */ WaterBlade, FireFist, Earthquake, FlyingSword, MomentStrike, SaintFist, HydroPressure, CondemnationFlame, GiantKilling, CorruptionTemptation,
    /* 170 */ UnicornThrust, BloodFang, ChaosFlame, SaintFeatherRain, CrashBeat, HighSpeedBite, FrenzyClaw, DarkBall, BoneSpike, MiasmaWall,
    /* 180 */ BreakMiasmaWall, DarkClaws, DarkBreath, MiasmaBullet, Doom, MiasmaOfDeath, HardBlow, MagmaWave, Smash, DanceOfFlame,
    /* 190 */ CravingFang, MachTackle, AshClaw, HeatBite, DarknessHellFlame, DrinkDragonsLiquor, HeatScales, BreakHeatScales, BurningBody, StoneThrowing,
    /* 200 */ HeartbeatOfFire, WindSlash, SpearOfGlory, Phantasmagoric, TripleThrust, LightningThrust, ContinuousSlash, SammonArms, SwiftThrust, FerociousRoar,
    /* 210 */ IrregularThrusts, GigantLance, RoughCleave, NoWordsReachHim, ShardTornado, BarrierDeployment, BarrierExtinguished, Beam, MakeAPose, GGCannon,
    /* 220 */ CalorieBomb, SweetEmbrace, MeltCrush, MuscleSlash, GravityDrop, FrozenBreath, ScrapThrow, AllGone, MealTime, ChompChomp,
    /* 230 */ Yummy, BeingEaten, Bound, Drunk, Confused, Paralyzed, Absorb_magical_attack, QuickSlash, SacredBlade, AbsoluteZero,
    /* 240 */ DimensionSlash, WindClaw, GigantPress, CometTackle, stone_bullet, IceArrow, Blizzard, IceChaseArrow, LightningBlade, ShiningArrow,
    /* 250 */ SharpSpike, ShadowBlow, DarknessDrive, ElectricImpact, Punch, ContinuousThrust, NoComment, Count3, Count2, Count1,
    /* 260 */ Spark, ThornWhip, Whirlwind, Wind, FeatherStorm, StormOfDeath, LetsTackle, ComeOn, Love, ManaCharge,
    /* 270 */ Summon, Guard, ParalyzePowder, MagicBarrier, WindArmor, placeholder275, placeholder276, placeholder277, placeholder278, placeholder279,
    /* 280 */ placeholder280, placeholder281, placeholder282, placeholder283, placeholder284, placeholder285, placeholder286, placeholder287, placeholder288, placeholder289,
    /* 290 */ placeholder290, placeholder291, placeholder292, placeholder293, placeholder294, placeholder295, placeholder296, placeholder297, placeholder298, placeholder299,
    /* 300 */ placeholder300, placeholder301, placeholder302, placeholder303, placeholder304, placeholder305, placeholder306, placeholder307, placeholder308, placeholder309,
    /* 310 */ placeholder310, placeholder311,
};

namespace DomainSkillName {
// Besides nothing, the constants cover one unbroken run of the enum, Bound to
// Absorb_magical_attack, 232 to 236. An entry inserted before Bound shifts all five together, and
// the constants follow because they refer to enumerators rather than to literal numbers; a
// hard-coded 232 would not. DomainSkill also declares a nothing, of a different id type, so code
// that pulls in both namespaces with using-directives must qualify that name or the lookup is
// ambiguous.
inline constexpr SkillNameId
    nothing{SkillNameKind::nothing}, Bound{SkillNameKind::Bound}, Drunk{SkillNameKind::Drunk},
    Confused{SkillNameKind::Confused}, Paralyzed{SkillNameKind::Paralyzed},
    Absorb_magical_attack{SkillNameKind::Absorb_magical_attack};
}  // namespace DomainSkillName
// clang-format on
