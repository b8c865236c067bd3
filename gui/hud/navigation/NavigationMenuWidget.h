#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/UIElement.h"
#include "gui/controls/ButtonLockReasons.h"
#include "gui/hud/NavigationAreaType.h"
#include "libs/base/Event.h"

namespace engine {
class Button;
class CanvasGroup;
class Image;
}  // namespace engine

namespace gui {

class ButtonProxy;
class SlotCounterView;

// An item of the navigation menu: one area.
class NavigationMenuItemWidget final : public UIElement {
 public:
  Event<NavigationAreaType> clicked;

  NavigationAreaType areaType() const { return _navigationAreaType; }
  // The parts that slide and fade in when the menu opens.
  const Ref<RectTransform>& contentRectTransform() const { return _contentRectTransform; }
  const Ref<CanvasGroup>& canvasGroup() const { return _canvasGroup; }

  // Hides the item of the area that the player is in.
  void UpdateState(NavigationAreaType current);
  void SetNotificationRootVisible(bool isVisible);
  void SetLocked(ButtonLockReasons reason, bool active);

 private:
  void Created() override;

  SETTING(NavigationAreaType, _navigationAreaType, NavigationAreaType::Shop);
  AUTHORED(ButtonProxy, _buttonProxy);
  AUTHORED(RectTransform, _contentRectTransform);
  AUTHORED(CanvasGroup, _canvasGroup);
  OPTIONAL(SceneObject, _notificationRoot);
};

// The list of areas that the player can go to. It slides in from the left, over a darkened screen.
class NavigationMenuWidget final : public UIElement {
 public:
  // BackgroundAlpha is an opacity from 0 to 1. All other values are seconds.
  struct NavigationMenuAnimationSettings {
    float BackgroundAlpha = 0.4f, BackgroundShowDuration = 0.5f, BackgroundHideDuration = 0.2f;
    float MenuItemShowDelay = 0.15f, MenuItemShowDuration = 0.3f, MenuItemHideDuration = 0.2f;
    // The names are swapped: FadeOut is for items that appear.
    float MenuItemFadeOutDuration = 0.1f, MenuItemFadeInDuration = 0.1f;
    FIELDS(BackgroundAlpha, BackgroundShowDuration, BackgroundHideDuration, MenuItemShowDelay,
           MenuItemShowDuration, MenuItemHideDuration, MenuItemFadeOutDuration, MenuItemFadeInDuration)
  };

  Event<> backButtonClicked;
  Event<NavigationAreaType> menuItemClicked;
  Event<bool> menuVisibilityChanged;

  void Init(NavigationAreaType current);
  void ShowMenu();
  void HideMenu(bool withAnimation);
  void SetMenuItemLocked(NavigationAreaType areaType, ButtonLockReasons reason, bool locked);

 private:
  void Created() override;
  void HideImmediately();
  void SwitchMenuTransformVisibility(bool isVisible);
  void ShowRunSlots();
  void OnBackClicked() { backButtonClicked.Raise(); }
  void OnItemClicked(NavigationAreaType area) { menuItemClicked.Raise(area); }

  AUTHORED(SceneObject, _menuTransform);
  AUTHORED(Image, _backImage);
  AUTHORED(Button, _backImageButton);
  AUTHORED_LIST(NavigationMenuItemWidget, _navigationMenuItems, 6);
  SETTING(NavigationMenuAnimationSettings, _animationSettings);
  AUTHORED(SlotCounterView, _runSlotCounter);

  Sequence _menuShowSequence;
};

}  // namespace gui
