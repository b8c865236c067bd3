#pragma once

#include <optional>
#include <span>

#include "game/dungeons/team/RunModifiers.h"
#include "game/inventory/consumables/ConsumptionAction.h"

namespace data {
struct HazardTemplate;
}
namespace heroes {
struct PerkSlot;
}

namespace dungeons {

// A run that the player is preparing: its team, its consumable, and what the two make of the room's hazards.
// While they are members, characters have the team's skills in their stats. No server knows of it.
class PendingRun final : public inventory::IConsumableRun, public heroes::ISkillTarget, public Tracked {
 public:
  using Member = std::shared_ptr<heroes::Character>;
  struct Hazard {
    const HazardTemplate* template_ = nullptr;
    bool active = false;
  };

  PendingRun() = default;
  PendingRun(const PendingRun&) = delete;
  // Takes the team's skills off its members.
  void ClearRun();

  // ---- the team; one is known by his uid

  const std::vector<Member>& members() const { return _members; }
  bool HasMember(uint32_t uid) const;
  void AddMember(Member character);
  void RemoveMember(const heroes::Character& character);

  // ---- effects

  const heroes::SkillContainer& skillContainer() const { return _skillContainer; }
  const IRunModifiers& runModifiers() const { return _runModifiers; }
  // Only those for the team and for the run count, each once.
  void AddExternalEffect(const heroes::SkillEffectPtr& effect);
  void RemoveExternalEffect(const heroes::SkillEffectPtr& effect);
  // Whether an effect of this kind has a factor below 1.
  bool CheckHasDebuffFor(SkillFunc func) const;

  const std::optional<inventory::ConsumableWrapper>& consumable() const { return _consumable; }
  // False when the run has a consumable already, or this one would do nothing.
  bool SetConsumable(const inventory::ConsumableWrapper& consumable, const Effect& effect = {}) override;
  void RemoveConsumable(const inventory::ConsumableWrapper& consumable, const Effect& effect = {}) override;
  bool consumableCountersHazards() const;

  // ---- hazards; one is known by its name

  void AddHazards(std::span<const HazardTemplate* const> templates);
  // Whether each hazard is blocked is worked out from the present perks, consumable and effects.
  std::vector<Hazard> hazards() const;
  bool IsHazardActive(const HazardTemplate& hazard) const;
  // Whether the perk counters a hazard of the dungeon, active or not.
  bool CanBlockSomeDungeonHazard(const heroes::PerkSlot& perkSlot) const;

  // The run's skill container calls these: every member gets the effects that it holds.
  bool CheckSkillCondition(const SkillCondition&) const override { return true; }
  void ExecuteSkillEffect(const heroes::SkillEffect& skillEffect) override;
  void RemoveSkillEffect(const heroes::SkillEffect& skillEffect) override;

 private:
  heroes::SkillContainer* ContainerFor(const heroes::SkillEffect& effect);
  void PassOnTeamEffects(heroes::Character& member) const;

  std::vector<Member> _members;
  std::optional<inventory::ConsumableWrapper> _consumable;
  heroes::SkillContainer _skillContainer{*this, {.scope = SkillScope::Team}};
  RunModifiers _runModifiers;
  std::vector<const HazardTemplate*> _hazards;
};

}  // namespace dungeons
