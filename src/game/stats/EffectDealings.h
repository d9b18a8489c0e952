/*
 * Describes a reward as a fixed change to one stat, which can be handed to any effect destination.
 * The constructors all end in the first one, so a single number and a member of a family are both
 * stored as one EffectKind. The fields are const, so a shared dealing can be applied many times
 * with different factors.
 */
#pragma once

#include "game/dealings/Dealing.h"
#include "kinds/EffectKind.h"

// Rewards that change a stat, permanently or until the end of this life.

struct LevelEffect_Dealing : Normal_Dealing {
  LevelEffect_Dealing(const EffectKind& kind, StatsType stats, double amount, bool isPermanent)
      : effectKind(kind), statsKind(stats), value(amount), permanent(isPermanent) {}
  LevelEffect_Dealing(SingleEffectId kind, StatsType stats, double amount, bool isPermanent)
      : LevelEffect_Dealing(EffectKind::Single(kind), stats, amount, isPermanent) {}
  LevelEffect_Dealing(MultipleEffectId kind, int index, StatsType stats, double amount, bool isPermanent)
      : LevelEffect_Dealing(EffectKind::Multiple(kind, index), stats, amount, isPermanent) {}

  bool CanPurchase(const Main&, double) const override { return true; }
  void Calculate(Main& main, IEffectDealingSummary& destination, double factor) const override;
  std::string Detail(const Main& main, double factor) const override;
  // Never used up: the same reward can be granted again and adds up.
  bool EffectIsCompleted(const Main&) const override { return false; }
  // Permanent rewards are replayed for the past, others just for this run.
  Replay ReplayedFor() const override { return permanent ? Replay::ThePast : Replay::ThisRun; }

  const EffectKind effectKind;
  const StatsType statsKind;
  const double value;
  const bool permanent;
};

// Raise the limit and the regeneration of a resource.
DealingPtr MaxResource_Dealing(ResourceId rscKind, double Value);
DealingPtr RegenResource_Dealing(ResourceId rscKind, double Value);
// A permanent additional slot.
DealingPtr Slot_Dealing(SlotId slot);
