/*
 * Keeps the stock of each resource: growth, limits, overflow into other resources, release,
 * discovery and level effects. A short step just adds the regeneration. A long step lets work use
 * what would have arrived during it: Regenerate fills the stock and holds the rest as surplus,
 * SubValue refills from that surplus, PayBack takes back the inflow lent in advance, the habits
 * bring theirs, and EndStep measures it for the next forecast and adds what is left. Limits and
 * regeneration are reset when the stats have been recalculated.
 */
#include "game/resources/Resources.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/Cast.h"
#include "engine/Frame.h"
#include "engine/Log.h"
#include "game/content/MasterData.h"
#include "game/Main.h"
#include "game/notices/Log.h"
#include "game/notices/Releasables.h"
#include "game/Process.h"
#include "game/save/Option.h"
#include "game/stats/LevelEffectCalculator.h"
#include "game/stats/Stats.h"
#include "game/texts/Texts.h"
#include "kinds/generated/FolderResourceKind.h"
#include "kinds/generated/LevelEffectSummaryKind.h"
#include "kinds/generated/MultipleEffectKind.h"
#include "kinds/generated/OptionKind.h"
#include "kinds/generated/OtherKind.h"
#include "kinds/generated/ResourceKind.h"
#include "kinds/generated/SentenceKind.h"
#include "kinds/generated/SingleEffectKind.h"

namespace {

// Rounds down, except that a whole number with a rounding error (100 * 1.15) stays that number.
double Whole(double number) {
  // 100 * 1.15 comes out just under 115 and becomes 115, while 114.9 becomes 114. The tolerance is
  // relative, so it grows with the number.
  const double nearest = std::round(number);
  return std::abs(nearest - number) <= 1e-12 * std::abs(number) ? nearest : std::trunc(number);
}

double TruncateMax(double number, bool isEnergy) {
  if (std::isnan(number)) return 0;
  // Energy keeps one decimal: 12.37 becomes 123.7, then 123, then 12.3.
  return isEnergy ? Whole(number * 10) / 10 : Whole(number);
}

// Passes on what overflows, one for one, to another resource; the source counts as completed only
// when that one is capped too.
class Convert_ResourceTruncated : public IResourceTruncated {
 public:
  Convert_ResourceTruncated(Main& main, ResourceId kind) : _main(main), _kind(kind) {}

  void TruncatedAction(double amount) override { Target().AddValue(amount); }
  bool IsCompleted() const override { return Target().IsCapped(); }
  // 0 lets the source's own room decide, as Resource takes the larger of the two numbers.
  double HowManyUntilItGetsFull(double) const override { return 0; }

 private:
  // Looked up on each use, since this object is created while Resources is still being built.
  Resource& Target() const { return (*_main.resources)[_kind]; }

  Main& _main;
  ResourceId _kind;
};

// Once `fateConversion` has all its clears, destiny above its limit becomes fate, at 1 for 70,000.
class DestinyResourceTruncated : public IResourceTruncated {
 public:
  explicit DestinyResourceTruncated(Main& main) : _main(main), _conversion(FateConversion(main)) {}

  void TruncatedAction(double overflowedAmount) override {
    // While the conversion is off, the overflow is dropped. With an efficiency of 1, an overflow
    // of 140,000 gives 2 fate.
    if (IsActive()) Fate().AddValue(Multiplier() * overflowedAmount);
  }
  // An inactive conversion counts as completed, so that it doesn't keep full destiny from being
  // completed.
  bool IsCompleted() const override { return !IsActive() || Fate().IsCapped(); }
  double HowManyUntilItGetsFull(double value) const override {
    return IsActive() ? (Fate().Max() - Fate().GetValue()) / (Multiplier() * value) : 0;
  }

 private:
  static const UpgradeActionMasterData* FateConversion(const Main& main) {
    const auto& content = main.process.masterData;
    const auto step = content ? content->ids.Find<UpgradeKind>("fateConversion") : std::nullopt;
    return step ? content->upgrades[*step] : nullptr;
  }

  bool IsActive() const {
    return _conversion && _main.S.clearNum_upgrade[_conversion->kind] >= _conversion->MaxClearNum &&
           (*_main.resources)[ResourceKind::destiny].Max() >= 30000 &&
           IsOn(_main, OptionKind::enableFateConversion);
  }
  double Multiplier() const {
    return 1.0 / 70000 * _main.stats->MulValue(SingleEffectKind::fate_conversion_efficiency);
  }
  Resource& Fate() const { return (*_main.resources)[ResourceKind::fate]; }

  Main& _main;
  const UpgradeActionMasterData* _conversion;
};

// The amount must not be lost because of an error in the content.
[[gnu::cold, gnu::noinline]] void ReportNotANumber(ResourceId kind) {
  Debug::Log("Resources", "not a number was added to " + std::string(kind.Name()));
}

}  // namespace

