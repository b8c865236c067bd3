#pragma once

#include <memory>

#include "game/data/DealType.h"
#include "game/goals/ITutorialTabWrapper.h"
#include "gui/core/GUIDialog.h"
#include "gui/town/TownForward.h"

namespace commands {
class Timer;
}
namespace gui {
class ArchetypeWidget;
class ScrollRectCarouselView;
}  // namespace gui
namespace heroes_gui {
class WorkerAvatarView;
}
namespace towndefence_gui {
class DefenceBuffWidget;
}

namespace town_gui {

class BuildingResourcesCounterWidget;
class BuildingUpgradeWidget;
class BuildingWindowBonusesView;

ENUM(DiscountState, int32_t, Available = 0, LowRank, Active, Cooldown)

// The window of a building that the player owns: investments, upgrades, its levels, and the guild's discount.
class BuildingWindow final : public GUIDialog, public goals::ITutorialTabWrapper {
 public:
  static constexpr int InvestTab = 0, LevelsTab = 1;
  using Model = std::shared_ptr<TownBuildingViewModel>;

  Event<bool> arrowList;  // true: to the next building, false: to the previous one
  Event<int> onSelectTab;
  Event<DealType> onInvest;
  // Raised with 1 by the plus button, and with -1 by the minus button.
  Event<int> onProgress, onProgressHoldStart;
  Event<> onProgressHoldEnd, onOpenBonusListClicked, onAssignDiscount;

  TopBarMode uiTopBarMode() const override;
  bool isTabletWindow() const { return _isTabletWindow; }
  goals::ITutorialElementsWrapper::Elements GetTabs() const override;

  // Shows a building. The selected tab stays the same.
  void Init(Model model, int32_t discountPercent);
  void SelectTab(int index);
  // Updates the level, the progress and the prices. `countToInvest` is how many investments the player would
  // buy with one tap.
  void Refresh(int32_t countToInvest);
  // How many more investments the player can make at this level. The last one isn't counted until he meets
  // the next level's requirements.
  int32_t OpenInvestments() const;
  // `timer` runs until the guild can choose another building for its discount; it may be null.
  void SetDiscountState(DiscountState state, std::shared_ptr<Timer> timer);
  // The timer's remaining seconds, plus one because the text cuts off fractions. 0 without a timer.
  double GetTimerDuration() const;
  Vector3 GetInvestButtonPos(DealType dealType) const;
  // Shows a siege's effect on the building. `isBuff`: it is an advantage. `timeLeft` is in seconds.
  void UpdateBuffEffect(bool active, bool isBuff, double timeLeft);

  AUTHORED(BuildingUpgradeWidget, buildingUpgradeWidget);
  AUTHORED(BuildingResourcesCounterWidget, resourcesCounterWidget);
  AUTHORED(ScrollRectCarouselView, carouselView);

 private:
  void OnCreated() override;
  void Frame() override;
  void OnSelectTab(int index);
  void SetPrice(BuyButton& button, SceneObject& discountBadge, bool isSoft, int32_t count);

  SETTING(bool, _isTabletWindow, false);
  AUTHORED(Text, _buildingName);
  AUTHORED(Text, _buildingType);
  AUTHORED(Text, _level);
  AUTHORED(Text, _description);
  AUTHORED(ButtonProxy, _arrowLeft);
  AUTHORED(ButtonProxy, _arrowRight);
  AUTHORED(ArchetypeWidget, _tabsWidget);
  AUTHORED_LIST(CanvasGroup, _tabs, 3);
  AUTHORED(BuildingWindowBonusesView, _bonusesView);
  AUTHORED(ButtonProxy, _bonusHistoryButton);
  AUTHORED(towndefence_gui::DefenceBuffWidget, _defenceBuffWidget);

  AUTHORED(SceneObject, _investContainer);
  AUTHORED(SceneObject, _maxLevelContainer);
  AUTHORED(SceneObject, _resourcesCounterWidgetPanel);
  AUTHORED(Text, _currentLevel);
  AUTHORED(Text, _nextLevel);
  AUTHORED(CustomProgressBar, _progress);
  AUTHORED(ButtonProxy, _plusProgress);
  AUTHORED(ButtonProxy, _minusProgress);
  AUTHORED(BuyButton, _softInvest);
  AUTHORED(BuyButton, _hardInvest);
  AUTHORED(SceneObject, _softPriceDiscountBadge);
  AUTHORED(SceneObject, _hardPriceDiscountBadge);
  AUTHORED(NotificationView, _investSoftButtonNotification);
  AUTHORED(NotificationView, _investHardButtonNotification);

  AUTHORED(heroes_gui::WorkerAvatarView, _workerView);
  AUTHORED(Text, _discountDescription);
  AUTHORED(SceneObject, _assignDiscount);
  AUTHORED(SceneObject, _restrictionDiscount);
  AUTHORED(SceneObject, _activeDiscount);
  AUTHORED(SceneObject, _cooldawnDiscount);
  AUTHORED(ButtonProxy, _assignButton);
  AUTHORED(Text, _cooldawnText);

  Model _model;
  std::shared_ptr<Timer> _coolDownTimer;
  int _lastArchetype = InvestTab;
};

}  // namespace town_gui
