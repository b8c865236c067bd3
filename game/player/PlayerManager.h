/*
 * Declares the player manager, which owns the PlayerModel and the levels of the three slot types.
 * Short methods pass straight through to the model or to the level strategy, while purchases and
 * syncs are handled in the source file. It takes part in the command system as a subscriber:
 * BindHandlers routes the server's player message to OnSync, and OnReConnect prepares the model
 * for a new connection.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/economy/levels/EntityLevelProgressStrategy.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"

namespace commands {
class IRKCommandServer;
}
namespace core {
class IKinswayConnect;
}
namespace craft {
class ICraftManager;
}
namespace data {
class IPrestigeLibrary;
class ISlotLibrary;
}  // namespace data
namespace economy {
class IPriceService;
}
namespace payloads {
struct RKSyncPlayerCommand;
}

namespace player {

// The level after `currentLevel` for one of the SlotTypes. If there is none, logs that and returns null.
const SlotLevel* NextSlotLevel(const ISlotLibrary& slots, std::string_view slotType, int32_t currentLevel);

class PlayerManager final : public IPlayerManager, public BaseRKCommandSubscriber {
 public:
  PlayerManager(ISlotLibrary& slots, IPrestigeLibrary& prestige, IPlayerLevelsDict& levels,
                economy::IPriceService& prices, IRKCommandServer& server, IRKCommandDispatcher& dispatcher,
                LazyInjection<craft::ICraftManager> craft, LazyInjection<IKinswayConnect> login);
  static void BindHandlers(Handlers& on);

  // Hands out the manager's own model, not a copy, so changes made through the reference take
  // effect here. The reference is valid as long as the manager lives.
  PlayerModel& GetPlayer() override { return _player; }
  double regDate() const override;

  void AddPlayerExperience(int32_t amount) override { _player.AddExp(amount); }
  // Goes through the level strategy, whereas AddPlayerExperience changes the model directly. The
  // id is ignored, since there is just one player.
  void AddExperience(std::string_view, int32_t exp) override { _progress.AddExperience(_player, exp); }
  void LevelUp(std::string_view id, int32_t level) override;

  int32_t HeroSlotLevel() const override { return _heroSlotLevel; }
  int32_t DungeonSlotLevel() const override { return _dungeonSlotLevel; }
  int32_t CraftSlotLevel() const override { return _craftSlotLevel; }
  const SlotLevel* heroSlot() const override;
  const SlotLevel* dungeonSlot() const override;
  const SlotLevel* craftSlot() const override;
  const SlotLevel* ExtractNextLevelSlot(std::string_view slotType, int32_t currentLevel) const override;
  void BuyNextHeroSlot(DealType dealType) override;
  void BuyNextDungeonSlot(DealType dealType, const Delegate<>& onSuccess = {}) override;
  void BuyNextCraftSlot(DealType dealType) override;

  void ChangePrestige(int32_t delta) override { _player.UpdatePrestige(delta); }
  void ChangeStaticCustomerLimitModifier(int32_t delta) override { _player.UpdateStaticCustomerLimit(delta); }
  const PrestigeLevel* GetPrestigeLevel() const override;
  const PrestigeLevel* GetNextPrestigeLevel() const override;
  int32_t GetCustomerLimit() const override;

  // Prestige changes by deltas and OnSync doesn't set it, so without this reset, deltas applied
  // after a new connection would come on top of the old total.
  void OnReConnect() override { _player.ClearPrestige(); }

 private:
  void OnSync(const RKSyncPlayerCommand& command);
  void OnChangeExp(int32_t delta);
  // Pays for the next level of a slot type, and adds 1 to `level`. Returns false if nothing was bought.
  bool BuyNextLevel(std::string_view slotType, int32_t& level, DealType dealType);

  ISlotLibrary& _slots;
  IPrestigeLibrary& _prestige;
  economy::IPriceService& _prices;
  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;
  LazyInjection<craft::ICraftManager> _craft;
  LazyInjection<IKinswayConnect> _login;
  // OnSync, LevelUp and AddExperience all hand `_player` to this strategy instead of setting the
  // level themselves.
  economy::DefaultEntityLevelProgressStrategy _progress{true};
  PlayerModel _player;
  // Zero until the first OnSync. These are levels, not numbers of slots; the number is the `size`
  // of the matching SlotLevel.
  int32_t _heroSlotLevel = 0, _dungeonSlotLevel = 0, _craftSlotLevel = 0;
};

}  // namespace player
