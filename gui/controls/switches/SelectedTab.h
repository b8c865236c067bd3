#pragma once

#include "engine/ui/Sprite.h"
#include "engine/ui/UIElement.h"
#include "gui/controls/ILockHandleStrategy.h"
#include "gui/core/IStatInfo.h"

namespace engine {
class Image;
class Shadow;
class Text;
}  // namespace engine

namespace gui {

class TabLockedMarker;
class UIMarkerAnchor;

// The look of one tab in a row: selected or not, and with a padlock if it is locked and has a UIMarkerAnchor.
// In templates it is `selectedTab` or `iconTab`.
//
//   _button->AddLockHandlerStrategy(_tab);
//   _tab->Select(chosen, index, count - 1);
class SelectedTab : public UIElement, public ILockHandleStrategy, public IStatInfo {
 public:
  static constexpr float BorderW = 3, DefaultBorderUnActiveSubTabW = 6;

  // `order` is the tab's own index in the row, `maxCount` the index of the last tab.
  void Select(int selectedIndex, int order, int maxCount);
  bool isLocked() const { return _isLocked; }
  // Takes effect in the next frame, and only if the tab has a UIMarkerAnchor.
  void SetLocked(bool lockState);

  void OnChangeLockState(bool isLocked, ButtonLockReasons) override { SetLocked(isLocked); }
  void OnButtonClicked(bool isLocked, ButtonLockReasons) override;

  UIStatInfo& statInfo() final { return _uiStatInfo; }
  const std::string& itemName() const final;

  // The width of an unselected tab's borders, except at the end of the row and next to the selected tab.
  SETTING(float, unselectedBordeW, 0);
  // The width of the borders at the end of the row and next to the selected tab, for sub-tabs. 0 means the
  // default.
  SETTING(float, CustomBorderUnActiveSubTabW, 0);

 protected:
  void Created() override;
  void Started() override;
  void Enabled() override { ShowLock(); }
  void Disabled() override;
  void Destroyed() override;

 private:
  bool isSelected() const { return _selectedIndex == _order; }
  float Border(bool isAtEdge, bool isBesideSelected) const;
  void ShowLock();

  AUTHORED(Image, _background);
  SETTING(Ref<Sprite>, _base);
  SETTING(Ref<Sprite>, _selected);
  AUTHORED(RectTransform, _btnPicRect);
  OPTIONAL(RectTransform, _btnBaseRect);
  OPTIONAL(SceneObject, _leftActiveSeparator);
  OPTIONAL(SceneObject, _rightActiveSeparator);
  SETTING(bool, _mainTabs, true);
  OPTIONAL(Image, _logo);
  OPTIONAL(Shadow, _shadow);
  OPTIONAL(Text, _text);
  SETTING(UIStatInfo, _uiStatInfo);

  Ref<UIMarkerAnchor> _lockIconAnchor;
  Ref<TabLockedMarker> _lockIconMarker;
  int _order = 0, _selectedIndex = 0;
  bool _isLocked = false;
};

}  // namespace gui
