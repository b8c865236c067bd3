#pragma once

#include "core/scenes/SceneType.h"
#include "gui/widgets/bubbles/BubbleTag.h"
#include "gui/widgets/bubbles/TimerType.h"

namespace gui {

// Furniture has one set of bubbles in the shop, and another in the outposts.
struct BubbleTagHelper {
  static constexpr BubbleTag GetMapItemUpgradeTag(SceneType scene) {
    return scene == SceneType::shopScene ? BubbleTag::MapItemUpgrade : BubbleTag::MapItemUpgradeOutpost;
  }
  static constexpr BubbleTag GetMapItemLevelTag(SceneType scene) {
    return scene == SceneType::shopScene ? BubbleTag::MapItemLevel : BubbleTag::MapItemLevelOutpost;
  }
  static constexpr TimerType GetMapItemTimerType(SceneType scene) {
    return scene == SceneType::shopScene ? TimerType::MapItem : TimerType::MapItemOutpost;
  }
};

}  // namespace gui