Resource::Resource(Main& main, ResourceId a_kind, const ResourceMasterData& a_data)
    : IReleaseComplete(main.SR.released_resource[a_kind], main.SR.completed_resource[a_kind]),
      kind(a_kind),
      data(a_data),
      _main(main),
      _value(main.S.current_resource[kind]) {
  if (kind == ResourceKind::sin)
    _truncated = std::make_unique<Convert_ResourceTruncated>(main, ResourceKind::envyUpgradePoint);
  if (kind == ResourceKind::destiny) _truncated = std::make_unique<DestinyResourceTruncated>(main);

  for (const EffectGrowth& effect : data.effects) _effects.emplace_back(effect);
  for (const auto& gift : data.allyEffects)
    _effects.push_back(LevelEffect::AddedByAlly(gift.ally, gift.levelMethod, gift.effect));
  for (const auto& gift : data.varnelEffects)
    _effects.push_back(LevelEffect::AddedByVarnel(gift.varnel, gift.effect));
}

double Resource::ReadMax() const {
  // The result is also stored, and FindGrowing drops it once the stats have been recalculated.
  _max = TruncateMax(_main.stats->Value(MultipleEffectKind::m_resource_max, kind.Order), data.IsEnergy);
  return *_max;
}

double Resource::ReadRegen() const {
  _regen = _main.stats->Value(MultipleEffectKind::m_resource_regen, kind.Order);
  return *_regen;
}

void Resource::AddBeyondLimits(double value) {
  // The negated test also catches not a number, which is reported and leaves the stock as it is.
  if (!(value >= 0)) return std::isnan(value) ? ReportNotANumber(kind) : SubValue(-value);
  const double max = Max();
  // Expects an amount that reaches the limit; a smaller one would still fill the stock. At 90 of
  // 100, adding 30 overflows by 20. A stock already above the limit, such as 120, stays, and all
  // 30 overflow.
  const double tooMuch = _value > max ? value : _value + value - max;
  _value = std::max(_value, max);
  CheckZero();
  if (_truncated) _truncated->TruncatedAction(tooMuch);
}

double Resource::Available() const { return _value + (_main.resources->_isSurplusKept ? 0 : _surplus); }

double Resource::AtOnce() const {
  return _main.PlayerIsHere() || !_truncated ? _value : std::min(_value, _truncated->AtOnce());
}

void Resource::Regenerate(double value) {
  // At 90 of 100, a value of 30 gives 10 to the stock and holds 20. The inner max keeps a stock
  // above its limit from losing anything.
  const double fits = std::min(value, std::max(Max() - _value, 0.0));
  _surplus = value - fits;
  AddValue(fits);
}

void Resource::Release(double surplus) {
  // Bounded by the amount asked for, the held surplus and the free room, so nothing overflows
  // here: of 20, 50 and 8, only 8 moves.
  const double released = std::min({surplus, _surplus, Max() - _value});
  if (!(released > 0)) return;
  _surplus -= released;
  _value += released;
}

void Resource::PayBack(double seconds) {
  // The inflow was only a forecast. At 2 a second over 10 seconds, 20 was lent; a surplus of 5
  // covers 5 of it and the stock gives back 15, even if that takes it below zero until the habits
  // add theirs.
  const double lent = _inflow * seconds, unused = std::min(_surplus, lent);
  _surplus -= unused;
  _value -= lent - unused;
  _beforeHabits = _value;
}

void Resource::EndStep(double seconds) {
  const double brought = std::max(_value - _beforeHabits, 0.0);
  // A capped stock hides what went over the limit, so the rate is doubled: going from 80 to a
  // capped 100 in 10 seconds gives 4 a second.
  _inflow = brought / seconds * (IsCapped() ? 2 : 1);
  // The surplus is set to zero before it is added, so that it isn't counted twice.
  AddValue(std::exchange(_surplus, 0));
}

void Resource::SubValue(double value) {
  if (!(value >= 0)) return AddValue(-value);
  _value -= value;
  // Spending makes room for the surplus: with 100 of 100 and 20 held, taking 15 refills the stock
  // to 100 and leaves 5.
  if (_surplus > 0 && !_main.resources->_isSurplusKept) Regenerate(_surplus);
  CheckZero();
}

void Resource::SetValue(double value) {
  _value = value;
  CheckZero();
}

void Resource::Truncate(double threshold) {
  CheckZero();
  if (GetValue() <= threshold) return;
  if (_truncated) _truncated->TruncatedAction(GetValue() - threshold);
  _value = threshold;
}

bool Resource::IsCompleted(bool positiveDiff) const {
  // Neither full nor empty counts as completed while the overflow still has somewhere to go.
  if (_truncated && !_truncated->IsCompleted()) return false;
  return positiveDiff ? IsCapped() : GetValue() <= 0;
}

double Resource::HowManyUntilItGetsFull(double value) const {
  if (!(value > 0)) return std::numeric_limits<double>::infinity();
  const double here = (Max() - GetValue()) / value;
  return _truncated ? std::max(here, _truncated->HowManyUntilItGetsFull(value)) : std::max(here, 0.0);
}

bool Resource::Requires() const { return GetValue() >= 0.01; }
void Resource::ReleasedAction() {
  if (_main.releasables->Add(kind))
    _main.log->Add(Sentence(DomainSentence::UnlockAnnounce, Name(kind), Name(OtherId(OtherKind::Resource))));
  _main.newMarks.Add(kind);
}

