#pragma once

#include <memory>
#include <string>

#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/craft/blueprints/BlueprintItem.h"
#include "game/inventory/ICraftableProduct.h"

namespace craft {

// One of the player's slots for crafts. A slot is empty, crafts a blueprint, or holds the finished product.
// It only keeps the state and the timer. ICraftManager has the rules and makes all changes. Times are in
// seconds of the server's clock.
class CraftSlotModel final : public Tracked {
 public:
  using Product = std::shared_ptr<inventory::ICraftableProduct>;

  CraftSlotModel(int32_t slotId, Ref<ISchedulerService> scheduler, Ref<IServerTimeModel> time);

  Event<CraftSlotModel&> onStatusUpdated;
  Event<CraftSlotModel&, float> onTimerUpdate;  // with the progress from 0 to 1
  Event<CraftSlotModel&> onTimerReady;
  Event<CraftSlotModel&> onQuickCraft;  // a talent has shortened the craft

  int32_t slotId() const { return _slotId; }
  bool SlotIsEmpty() const { return !_blueprint && !_craftedItem; }
  // The blueprint of the current craft, until its product is claimed. Null if the slot is empty.
  const std::shared_ptr<BlueprintItem>& blueprint() const { return _blueprint; }

  // ---- the product

  const Product& craftedItem() const { return _craftedItem; }
  int32_t craftAmount() const { return _craftAmount; }
  bool canUpgrade() const { return _canUpgrade; }
  // Whether the craft has given more products than usual.
  bool multicrafted() const { return _blueprint && _craftAmount > _blueprint->baseCount(); }
  // Whether the player has seen the number of additional products. Until then, a tap only shows it.
  bool multicraftState() const { return multicrafted() && _multicraftState; }
  void SetMulticraftState() { _multicraftState = true; }

  // ---- the time

  double startTime() const { return _startTime; }  // SkipTime moves it to an earlier time
  double durartion() const { return _duration; }
  const std::shared_ptr<Timer>& timer() const { return _timer; }  // null if no craft is running
  const std::string& timerId() const { return _timerIdent; }
  double timeLeft() const { return _timer ? _timer->duration() : -1; }
  float slotProgress() const { return _timer ? _timer->GetProgress() : SlotIsEmpty() ? 0 : 1; }
  bool isProgressCompleted() const { return !SlotIsEmpty() && slotProgress() == 1; }
  // How many seconds later the craft began on the server than on the client. `Unanswered` until the server
  // has answered: until then, the timer can't end the craft. Each craft gets a new pointer, by which
  // CraftManager recognises answers for earlier crafts.
  const std::shared_ptr<double>& serverDelay() const { return _serverDelay; }
  double serverEndCraftTime() const { return _startTime + *_serverDelay + _duration; }

  // ---- changes, only for ICraftManager

  // If the craft's time is already over, Sync raises onTimerReady.
  void Sync(CraftStatus craftStatus, bool canUpgrade, std::shared_ptr<BlueprintItem> blueprint,
            Product product, int32_t craftCount, double startTime, double duration);
  void SetNewBlueprint(std::shared_ptr<BlueprintItem> blueprint);
  void SetNewCraftedItem(Product item, Rarity rarity, int32_t craftCount);
  void UpgradeCraftedItem(Rarity rarity);
  // Called if the server refuses to end the craft. Removes the product. After that, the slot's timer stays in
  // the last second until the next sync.
  void TakeProductBack();
  void FreeSlot();
  void KillCurrentTimer();

  // Ends the craft's time without raising onTimerReady.
  void SkipCraft();
  // SkipTime does nothing if no craft is running. If the craft ends, SkipTime raises onTimerReady.
  void SkipTime(int32_t percents, int32_t minTime);
  void SkipTime(double timeToSkip);
  // Adds serverDelay() to the timer, so that the craft ends at the same time as on the server.
  void FollowServer();
  void ShootQuickCraft() { onQuickCraft.Raise(*this); }

 private:
  double shownStart() const { return _startTime + (*_serverDelay == Unanswered ? 0 : *_serverDelay); }
  void UpdateTimer();
  void UnsubFromTimer();
  void OnProgress(float progress);

  const int32_t _slotId;
  const std::string _timerIdent;
  Ref<ISchedulerService> _scheduler;
  Ref<IServerTimeModel> _time;

  std::shared_ptr<BlueprintItem> _blueprint;
  Product _craftedItem;
  int32_t _craftAmount = 0;
  bool _canUpgrade = true, _multicraftState = false;

  std::shared_ptr<Timer> _timer;
  double _startTime = 0, _duration = 0;
  static constexpr double Unanswered = 1000;
  std::shared_ptr<double> _serverDelay = std::make_shared<double>(Unanswered);
};

}  // namespace craft
