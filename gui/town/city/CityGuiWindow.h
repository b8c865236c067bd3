#pragma once

#include <functional>
#include <set>
#include <string>

#include "core/container/LazyInjection.h"
#include "engine/motion/Routines.h"
#include "gui/hud/navigation/AreaWindow.h"
#include "gui/town/TownForward.h"

namespace town_gui {

// The main screen in the city.
class CityGuiWindow final : public AreaWindow {
 public:
  static constexpr std::string_view BOOSTER_READY_TO_OPEN_IMAGE = "Loot_available",
                                    BOOSTER_NOT_READY_TO_OPEN_IMAGE = "Loot";

  Event<> onDungeonButtonClicked, onCharactersButtonClicked, onChatButtonClicked, onLootClicked,
      onBankButtonClicked;

  UIMode uiMode() const override { return UIMode::City | UIMode::SafeTimeWindow; }
  TopBarMode uiTopBarMode() const override;
  BubbleTag visibleBubbles() const override;

  void InitCounters(dungeons::IDungeonManager& dungeonManager);
  void InitBoosterCounter(std::function<int()> getReadyToOpenBoosterCount,
                          inventory::IBoosterService& boosterService);
  // Updates the number on the loot button. If this screen is visible, waits until rewards and other windows
  // are closed, and then drops new boxes and keys onto the button.
  void UpdateBoosterCounter(inventory::IBoosterService& boosterService);
  // Sets how many heroes are ready to go into a dungeon. At 0 the text stays as it was, because the badge
  // with the text is hidden.
  void SetCharactersCount(int32_t counter);
  void SetNoRunSlotsState(bool featureUnlocked) { SetSlotsState(false, featureUnlocked); }
  void SetHasSlotsState() { SetSlotsState(true, false); }

 private:
  NavigationAreaType area() const override { return NavigationAreaType::City; }
  void OnCreated() override;
  bool animateChangeVisible() const override { return true; }
  void SetSlotsState(bool hasSlots, bool canBuy);
  void UpdateLootLook();
  Routine UpdateCounterRoutine(inventory::IBoosterService* boosterService);

  AUTHORED(SceneObject, _dungeonQueueLocaltion);
  AUTHORED(ButtonProxy, _characterButton);
  AUTHORED(ButtonProxy, _lootButton);
  AUTHORED(ButtonProxy, _chatButton);
  AUTHORED(ButtonProxy, _dungeonButton);
  AUTHORED(ButtonProxy, _buySlotsButton);
  AUTHORED(ButtonProxy, _bankButton);
  AUTHORED(NotificationView, _notification);
  AUTHORED(SceneObject, _notificationContainer);
  AUTHORED(SlotCounterView, _slotCounterView);
  AUTHORED(SlotCounterView, _lootCounterView);
  AUTHORED(Image, _boosterImage);
  AUTHORED(CanvasGroup, _boosterReadyEffect);
  AUTHORED(ParticleSystem, _dropParticles);
  AUTHORED(Text, _charactersReadyCount);

  RunningRoutine _lootCounterUpdate;
  std::set<std::string> _dropped;  // new boxes and keys whose drop was already shown
  LazyInjection<economy::IRewardTaskService> _rewardTaskService;
  LazyInjection<IGUIManager> _guiManager;
};

}  // namespace town_gui
