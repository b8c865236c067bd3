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

// A run that the player is preparing, with its team, consumable and hazards. As long as a character is in the
// team, the other members' skills can change his stats. The server isn't told about this run.
class PendingRun final : public inventory::IConsumableRun, public heroes::ISkillTarget, public Tracked {
 public:
  using Member = std::shared_ptr<heroes::Character>;
  struct Hazard {
    const HazardTemplate* template_ = nullptr;
    bool active = false;
  };

  PendingRun() = default;
  PendingRun(const PendingRun&) = delete;
  // Removes the members, all effects, the consumable and the hazards.
  void ClearRun();

  // ---- the team; members are compared by uid

  const std::vector<Member>& members() const { return _members; }
  bool HasMember(uint32_t uid) const;
  void AddMember(Member character);
  void RemoveMember(const heroes::Character& character);

  // ---- effects

  const heroes::SkillContainer& skillContainer() const { return _skillContainer; }
  const IRunModifiers& runModifiers() const { return _runModifiers; }
  // Effects that aren't for the team or the run are ignored. The same effect is added only once.
  void AddExternalEffect(const heroes::SkillEffectPtr& effect);
  void RemoveExternalEffect(const heroes::SkillEffectPtr& effect);
  // Whether one of the effects worsens the value that `func` changes.
  bool CheckHasDebuffFor(SkillFunc func) const;

  const std::optional<inventory::ConsumableWrapper>& consumable() const { return _consumable; }
  // Returns false if the run already has a consumable, or if the new one would have no effect.
  bool SetConsumable(const inventory::ConsumableWrapper& consumable, const Effect& effect = {}) override;
  void RemoveConsumable(const inventory::ConsumableWrapper& consumable, const Effect& effect = {}) override;
  bool consumableCountersHazards() const;

  // ---- hazards; they are compared by name

  void AddHazards(std::span<const HazardTemplate* const> templates);
  // All hazards of the run. `active` depends on the team's perks, the consumable and the skill effects.
  std::vector<Hazard> hazards() const;
  bool IsHazardActive(const HazardTemplate& hazard) const;
  // Whether this perk can counter at least one of the run's hazards.
  bool CanBlockSomeDungeonHazard(const heroes::PerkSlot& perkSlot) const;

  // ---- called by the team's skill container; all members get or lose the effect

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
