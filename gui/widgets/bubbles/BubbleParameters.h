#pragma once

#include <optional>
#include <vector>

#include "core/scenes/SceneType.h"
#include "engine/scene/Transform.h"
#include "game/scene/camera/GameCameraType.h"
#include "gui/widgets/bubbles/BubbleTag.h"

namespace gui {

// Only one bubble of a group is visible: the one with the lowest priority number.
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
  std::optional<BubbleScalingParametrs> scaling;  // none: as in the bubble's template
  Vector2 constantUIOffset;
  bool isOverWindows = false;
  // A bubble belongs to a group only if both values are set.
  BubbleGroup bubbleGroup = BubbleGroup::None;
  int32_t bubblePriority = EmptyBubblePriority;
};

}  // namespace gui
