#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct Main;

// A condition on the running game: a story step done, ten gold owned, a rank reached. It is evaluated anew at
// each call.
struct ICondition {
  virtual ~ICondition() = default;
  virtual bool IsMet(const Main& main) const = 0;
  // Of an unmet condition: a part that isn't met either, and without which it can't be met.
  virtual const ICondition* Obstacle(const Main&) const { return this; }
};

struct IDetailedCondition;

// What an unmet condition requires: the content of its tooltip line as data.
struct Lack {
  enum class Kind {
    Step,
    Victories,
    Obstacle,
    Stock,
    Room,
    Rank,
    Status,
    RoutineLevel,
    Equipment,
    Member,
    Research,
    DarkRituals,
    Other  // only Detail() describes it
  };

  Kind kind;
  int order = 0;      // of the step, dungeon, resource, status, routine, equipment or ally
  double amount = 1;  // the required total, not what is missing
  const IDetailedCondition* condition = nullptr;  // of `Other`
};

// A condition with a tooltip line that tells the player what it requires.
struct IDetailedCondition : ICondition {
  virtual std::string Detail(const Main& main) const = 0;
  virtual bool ToShowDetail(const Main& main) const = 0;
  // Call it only while the condition isn't met. Of alternatives it adds the one with the fewest lacks.
  virtual void AddLacks(const Main& main, std::vector<Lack>& lacks) const;
};

using ConditionPtr = std::shared_ptr<const IDetailedCondition>;

struct AndCondition : IDetailedCondition {
  explicit AndCondition(std::vector<ConditionPtr> conditions) : _conditions(std::move(conditions)) {}
  bool IsMet(const Main& main) const override;
  const ICondition* Obstacle(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  bool ToShowDetail(const Main&) const override { return true; }
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  std::vector<ConditionPtr> _conditions;
};

struct NandCondition : IDetailedCondition {
  explicit NandCondition(std::vector<ConditionPtr> conditions) : _conditions(std::move(conditions)) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  bool ToShowDetail(const Main&) const override { return true; }

 private:
  std::vector<ConditionPtr> _conditions;
};

struct OrCondition : IDetailedCondition {
  explicit OrCondition(std::vector<ConditionPtr> restrictions) : _restrictions(std::move(restrictions)) {}
  bool IsMet(const Main& main) const override;
  std::string Detail(const Main& main) const override;
  bool ToShowDetail(const Main& main) const override;
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  std::vector<ConditionPtr> _restrictions;
};

struct NotCondition : IDetailedCondition {
  explicit NotCondition(ConditionPtr condition) : _condition(std::move(condition)) {}
  bool IsMet(const Main& main) const override { return !_condition->IsMet(main); }
  std::string Detail(const Main& main) const override;
  bool ToShowDetail(const Main& main) const override { return _condition->ToShowDetail(main); }

 private:
  ConditionPtr _condition;
};

struct TrueCondition : IDetailedCondition {
  bool IsMet(const Main&) const override { return true; }
  std::string Detail(const Main&) const override { return {}; }
  bool ToShowDetail(const Main&) const override { return false; }
};

struct FalseCondition : IDetailedCondition {
  bool IsMet(const Main&) const override { return false; }
  std::string Detail(const Main&) const override { return {}; }
  bool ToShowDetail(const Main&) const override { return false; }
};

// When a condition has no tooltip line.
enum class ToHide { Never, IfAvailable, Always };

// A condition made of functions. It is always shown, even without words, unless `toHide` says otherwise.
struct DelegateCondition : IDetailedCondition {
  using Test = std::function<bool(const Main&)>;
  using Words = std::function<std::string(const Main&)>;
  using Lacks = std::function<std::vector<Lack>(const Main&)>;

  explicit DelegateCondition(Test condition, Words explanation = {}, Lacks lacks = {},
                             ToHide toHide = ToHide::Never)
      : _condition(std::move(condition)),
        _explanation(std::move(explanation)),
        _lacks(std::move(lacks)),
        _toHide(toHide) {}
  bool IsMet(const Main& main) const override { return _condition(main); }
  std::string Detail(const Main& main) const override {
    return _explanation ? _explanation(main) : std::string();
  }
  bool ToShowDetail(const Main& main) const override {
    return _toHide == ToHide::Never || (_toHide == ToHide::IfAvailable && !IsMet(main));
  }
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override;

 private:
  Test _condition;
  Words _explanation;
  Lacks _lacks;
  ToHide _toHide;
};

// A restriction that applies, and is shown, only at times.
struct LimitedCondition : IDetailedCondition {
  LimitedCondition(DelegateCondition::Test applies, ConditionPtr restriction)
      : _applies(std::move(applies)), _restriction(std::move(restriction)) {}
  bool IsMet(const Main& main) const override { return !_applies(main) || _restriction->IsMet(main); }
  std::string Detail(const Main& main) const override {
    return _applies(main) ? _restriction->Detail(main) : std::string();
  }
  bool ToShowDetail(const Main& main) const override {
    return _applies(main) && _restriction->ToShowDetail(main);
  }
  void AddLacks(const Main& main, std::vector<Lack>& lacks) const override {
    _restriction->AddLacks(main, lacks);
  }

 private:
  DelegateCondition::Test _applies;
  ConditionPtr _restriction;
};

// The requirements, restrictions or completions of one piece of content. Copying a list is cheap: the
// conditions themselves are shared.
class ConditionList {
 public:
  ConditionList() = default;
  explicit ConditionList(std::vector<ConditionPtr> conditions) : _conditions(std::move(conditions)) {}

  size_t Count() const { return _conditions.size(); }
  const std::vector<ConditionPtr>& GetContents() const { return _conditions; }
  void Add(ConditionPtr condition);
  void AddRange(const ConditionList& conditions);

  // `defaultValue` is the result for an empty list: requirements of screens are then met, completions are
  // not.
  bool AnyAreTrue(const Main& main, bool defaultValue) const {
    return _conditions.empty() ? defaultValue : AnyAreTrue(main);
  }
  bool AllAreTrue(const Main& main, bool defaultValue) const {
    return _conditions.empty() ? defaultValue : AllAreTrue(main);
  }

  const IDetailedCondition* FirstUnmet(const Main& main) const;  // nullptr: all are met

  bool ToShowDetail(const Main& main, bool defaultValue) const;
  // The lines that are shown. Unmet ones are in `color_code`, or in the colour for negative texts.
  std::string Detail(const Main& main, std::string_view separator) const;
  std::string Detail(const Main& main, std::string_view color_code, std::string_view separator) const;
  std::string DetailWithoutColor(const Main& main, std::string_view separator) const;

 private:
  bool AnyAreTrue(const Main& main) const;
  bool AllAreTrue(const Main& main) const;

  std::vector<ConditionPtr> _conditions;
  // What waits for its release asks ten times a second, for hours. As long as this part of the only condition
  // isn't met, the whole can't be.
  mutable const ICondition* _obstacle = nullptr;
};
