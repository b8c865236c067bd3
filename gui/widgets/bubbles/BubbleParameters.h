#pragma once

#include <optional>
#include <vector>

#include "core/scenes/SceneType.h"
#include "engine/scene/Transform.h"
#include "game/scene/camera/GameCameraType.h"
#include "gui/widgets/bubbles/BubbleTag.h"

namespace gui {

// Only the bubble with the lowest `bubblePriority` of a group is visible. `None` isn't a group.
ENUM(BubbleGroup, int32_t, None = 0, OverWindows)

struct BubbleScalingParametrs {
  Vector2 size{1, 1};  // the bubble's scale when the camera is nearest, and when it is farthest
  static BubbleScalingParametrs DontScale() { return {}; }
  FIELDS(size)
};

// What a new bubble follows, and when it is visible.
struct BubbleParameters {
  static constexpr int32_t EmptyBubblePriority = 0;

  Ref<Transform> anchorTransform;
  std::vector<SceneType> sceneType;
  scene::GameCameraType cameraType = scene::GameCameraType::MainCamera;
  BubbleTag bubbleTag = BubbleTag::Default;
  std::optional<BubbleScalingParametrs> scaling;  // by default, the scaling in the bubble's template
  Vector2 constantUIOffset;
  bool isOverWindows = false;
  // The group is ignored if the bubble has no priority.
  BubbleGroup bubbleGroup = BubbleGroup::None;
  int32_t bubblePriority = EmptyBubblePriority;
};

}  // namespace gui
