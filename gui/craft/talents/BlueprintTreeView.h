#pragma once

#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"

namespace craft {
class SkillTreeItem;
}
namespace engine {
class ScrollView;
}

namespace craft_gui {

class TalentItemWidget;

// A tree of talents that scrolls vertically. Clear returns the talents' widgets to their pool.
class BlueprintTreeView final : public UIElement {
 public:
  static constexpr float TopSafeArea = 225, BottomSafeArea = 225, ElementsSpacing = 180, ElementSize = 192,
                         ColumnWidth = 220;
  static constexpr const char* TalentWidgetTemplate = "TalentItemWidget";

  Event<const std::string&> onTallentClicked;

  AUTHORED(ScrollView, scrollRect);

  // Replaces the shown tree. If `isUpgraded` is true, the scroll position stays.
  void Init(const SkillTreeItem* tree, bool isUpgraded = false);
  void Clear();
  void ResetScroll();
  // Column 2 is the middle, row 1 the lowest.
  static Vector2 GetPos(int32_t column, int32_t row, float bottomOffset) {
    return {float(column - 2) * ColumnWidth, float(row - 1) * (ElementSize + ElementsSpacing) + bottomOffset};
  }

 private:
  void SetTreeHeight(float height);
  void OnClick(const std::string& talentId) { onTallentClicked.Raise(talentId); }

  AUTHORED(RectTransform, _viewPort);
  AUTHORED(RectTransform, _contentContainer);
  AUTHORED(RectTransform, _content);
  SETTING(Vector2, _treeTopDownOffset);  // above the tree (x) and below it (y)

  std::vector<Ref<TalentItemWidget>> _tallentWidgets;
};

}  // namespace craft_gui
