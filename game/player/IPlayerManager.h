#pragma once

#include <string_view>

#include "game/data/DealType.h"
#include "game/economy/levels/IAbleToLevelUp.h"
#include "libs/base/Event.h"

namespace data {
struct PrestigeLevel;
struct SlotLevel;
}  // namespace data

namespace player {

class PlayerModel;

// The names of the three kinds of slots in their dictionary.
struct SlotTypes {
  static constexpr std::string_view Heroes = "heroes", DungeonRuns = "dungeon_runs", Craft = "craft";
};

// Keeps the player, his slots and the prestige of his shop.
class IPlayerManager : public economy::IAbleToLevelUp {
 public:
  Event<PlayerModel&> onPlayerLevelUp;  // raised once for each level that the player earns
  Event<PlayerModel&> onPlayerInited;   // after each sync

  virtual PlayerModel& GetPlayer() = 0;
  // When the player's account was made, in Unix seconds.
  virtual double regDate() const = 0;
  // Adds experience, but never raises the level. Send a PlayerAddExpTrigger to do both.
  virtual void AddPlayerExperience(int32_t amount) = 0;

  // ---- slots. The pointers are null if the data lacks the level.
  virtual int32_t HeroSlotLevel() const = 0;
  virtual int32_t DungeonSlotLevel() const = 0;
  virtual int32_t CraftSlotLevel() const = 0;
  virtual const SlotLevel* heroSlot() const = 0;
  virtual const SlotLevel* dungeonSlot() const = 0;
  virtual const SlotLevel* craftSlot() const = 0;
  virtual const SlotLevel* ExtractNextLevelSlot(std::string_view slotType, int32_t currentLevel) const = 0;
  // Pays with soft or hard currency. A player who has too little is warned.
  virtual void BuyNextHeroSlot(DealType dealType) = 0;
  virtual void BuyNextDungeonSlot(DealType dealType, const Delegate<>& onSuccess = {}) = 0;
  virtual void BuyNextCraftSlot(DealType dealType) = 0;

  // ---- prestige, and the customers that it draws
  virtual void ChangePrestige(int32_t delta) = 0;
  virtual void ChangeStaticCustomerLimitModifier(int32_t delta) = 0;
  virtual const PrestigeLevel* GetPrestigeLevel() const = 0;      // null only without data
  virtual const PrestigeLevel* GetNextPrestigeLevel() const = 0;  // null at the top
  virtual int32_t GetCustomerLimit() const = 0;
};

}  // namespace player
