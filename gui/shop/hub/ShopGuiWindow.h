#pragma once

#include <cfloat>

#include "gui/hud/navigation/AreaWindow.h"

namespace craft_gui {
class CraftQueueView;
}
namespace engine {
class Text;
}
namespace gui {
class CustomProgressBar;
}

namespace shop_gui {

// The label of the inventory button. It shows the title or, for a while, how full the inventory is.
class ShopGuiWindowInventoryButtonWidget final : public Component {
 public:
  MEMBER_ENUM(State, int32_t, Title = 0, Progress)

  Event<> onAnimationCompleted;  // raised when the label shows the title again

  // If `withRollbackAnimation` is true, the label shows the title again after a while. If
  // `forceStopAnimation` is true, the label stays in `state` until the next call.
  void SwitchTo(State state, bool withRollbackAnimation, bool forceStopAnimation);
  void SetProgress(float progress);
  void SetProgressText(std::string text);
  // The time until the title returns is counted only while the label is visible.
  void OnShown() { _showing = true; }
  void OnHide() { _showing = false; }

 private:
  void Frame() override;

  AUTHORED(Text, _title);
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(Text, _progressText);
  bool _showing = false, _animationPlaying = false;
  float _showingTimer = FLT_MAX;
};

// The main screen in the player's own shop.
class ShopGuiWindow final : public AreaWindow {
 public:
  Event<> onDesignButtonClicked, onInventoryButtonClicked, onCharactersButtonClicked, onChatButtonClicked,
      onBankButtonClicked;
  Event<> onOpened;  // raised each time the window is shown

  UIMode uiMode() const override;
  TopBarMode uiTopBarMode() const override;
  BubbleTag visibleBubbles() const override;

  void ShowWith(bool isModal) override;

  const Ref<craft_gui::CraftQueueView>& craftQueue() const { return _craftQueue; }
  const Ref<ShopGuiWindowInventoryButtonWidget>& inventoryButtonWidget() const {
    return _inventoryButtonWidget;
  }
  // Sets how many heroes are ready to enter a dungeon. Ignores 0, because the number is hidden then.
  void SetCharactersCount(int32_t counter);
  // Shows the store's badge for the ad-free subscription, even if the player has seen it before.
  void SendNotif();

 private:
  NavigationAreaType area() const override { return NavigationAreaType::Shop; }
  void OnCreated() override;
  bool animateChangeVisible() const override { return true; }

  AUTHORED(craft_gui::CraftQueueView, _craftQueue);
  AUTHORED(ButtonProxy, _designButton);
  AUTHORED(ButtonProxy, _inventoryButton);
  AUTHORED(ShopGuiWindowInventoryButtonWidget, _inventoryButtonWidget);
  AUTHORED(ButtonProxy, _charactersButton);
  AUTHORED(ButtonProxy, _bankButton);
  AUTHORED(ButtonProxy, _chatButton);
  AUTHORED(Text, _charactersReadyCount);
};

}  // namespace shop_gui
