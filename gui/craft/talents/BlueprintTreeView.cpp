/*
 * Builds a tree of talents from pooled widgets, places them by column and row, links each to its
 * parents and fits the scrolled content to the result. Init clears the shown tree first, so it
 * serves a change of subtype as well as a refresh after an upgrade.
 */
#include "gui/craft/talents/BlueprintTreeView.h"

#include "core/pools/SimplePoolManager.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/craft/talents/SkillTreeItem.h"
#include "gui/craft/talents/TalentItemWidget.h"
#include "libs/logging/CustomLog.h"

namespace craft_gui {

void BlueprintTreeView::Init(const SkillTreeItem* tree, bool isUpgraded) {
  Clear();
  // A null tree leaves the view empty.
  if (!tree) return;
  const auto& nodes = tree->template_().nodes;
  if (!nodes.Find(tree->template_().root_node))
    return CustomLog::LogError("Can't find root " + tree->template_().root_node);
  float maxY = 0;
  for (const auto& [id, node] : nodes) {
    auto widget = SimplePoolManager::Spawn(TalentWidgetTemplate, &_content->object()).As<TalentItemWidget>();
    if (!widget) return;
    _tallentWidgets.push_back(widget);
    auto level = int32_t(tree->GetNodeLevel(id));
    // A talent at level 0 is open as soon as its first level can be set. The same flag colours its
    // links.
    bool open = level > 0 || tree->CanSetLevel(id, 1);
    widget->Init(id, node.client.icon, open, level, int32_t(node.levels.size()));
    // The widget drops its handlers when it is released, so each use has to add this one again.
    widget->onClick.Add(this, &BlueprintTreeView::OnClick);
    widget->object().SetName(id);
    // The widget's lines to the talent's parents must lie behind the parents' widgets.
    widget->object().SetAsFirstSibling();
    // For example, column 3 and row 2 give x = 220 and y = 372 + 225 = 597.
    Vector2 place = GetPos(node.client.column, node.client.row, BottomSafeArea);
    widget->transform().SetLocalScale(Vector3::One());
    widget->transform().SetLocalPosition({});
    widget->transform().rect()->SetAnchoredPosition(place);
    maxY = std::max(maxY, place.y);
    for (const std::string& parentId : node.parents.nodes)
      if (const SkillTreeNodeTemplate* parent = nodes.Find(parentId);
          parent && !widget->EnableLink(node.client.column - parent->client.column,
                                        node.client.row - parent->client.row, open, node.client.column == 2))
        CustomLog::LogError("Wrong link: parentId:: " + parentId + " node: " + id);
  }
  SetTreeHeight(maxY + TopSafeArea);
  if (!isUpgraded) ResetScroll();
}

// A tree that is smaller than the window is centred.
void BlueprintTreeView::SetTreeHeight(float height) {
  float room = _viewPort->height(), total = _treeTopDownOffset.x + height + _treeTopDownOffset.y;
  _content->SetHeight(height);
  _contentContainer->SetHeight(std::max(room, total));
  // With a height of 822 and offsets of 50 and 50, the total is 922. A viewport of 1000 puts the
  // content at 89, one of 800 puts it at 50 and lets it scroll.
  _content->SetAnchoredPosition({0, room < total ? _treeTopDownOffset.y : (room - height) / 2});
}

void BlueprintTreeView::Clear() {
  for (const Ref<TalentItemWidget>& widget : std::exchange(_tallentWidgets, {}))
    if (widget) widget->Release();
}

void BlueprintTreeView::ResetScroll() {
  scrollRect->StopMovement();
  scrollRect->SetVerticalNormalizedPosition(0);
}

}  // namespace craft_gui
