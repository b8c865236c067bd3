/*
 * Stands in for the player manager with zero limits and slot levels, null slots, and changing
 * calls that do nothing. Lookups in the libraries still work: the next slot level depends only on
 * the caller's arguments, and the prestige levels are those for a prestige of 0. Code that can run
 * in a neighbour's shop must not call GetPlayer, because it throws.
 */
#pragma once

#include "game/data/player/IPrestigeLibrary.h"
#include "game/data/player/ISlotLibrary.h"
#include "game/player/PlayerManager.h"

namespace player {

// Replaces the PlayerManager in a neighbour's shop. So the furniture there doesn't add to the player's
// own prestige.
class PlayerManagerMock final : public IPlayerManager {
 public:
  // A reference can't be null, so there is no empty player to hand back.
  PlayerModel& GetPlayer() override { throw NotImplementedError("A neighbour's shop has no player"); }
  double regDate() const override { return 0; }

  void AddPlayerExperience(int32_t) override {}
  void AddExperience(std::string_view, int32_t) override {}
  void LevelUp(std::string_view, int32_t) override {}

  int32_t HeroSlotLevel() const override { return 0; }
  int32_t DungeonSlotLevel() const override { return 0; }
  int32_t CraftSlotLevel() const override { return 0; }
  const SlotLevel* heroSlot() const override { return nullptr; }
  const SlotLevel* dungeonSlot() const override { return nullptr; }
  const SlotLevel* craftSlot() const override { return nullptr; }
  // The level comes from the caller and not from the player, so this can give a real answer here.
  const SlotLevel* ExtractNextLevelSlot(std::string_view slotType, int32_t currentLevel) const override {
    return NextSlotLevel(*_slots, slotType, currentLevel);
  }
  void BuyNextHeroSlot(DealType) override {}
  void BuyNextDungeonSlot(DealType, const Delegate<>&) override {}
  void BuyNextCraftSlot(DealType) override {}

  void ChangePrestige(int32_t) override {}
  void ChangeStaticCustomerLimitModifier(int32_t) override {}
  const PrestigeLevel* GetPrestigeLevel() const override { return _prestige->GetLevelForPrestige(0); }
  const PrestigeLevel* GetNextPrestigeLevel() const override { return _prestige->GetNextLevelForPrestige(0); }
  int32_t GetCustomerLimit() const override { return 0; }

 private:
  LazyInjection<ISlotLibrary> _slots;
  LazyInjection<IPrestigeLibrary> _prestige;
};

}  // namespace player
