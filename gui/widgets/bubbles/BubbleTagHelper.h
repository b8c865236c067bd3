#pragma once

#include "core/scenes/SceneType.h"
#include "gui/widgets/bubbles/BubbleTag.h"
#include "gui/widgets/bubbles/TimerType.h"

namespace gui {

// The bubbles over furniture have different tags in the shop and in outposts.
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
