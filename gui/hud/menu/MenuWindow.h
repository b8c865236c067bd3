#pragma once

#include "gui/common/locks/UnlockableFeatureAgent.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class CanvasGroup;
class RawImage;
class Texture;
}  // namespace engine

namespace gui {

class Grayscaler;
class TabLockedMarker;
class UIMarkerAnchor;

// An entry of the menu. While its feature is locked, it is grey with a padlock, and a tap shows a warning.
class MenuItemView final : public UIElement {
 public:
  Event<> onMenuClick;

  void SetLockView(bool isLock);
  void OnStatusChanged(bool isAvailable) { SetLockView(!isAvailable); }

 private:
  void Started() override;
  void OnClick();

  AUTHORED(CanvasGroup, _root);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(Grayscaler, _grayscaler);
  AUTHORED(UIMarkerAnchor, _lockedMarker);
  OPTIONAL(CanvasGroup, _notificationRoot);
  // Always locked; a tap shows "Coming soon".
  SETTING(bool, _fake, false);
  // The feature that unlocks the entry; `unknown`: it needs none.
  SETTING(FeatureType, _featureType, FeatureType::unknown);

  UnlockableFeatureAgent _unlockable;
  Ref<TabLockedMarker> _lockIconMarker;
  bool _isLocked = false;
};

// The game's main menu, with the player's portrait.
class MenuWindow final : public GUIDialog {
 public:
  AUTHORED(MenuItemView, customizationMenuItem);
  AUTHORED(MenuItemView, settingsMenuItem);
  AUTHORED(MenuItemView, bankMenuItem);
  AUTHORED(MenuItemView, mailMenuItem);
  AUTHORED(MenuItemView, newsMenuItem);
  AUTHORED(MenuItemView, achievementsMenuItem);
  AUTHORED(MenuItemView, dailyBonusMenuItem);

  void SetPlayerAvatar(const Ref<Texture>& texture);

 private:
  void RefreshSafeZone(int indentSize) override;

  AUTHORED(RawImage, _avatar);
  AUTHORED(RectTransform, _background);  // covers the whole screen, even outside the safe area
};

}  // namespace gui
