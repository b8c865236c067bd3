/*
 * Spawns a short-lived widget for each resource claimed from an outpost. CreateClaimAnimation
 * filters and orders the resources, places the widgets and gives each a later start. Init then
 * fills a widget in and hands it a callback that destroys the widget's own object, so the creator
 * keeps no reference.
 */
#include "gui/town/map/GlobalMapResourcesAnimationWidget.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/core/IGUILoader.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace town_gui {

void GlobalMapResourcesAnimationWidget::CreateClaimAnimation(std::span<const Vector3> positions,
                                                             const outposts::OutpostState& outpostState,
                                                             IGUILoader& guiLoader,
                                                             const Ref<SceneObject>& parent) {
  // Guards positions.back() below, which is undefined for an empty span.
  if (positions.empty()) return;
  std::vector<std::pair<std::string, outposts::ResourceInfo>> claimed;
  for (const auto& [key, info] : outpostState.resources)
    if (int64_t(info.amount) != 0) claimed.emplace_back(key, info);
  // A stable partition keeps the other resources in their order.
  std::ranges::stable_partition(claimed, [](const auto& it) { return it.second.type != ResourceType::hard; });

  float delay = 0;
  for (size_t i = 0; i < claimed.size(); ++i) {
    Ref<GlobalMapResourcesAnimationWidget> widget =
        guiLoader.LoadWidget<GlobalMapResourcesAnimationWidget>(parent);
    // A lone resource takes the last position, and so do surplus ones: with 3 positions, 4
    // resources go to positions 0, 1, 2 and 2.
    widget->transform().SetPosition(claimed.size() == 1 || i >= positions.size() ? positions.back()
                                                                                 : positions[i]);
    widget->Init(delay, claimed[i].first, int64_t(claimed[i].second.amount));
    delay += widget->_animationStepDelay;
  }
}

void GlobalMapResourcesAnimationWidget::Init(float extraDelay, const std::string& icon, int64_t count) {
  GUIConstants::LoadResourceSprite(_image, icon);
  _countText->SetText(std::to_string(count));
  _animationSetter->extraDelay = extraDelay;
  _animationSetter->Init({this, [this] { object().Destroy(); }});
}

}  // namespace town_gui
