#pragma once

#include <optional>
#include <vector>

#include "engine/motion/Tween.h"
#include "game/inventory/repair/IRepairItemManager.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class CanvasGroup;
class Text;
}  // namespace engine
namespace gui {
class BuyButton;
}

namespace inventory_gui {

class BrokenInvItemListItem;

// Shows the items that broke during a dungeon run. Buttons repair the selected one or all.
class RepairItemWindow final : public GUIDialog {
 public:
  using AllPrice = std::optional<economy::PriceFactories::Repair>;

  Event<bool /*forward*/> onScroll;
  Event<> onRepairSingleForFreeClick, onRepairSingleForHardClick, onRepairAllHardForClick, onAdsButtonClick;
  Event<> onCancelRepairClick;  // the listener closes the window

  // The seconds after a repair until the next item is shown, or until the window closes.
  SETTING(float, autoScrollWaitTime, 2);
  SETTING(float, finishRepairWaitTime, 2);

  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::playerLevel | TopBarMode::close;
  }
  void CloseFromTopBar() override { onCancelRepairClick.Raise(); }

  void SetItems(const std::vector<RepairItem>& items, int32_t freeRepairCount);
  // `allRepairPrice` is empty for the only broken item, which hides the arrows and the button to repair all.
  void SetCurrent(int32_t itemIndex, const InventoryItem& item, const AllPrice& allRepairPrice);
  void EnableControls();
  void DisableControls();

  // ---- free repairs
  void SetFreeRepairCount(int32_t count);
  void SetAdsButtonVisible(bool isVisible, int32_t tries = 0);
  // ShowFreeRepairAvailable fades in the hint to tap the repair bench. ResetFreeRepairClickTitle fades it
  // out.
  void ShowFreeRepairAvailable();
  void ResetFreeRepairClickTitle();

  // ---- showing the results of repairs
  void Repair(int32_t itemIndex);
  void UpdateFreeRepairs(int32_t freeRepairCount, bool lastWasSuccess);
  void ShowSuccessHardRepair();
  void AllItemsRepairedForHard();
  void ShowFinishRepairsState();

 private:
  void OnCreated() override;
  void RestartHelpHand();
  void StopHelpHand();
  void FadeHint(float alpha);
  void ShowResult(std::string_view key, const Color& color);
  void ChangeDiscount(int32_t discount);

  AUTHORED_LIST(BrokenInvItemListItem, _items, 1);
  AUTHORED(Text, _itemTitle);
  AUTHORED(Text, _rarityText);
  AUTHORED(CanvasGroup, _arrowsGroup);
  AUTHORED(ButtonProxy, _arrowLeft);
  AUTHORED(ButtonProxy, _arrowRight);

  AUTHORED(CanvasGroup, _controlsGroup);
  AUTHORED(ButtonProxy, _freeRepairButton);  // the repair bench itself
  AUTHORED(ButtonProxy, _repairForFreeButton);
  AUTHORED(BuyButton, _repairForAdsButton);
  AUTHORED(BuyButton, _repairForHardButton);
  AUTHORED(BuyButton, _repairAllForHardButton);

  AUTHORED(Text, _freeRepairResult);
  AUTHORED(Text, _freeRepairCount);
  AUTHORED(SceneObject, _freeRepairBuffIndicator);
  AUTHORED(ButtonProxy, _freeRepairTooltipButton);
  AUTHORED(SceneObject, _helpHand);
  AUTHORED(CanvasGroup, _repairClickTextContainer);

  AUTHORED(SceneObject, _discountRoot);
  AUTHORED(Text, _discountText);
  // The badge's angle and height: x while it is visible, y while it is hidden.
  SETTING(Vector2, _discountRotationFromTo);
  SETTING(Vector2, _discountLocalMoveFromTo);

  Sequence _freeRepairAnimations, _discountAnimations, _helpHandTween;
  Tween _hintFade;
  int32_t _lastDiscount = 0;
  bool _hasFreeRepairs = false;
};

}  // namespace inventory_gui
