#pragma once

#include "core/commands/payloads/goals/GoalTriggers.h"
#include "game/data/ILevelUpAbleEntity.h"
#include "game/economy/levels/IAbleToLevelUp.h"
#include "game/goals/framework/Goal.h"

namespace heroes {
class Character;
class ICharacterManager;
}  // namespace heroes

// Goals for reaching the next level, one for each entity that gains experience. A goal passes the experience
// from triggers on to the entity's service, and calls the service's LevelUp when there is enough.
namespace goals {

// The target is the experience that the next level needs or, at the highest level, that this level needed.
// The progress is the entity's experience.
GoalRequirements CreateGoalRequirment(const ILevelUpAbleEntity& entity);
bool HasEarnedNextLevel(const ILevelUpAbleEntity& entity);

template <class Trigger>
class LevelGoal : public Goal<Trigger> {
 public:
  LevelGoal(Ref<ILevelUpAbleEntity> entity, economy::IAbleToLevelUp& service)
      : Goal<Trigger>(CreateGoalRequirment(*entity)), _entity(entity), _id(entity->id()), _service(service) {}

 protected:
  const std::string& id() const { return _id; }
  virtual int32_t CalculateExpToAddFrom(const Trigger& trigger) const = 0;

 private:
  void UpdateCurrentProgress(const Trigger& trigger) final {
    if (_entity) _service.AddExperience(_id, CalculateExpToAddFrom(trigger));
    if (_entity) this->SetProgress(_entity->experience());
  }
  void OnAchieved() final {
    if (_entity && HasEarnedNextLevel(*_entity)) _service.LevelUp(_id, _entity->level() + 1);
  }

  Ref<ILevelUpAbleEntity> _entity;
  std::string _id;
  economy::IAbleToLevelUp& _service;
};

class PlayerLevelGoal final : public LevelGoal<PlayerAddExpTrigger> {
 public:
  using LevelGoal::LevelGoal;

 private:
  int32_t CalculateExpToAddFrom(const PlayerAddExpTrigger& trigger) const override { return trigger.exp; }
};

// A blueprint gains one point of experience for each product.
class BlueprintLevelGoal final : public LevelGoal<FreeSlotTrigger> {
 public:
  using LevelGoal::LevelGoal;

 private:
  bool CanBeUpdateBy(const FreeSlotTrigger& trigger) const override;
  int32_t CalculateExpToAddFrom(const FreeSlotTrigger& trigger) const override { return trigger.amount; }
};

// A worker gains experience for each product that he helps to craft. The blueprint says how much.
class WorkerLevelGoal final : public LevelGoal<FreeSlotTrigger> {
 public:
  using LevelGoal::LevelGoal;

 private:
  bool CanBeUpdateBy(const FreeSlotTrigger& trigger) const override;
  int32_t CalculateExpToAddFrom(const FreeSlotTrigger& trigger) const override;
};

class DungeonLevelGoal final : public LevelGoal<DungeonExpTrigger> {
 public:
  using LevelGoal::LevelGoal;

 private:
  bool CanBeUpdateBy(const DungeonExpTrigger& trigger) const override { return trigger.dungeon == id(); }
  int32_t CalculateExpToAddFrom(const DungeonExpTrigger& trigger) const override { return trigger.expCount; }
};

// Not a LevelGoal, because characters are identified by type and uid instead of an ident.
class CharacterLevelGoal final : public Goal<CharacterExpTrigger> {
 public:
  CharacterLevelGoal(Ref<heroes::Character> character, heroes::ICharacterManager& manager);

 private:
  bool CanBeUpdateBy(const CharacterExpTrigger& trigger) const override;
  void UpdateCurrentProgress(const CharacterExpTrigger& trigger) override;
  void OnAchieved() override;

  Ref<heroes::Character> _character;
  heroes::ICharacterManager& _manager;
};

}  // namespace goals
