#pragma once

#include "engine/Math.h"
#include "engine/ui/UIElement.h"
#include "gui/controls/switches/ISortButton.h"

namespace engine {
class Image;
class LayoutElement;
class Text;
}  // namespace engine

namespace gui {

class ButtonProxy;
class SelectedTab;

// A tab with an icon. Its title is shown while it is selected, or always with `enableAlreadyShowName`. In
// templates it is `sortButton`.
class SortButtonView final : public UIElement, public ISortButton {
 public:
  static constexpr const char *InventoryTap = "Views/Grid/Cells/SortButtonView",
                              *BluePrintTap = "Views/Grid/Cells/BlueprintTabView",
                              *BluePrintItemsTap = "Views/Grid/Cells/BlueprintItemTabView";

  // `iconName` is the name of a filter's icon in Init, and the address of any icon in InitGeneral.
  void Init(const std::string& sortItemId, const std::string& localizedTitle, const std::string& iconName,
            bool enableAlreadyShowName) override;
  void InitGeneral(const std::string& sortItemId, const std::string& localizedTitle,
                   const std::string& iconName, bool enableAlreadyShowName);

  const std::string& SortItemId() const override { return _sortItemId; }
  void SetSelected(int enableIndex, int index, int maxIndex) override;
  SceneObject& sceneObject() const override { return object(); }
  void SetLocked(bool isLocked, ButtonLockReasons reason) override;
  void ClearAllListners() { onClickSortButton.Clear(); }
  void ForceRebuildLayoutImmediate();

 private:
  void Created() override;
  void OnClick() { onClickSortButton.Raise(std::string(_sortItemId)); }

  OPTIONAL(Text, _title);
  SETTING(Ref<LayoutElement>, _layoutElement);  // enabled only while the tab is selected
  AUTHORED(Image, _icon);
  AUTHORED(ButtonProxy, _sortButton);
  AUTHORED(SelectedTab, _selectedTab);
  SETTING(bool, _useCustomIconSizes, false);
  SETTING(float, _activeSize, 0);
  SETTING(float, _inactiveSize, 0);
  SETTING(Color, _activeColor, 1, 1, 1, 1);
  SETTING(Color, _inactiveColor, 1, 1, 1, 0.73f);

  std::string _sortItemId;
  bool _enableAlreadyShowName = false;
};

}  // namespace gui
