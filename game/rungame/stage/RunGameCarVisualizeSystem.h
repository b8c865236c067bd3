#pragma once

#include "core/container/LazyInjection.h"
#include "engine/scene/Component.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/simulation/RunGameSystem.h"

namespace heroes {
class Character;
class ICharacterManager;
}  // namespace heroes
namespace inventory {
class InventoryItem;
}
namespace scene {
class SetTriggerToAnimators;
}

namespace rungame {

class RunGameCustomisableUnitView;

class RunGameCarView final : public Component {
 public:
  struct Slot {
    Ref<Transform> position;
    std::string animation;  // played by the hero in this seat
    FIELDS(position, animation)
    uint32_t occupant = 0;  // the hero's uid, or 0
  };

  SETTING(std::vector<Slot>, slots);  // the first is the driver's
  AUTHORED(scene::SetTriggerToAnimators, subAnimators);

  Slot* SlotOf(uint32_t uid);  // null if the hero has no seat
  Slot* GetEmptySlot() { return SlotOf(0); }
};

// Shows the team's heroes in the car, one of them always in the driver's seat. Experience that they have
// gained is shown when the car drives on.
class RunGameCarVisualizeSystem final : public RunGameSystem {
 public:
  void Create(RunGameState& state, RunGameCoreSystems&, RunGameVisualSystems&,
              const RunGameSettingsTemplate&) override;
  void Update(RunGameState& state) override;
  void Clear(RunGameState&) override;

 private:
  using ItemPtr = std::shared_ptr<inventory::InventoryItem>;
  struct HeroData {
    Ref<RunGameCustomisableUnitView> view;
    HeroPtr hero;
  };

  void OnHeroAdded(const HeroPtr& hero);
  void OnHeroRemoved(const HeroPtr& hero);
  void Seat(const HeroData& rider, RunGameCarView::Slot& slot);
  void StopListeningTo(heroes::Hero& hero);
  void OnItemEquipped(uint32_t uid, uint32_t slot, const ItemPtr& item);
  void OnItemRemoved(uint32_t uid, uint32_t slot, const ItemPtr& item);
  void OnExperienceReceived(const std::shared_ptr<heroes::Character>& character, int64_t amount);

  LazyInjection<IRunGameCharacterManager> _team;
  LazyInjection<heroes::ICharacterManager> _characters;
  Ref<RunGameCarView> _car;
  OrderedMap<uint32_t, HeroData> _heroes;
  std::vector<uint32_t> _heroesWithExperienceGain;
  int64_t _experienceToShow = 0;
};

}  // namespace rungame
