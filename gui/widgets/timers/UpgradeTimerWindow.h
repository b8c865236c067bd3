#pragma once

#include <functional>
#include <optional>

#include "game/data/PriceContainer.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace gui {

class BuyButton;
class UpgradeTimerBubble;

// Shows an upgrade, an expansion or a craft in progress, and offers to finish it earlier. All buttons except
// the one for a video close the window.
//
//   _window->InitItem(title, icon, fromLevel, toLevel);
//   _window->SetHardPrice(price);
//   _window->InitTimer(timerName, isComplete);
class UpgradeTimerWindow final : public GUIDialog {
 public:
  Event<> onComplete;
  Event<const PriceContainer&> onHardSpeedUp, onSpeedUp;  // with the current price
  Event<> onAdvertisementSpeedUp;
  Event<> OnAdsButtonShown;  // every second while the button for a video is visible

  TopBarMode uiTopBarMode() const override { return _uiTopBarMode; }

  // ---- what the window shows. Call InitRegion, InitItem or InitSkipCraft before the other functions.
  void InitRegion();
  void InitItem(std::string_view nameKey, const std::string& logoName, int32_t fromLevel, int32_t toLevel);
  void InitSkipCraft(std::string name, const std::string& iconAddress);
  void InitForOutpost() { _uiTopBarMode = TopBarMode::hard | TopBarMode::playerLevel; }
  void InitTimer(const std::string& requestId, bool isCompleteState);

  // ---- ways to finish earlier

  // Both take the price for the timer's whole duration, but the buttons show that for the time left.
  void SetHardPrice(const PriceContainer& price);
  void SetPrice(const PriceContainer& price);
  // `skipTime` returns how many seconds a video would save now. If it returns 0, no video is offered.
  void SetAdvertisementSkipFunc(std::function<double()> skipTime, AdActionType adActionType);

 private:
  void OnCreated() override;
  void SetTexts(std::string_view titleKey, std::string_view barKey, std::string_view buttonKey);
  void ShowIconOf(bool isFurniture, bool withLevels);
  void UpdatePrice(double total, double left);
  void UpdateButtons();
  // The price for the time left. `price` is for the whole duration.
  PriceContainer Shrunk(PriceContainer price) const;
  void CloseAtOnce() { CloseWith({.withAnimation = false}); }

  AUTHORED(Text, _title);
  AUTHORED(Text, _name);
  AUTHORED(SceneObject, _mapItemContainer);
  AUTHORED(Image, _mapItemImage);
  AUTHORED(SceneObject, _invItemContainer);
  AUTHORED(Image, _invItemImage);
  AUTHORED(SceneObject, _levels);
  AUTHORED(Text, _fromLevel);
  AUTHORED(Text, _toLevel);
  AUTHORED(UpgradeTimerBubble, _timeWidget);
  AUTHORED(Text, _completeTimerText);
  AUTHORED(ButtonProxy, _completeBtn);
  AUTHORED(Text, _completeBtnText);
  AUTHORED(BuyButton, _hardBtn);
  AUTHORED(BuyButton, _speedUpBtn);
  AUTHORED(BuyButton, _adButton);

  std::optional<PriceContainer> _hardPrice, _price;
  std::function<double()> _getSkipTimeFunc;
  AdActionType _adActionType = AdActionType::skip_map_item_upgrade;
  double _total = 1, _left = 1;
  TopBarMode _uiTopBarMode = TopBarMode::hard | TopBarMode::energy | TopBarMode::playerLevel;
};

}  // namespace gui
