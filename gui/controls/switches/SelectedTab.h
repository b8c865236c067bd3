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

// Shows whether one tab in a row is selected, and whether the tab is locked. Only tabs with a UIMarkerAnchor
// have a padlock. In templates it is `selectedTab` or `iconTab`.
//
//   _button->AddLockHandlerStrategy(_tab);
//   _tab->Select(chosen, index, count - 1);
class SelectedTab : public UIElement, public ILockHandleStrategy, public IStatInfo {
 public:
  static constexpr float BorderW = 3, DefaultBorderUnActiveSubTabW = 6;

  // `order` is the index of this tab in the row, `maxCount` the index of the last tab.
  void Select(int selectedIndex, int order, int maxCount);
  bool isLocked() const { return _isLocked; }
  // Takes effect in the next frame, and only if the tab has a UIMarkerAnchor.
  void SetLocked(bool lockState);

  void OnChangeLockState(bool isLocked, ButtonLockReasons) override { SetLocked(isLocked); }
  void OnButtonClicked(bool isLocked, ButtonLockReasons) override;

  UIStatInfo& statInfo() final { return _uiStatInfo; }
  const std::string& itemName() const final;

  // The width of the border between two unselected tabs.
  SETTING(float, unselectedBordeW, 0);
  // The width of an unselected tab's border at an end of the row, or beside the selected tab. 0 means
  // DefaultBorderUnActiveSubTabW. Main tabs always use BorderW.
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
