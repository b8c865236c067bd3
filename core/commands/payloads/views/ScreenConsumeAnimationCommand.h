#pragma once

#include <optional>
#include <string>

#include "core/commands/Command.h"
#include "engine/Math.h"

namespace payloads {

// How a number that has risen from somewhere leaves the screen.
struct HideActions {
  MEMBER_ENUM(Action, int32_t, Fade = 0, MoveToGlobalPos)
  Action action = Action::Fade;
  Vector3 actionValue;
  float actionDuration = 0;
};

// An icon with an amount rises from a place in the world: what a customer pays, what an arcade drops.
struct ScreenConsumeAnimationCommand : Command<"animation.screen.change_resources"> {
  std::optional<Vector3> wPosition;  // none: where the camera looks
  std::string icon;
  std::string iconPath;  // "Content/MainResources/{0}"
  int64_t count = 0;
  float delay = 0;
  HideActions hideAction;
};

}  // namespace payloads