void Resource::AddEffectsToContainer(LevelEffectSummary& summary) { BindEffect(_effects, summary); }
void Resource::RemoveEffectsFromContainer(LevelEffectSummary& summary) { UnbindEffect(_effects, summary); }
void Resource::ResetEffects() { Reset(_effects); }
void Resource::CalculateEffects() {
  // The stock serves as the level, and Saturate keeps a huge one within int64_t. Below 1 there are
  // no effects.
  if (GetValue() >= 1) Calculate(_effects, _main, Saturate<int64_t>(GetValue()), 1);
}

Resources::Resources(Main& main) : _main(main) {
  const MasterData* content = main.process.masterData.get();
  _resources.reserve(ResourceId::Length);
  for (ResourceId kind : ResourceId::All()) {
    const ResourceMasterData* data = content ? content->resources[kind] : nullptr;
    if (!data) {
      // A resource without a row gets an empty one, so that each id still has a Resource to look
      // up.
      ResourceMasterData& unwritten = _unwritten.emplace_back();
      unwritten.ResourceId = kind;
      unwritten.Index = std::numeric_limits<int>::max();  // at the end of the list
      unwritten.Folder = FolderResourceKind::etc;
      data = &unwritten;
    }
    _resources.emplace_back(main, kind, *data);
  }
  for (Resource& resource : _resources) {
    if (resource.kind == ResourceKind::nothing) continue;
    _list.push_back(&resource);
    if (!main.S.discover_resource[resource.kind] || !main.SR.discover_resource[resource.kind])
      _undiscovered.push_back(resource.kind);
  }
  // Stable, so rows with the same Index, such as those set to the end, keep the order of their
  // ids.
  std::ranges::stable_sort(_list, {}, [](const Resource* resource) { return resource->data.Index; });

  // Hidden resources are never released and have no effects.
  for (Resource* resource : _list) {
    if (resource->data.ToShow && !resource->_effects.empty())
      main.effectCalculator->AddClient(*resource, LevelEffectSummaryKind::resource);
  }
  main.timing.Called50psList.Add("resources", WhenAway::Elsewhere, [this] { GetProgress(PhysicsStep); });
  for (Resource* resource : _list) {
    if (resource->data.ToShow) _releases.Add(*resource);
  }
  main.timing.Called10psList.Add("the release of resources", WhenAway::Waits,
                                 [this] { _releases.Apply(_main); });
}

void Resources::AppendTo(std::vector<double>& row) const {
  // The row may hold earlier columns, so the offset is taken first. Growing resources are then
  // overwritten with Available, which can add their surplus.
  const size_t first = row.size();
  const auto& amounts = _main.S.current_resource;
  row.insert(row.end(), amounts.begin(), amounts.end());
  for (const auto& [resource, regen] : _growing)
    row[first + static_cast<size_t>(resource->kind.Order)] = resource->Available();
}

void Resources::GetProgress(double seconds) {
  if (_recalculation != _main.stats->Recalculations()) FindGrowing();
  for (const auto& [resource, regen] : _growing)
    _isLongStep ? resource->Regenerate((regen + resource->_inflow) * seconds)
                : resource->AddValue(regen * seconds);
  // The habits that aren't assigned to a routine are shown as a resource.
  (*this)[ResourceKind::habit].SetValue(static_cast<double>(_main.SR.HabitRemainNum));
  CheckDiscover();
}

void Resources::GetProgress(double seconds, const std::function<void()>& work,
                            const std::function<void()>& habits) {
  _isLongStep = seconds > PhysicsStep;
  GetProgress(seconds);
  // Work spends before PayBack, and PayBack runs before the habits, so that EndStep can tell their
  // real yield from the forecast.
  work();
  if (_isLongStep)
    for (const auto& [resource, regen] : _growing) resource->PayBack(seconds);
  _withdrawals = 0;
  habits();
  if (_isLongStep)
    for (const auto& [resource, regen] : _growing) resource->EndStep(seconds);
  _isLongStep = false;
}

void Resources::Elapse(double seconds) {
  // Hands out the held surplus at the pace at which it would have come in.
  for (const auto& [resource, regen] : _growing) resource->Release((regen + resource->_inflow) * seconds);
}

void Resources::FindGrowing() {
  _recalculation = _main.stats->Recalculations();
  _growing.clear();
  for (Resource& resource : _resources) {
    resource._max = resource._regen = std::nullopt;
    if (_main.PlayerIsHere()) resource._inflow = 0;
    if (resource.kind != ResourceKind::nothing && resource.Regen() != 0)
      _growing.push_back({&resource, resource.Regen()});
  }
}

void Resources::CheckDiscover() {
  // Returning true drops the kind from the list, so each is marked once, when its stock is found
  // to be at least 1.
  std::erase_if(_undiscovered, [this, stock = _main.S.current_resource.begin()](ResourceId kind) {
    if (stock[kind.Order] < 1) return false;
    return _main.S.discover_resource[kind] = _main.SR.discover_resource[kind] = true;
  });
}
