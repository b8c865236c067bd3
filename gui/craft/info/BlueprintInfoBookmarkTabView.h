/*
 * Declares a sort button that reports clicks by id: Init stores the id, and a click raises
 * onClickSortButton with it. Before Init the id is empty, so Init has to come before the first
 * click.
 */
#pragma once

#include "engine/ui/UIElement.h"
#include "gui/controls/switches/ISortButton.h"

namespace engine {
class Button;
class Text;
}  // namespace engine
namespace gui {
class SelectedTab;
}

namespace craft_gui {

// A tab that only has a title, and can't be locked.
class BlueprintInfoBookmarkTabView final : public UIElement, public ISortButton {
 public:
  static constexpr const char* BluePrintInfoItemTap = "Views/Grid/Cells/BookmarkButtonTabView";

  const std::string& SortItemId() const override { return _sortItemId; }
  void Init(const std::string& sortItemId, const std::string& localizedText, const std::string&,
            bool) override;
  void SetSelected(int enableIndex, int index, int maxIndex) override;
  SceneObject& sceneObject() const override { return object(); }
  // Requests to lock the tab are ignored, so they don't stop its clicks.
  void SetLocked(bool, ButtonLockReasons) override {}

 private:
  void Created() override;
  // Listeners get a copy of the id, so it stays unchanged for them even if one of them calls Init
  // during the event.
  void OnClick() { onClickSortButton.Raise(std::string(_sortItemId)); }

  AUTHORED(Text, _title);
  AUTHORED(Button, _button);
  AUTHORED(SelectedTab, _selectedTab);

  std::string _sortItemId;
};

}  // namespace craft_gui
