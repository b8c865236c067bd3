#pragma once

#include "core/container/LazyInjection.h"
#include "core/loop/ITickTackManager.h"
#include "game/data/FilterValues.h"
#include "game/goals/framework/Goal.h"

namespace goals {

// The first text of an objective's filter "ident", or an empty text.
inline std::string FirstIdentOf(const QuestObjective& objective) {
  return FirstOf(objective.filters, "ident");
}

template <class Trigger>
class ObjectiveGoal : public Goal<Trigger> {
 public:
  explicit ObjectiveGoal(const QuestObjectiveGaolRequirements& requirements,
                         GoalStrategy strategy = GoalStrategy::default_)
      : Goal<Trigger>(requirements, strategy), _objective(requirements.questObjective) {}

 protected:
  const QuestObjective& objective() const { return _objective; }

 private:
  QuestObjective _objective;
};

// A goal that is updated by triggers and, until it is achieved or unregistered, in every frame.
template <class Trigger>
class TickingGoal : public ObjectiveGoal<Trigger>, public ITicktackable {
 public:
  using ObjectiveGoal<Trigger>::ObjectiveGoal;

  void OnRegistered() final { _ticks->Register(this); }
  void OnUnregistered() final { _ticks->Unregister(this); }

 private:
  void OnAchieved() final { _ticks->Unregister(this); }

  LazyInjection<ITickTackManager> _ticks;
};

}  // namespace goals
