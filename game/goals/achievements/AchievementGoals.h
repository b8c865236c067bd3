#pragma once

#include <string>
#include <vector>

#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/data/achievements/AchievementGoalType.h"
#include "game/data/achievements/AchievementTemplate.h"
#include "game/goals/framework/Goal.h"

// Goals for the few achievements whose progress the client counts, not the server.
namespace goals {

// An achievement's parsed objective, and the progress that the server has stored.
template <class Args>
struct AchievementGoalRequirements : GoalRequirements {
  AchievementGoalRequirements(AchievementGoalType type, const AchievementGoalData& data,
                              int32_t currentProgress)
      : GoalRequirements{data.goal, currentProgress},
        type(type),
        args(data.args.isNull() ? Args() : FromJson<Args>(data.args)) {}

  AchievementGoalType type;
  Args args;
};

class IAchievementNameProvider {
 public:
  virtual const std::string& acheivementIdent() const = 0;

 protected:
  ~IAchievementNameProvider() = default;
};

template <class Trigger, class Args>
class AchievementGoal : public Goal<Trigger>, public IAchievementNameProvider {
 public:
  using Requirements = AchievementGoalRequirements<Args>;

  AchievementGoal(std::string achievementIdent, const Requirements& requirements,
                  GoalStrategy strategy = GoalStrategy::default_)
      : Goal<Trigger>(requirements, strategy),
        _ident(std::move(achievementIdent)),
        _args(requirements.args) {}

  const std::string& acheivementIdent() const final { return _ident; }

 protected:
  const Args& args() const { return _args; }

 private:
  std::string _ident;
  Args _args;
};

struct FillShowcaseGoalArgs {
  std::vector<std::string> ident;  // kinds of furniture
  FIELDS(ident)
};

// Counts the kinds of furniture of which at least one showcase is currently full.
class FillShowcaseGaol final : public AchievementGoal<FillShowcaseActionTrigger, FillShowcaseGoalArgs> {
 public:
  using AchievementGoal::AchievementGoal;

 private:
  void UpdateCurrentProgress(const FillShowcaseActionTrigger& trigger) override;
  bool IsOneOfItsShowcases(const std::string& stockId) const;
  void OnAchieved() override;
};

struct SpecialGuildLogGoalArgs {
  double time = 0;  // minutes
  FIELDS(time)
};

// Counts the player's messages in the guild's chat and log within the last `time` minutes.
class SpecialGuildLogGoal final : public AchievementGoal<SpecialGuildLogTrigger, SpecialGuildLogGoalArgs> {
 public:
  using AchievementGoal::AchievementGoal;

 private:
  bool CanBeUpdateBy(const SpecialGuildLogTrigger& trigger) const override;
  void UpdateCurrentProgress(const SpecialGuildLogTrigger& trigger) override;
  void OnAchieved() override;
};

}  // namespace goals
