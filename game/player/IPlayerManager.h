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

// The names of the entries of ISlotLibrary: slots for heroes, for dungeon runs and for crafting.
struct SlotTypes {
  static constexpr std::string_view Heroes = "heroes", DungeonRuns = "dungeon_runs", Craft = "craft";
};

// Keeps the player's level, the prestige of his shop, and the slots that he has bought.
class IPlayerManager : public economy::IAbleToLevelUp {
 public:
  Event<PlayerModel&> onPlayerLevelUp;  // raised once for each level that the player earns
  Event<PlayerModel&> onPlayerInited;   // after each sync

  virtual PlayerModel& GetPlayer() = 0;
  // When the player's account was made, in Unix seconds.
  virtual double regDate() const = 0;
  // Adds experience, but never raises the level. Dispatch a PlayerAddExpTrigger to do both.
  virtual void AddPlayerExperience(int32_t amount) = 0;

  // ---- slots. A SlotLevel is null if the data doesn't contain that level.
  virtual int32_t HeroSlotLevel() const = 0;
  virtual int32_t DungeonSlotLevel() const = 0;
  virtual int32_t CraftSlotLevel() const = 0;
  virtual const SlotLevel* heroSlot() const = 0;
  virtual const SlotLevel* dungeonSlot() const = 0;
  virtual const SlotLevel* craftSlot() const = 0;
  virtual const SlotLevel* ExtractNextLevelSlot(std::string_view slotType, int32_t currentLevel) const = 0;
  // The player pays with soft or hard currency. If he has too little, he gets a warning.
  virtual void BuyNextHeroSlot(DealType dealType) = 0;
  virtual void BuyNextDungeonSlot(DealType dealType, const Delegate<>& onSuccess = {}) = 0;
  virtual void BuyNextCraftSlot(DealType dealType) = 0;

  // ---- prestige, and the number of customers, which grows with it
  virtual void ChangePrestige(int32_t delta) = 0;
  virtual void ChangeStaticCustomerLimitModifier(int32_t delta) = 0;
  virtual const PrestigeLevel* GetPrestigeLevel() const = 0;      // null only if the data has no levels
  virtual const PrestigeLevel* GetNextPrestigeLevel() const = 0;  // null at the highest level
  virtual int32_t GetCustomerLimit() const = 0;
};

}  // namespace player
