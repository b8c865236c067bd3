/*
 * Turns an entity's level data into a target and a progress, and turns goal triggers into
 * experience. A trigger first passes CanBeUpdateBy; then the service adds the experience, and the
 * progress is read back from the entity. Once the goal is achieved, OnAchieved asks for the next
 * level, and the managers set the new target when the level has changed.
 */
#include "game/goals/levels/LevelGoals.h"

#include "game/craft/blueprints/BlueprintItem.h"
#include "game/heroes/ICharacterManager.h"
#include "libs/base/Numbers.h"

namespace goals {

GoalRequirements CreateGoalRequirment(const ILevelUpAbleEntity& entity) {
  const LevelList& levels = entity.levels();
  const MilestoneData* level = levels.TryGetLevelAfter(entity.level());
  // At the highest level the last entry is used, for example index 2 of 3 levels. If that doesn't
  // exist either, the target is 0.
  if (!level) level = levels.TryGetLevelData(levels.count() - 1);
  return {.goalCount = level ? level->goal : 0, .currentProgress = entity.experience()};
}

// Compares the experience with what the next level needs. The goal's target can't be used, because the target
// is updated only after the rewards of a new level were given.
bool HasEarnedNextLevel(const ILevelUpAbleEntity& entity) {
  const MilestoneData* next = entity.levels().TryGetLevelAfter(entity.level());
  // Exactly enough counts: with a next goal of 250, 250 is enough and 249 isn't. At the highest
  // level this is false, although the goal itself can stay achieved.
  return next && entity.experience() >= next->goal;
}

bool BlueprintLevelGoal::CanBeUpdateBy(const FreeSlotTrigger& trigger) const {
  return trigger.blueprint && trigger.blueprint->ident() == id();
}

bool WorkerLevelGoal::CanBeUpdateBy(const FreeSlotTrigger& trigger) const {
  // A trigger that names a worker is for him alone, even if the blueprint lists others.
  if (!trigger.devIdent.empty()) return trigger.devIdent == id();
  return trigger.blueprint && trigger.blueprint->workers().value().Contains(id());
}

int32_t WorkerLevelGoal::CalculateExpToAddFrom(const FreeSlotTrigger& trigger) const {
  // Experience given in the trigger takes precedence over the blueprint's. Otherwise 5 points for
  // each product and an amount of 3 give 15. A worker whom the blueprint doesn't list gets 0.
  if (trigger.devExp > 0) return trigger.devExp;
  const auto* work = trigger.blueprint ? trigger.blueprint->workers().value().Find(id()) : nullptr;
  return work ? ToInt32(double(work->exp) * trigger.amount) : 0;
}

// The base class is initialized first, so *character is read before the pointer is moved into
// _character.
CharacterLevelGoal::CharacterLevelGoal(Ref<heroes::Character> character, heroes::ICharacterManager& manager)
    : Goal(CreateGoalRequirment(*character)), _character(std::move(character)), _manager(manager) {}

bool CharacterLevelGoal::CanBeUpdateBy(const CharacterExpTrigger& trigger) const {
  return _character && trigger.characterType == _character->characterType() &&
         trigger.uid == _character->uid();
}

void CharacterLevelGoal::UpdateCurrentProgress(const CharacterExpTrigger& trigger) {
  _manager.AddExperience(trigger.uid, trigger.characterType, trigger.expCount, false);
  // The total is read back from the character instead of adding expCount, so progress and
  // experience can't drift apart.
  if (_character) SetProgress(_character->experience());
}

void CharacterLevelGoal::OnAchieved() {
  // Asks for one level at a time. The check prevents a LevelUp beyond the last level.
  if (_character && HasEarnedNextLevel(*_character))
    _manager.LevelUp(_character->uid(), _character->characterType(), _character->level() + 1);
}

}  // namespace goals
