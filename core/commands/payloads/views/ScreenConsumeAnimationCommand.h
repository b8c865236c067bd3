#pragma once

#include <optional>
#include <string>

#include "core/commands/Command.h"
#include "engine/Math.h"

namespace payloads {

// How an icon disappears after ScreenConsumeAnimationCommand has shown it.
struct HideActions {
  MEMBER_ENUM(Action, int32_t, Fade = 0, MoveToGlobalPos)
  Action action = Action::Fade;
  Vector3 actionValue;
  float actionDuration = 0;
};

// Shows an icon with an amount, which rises from a place in the world: for example, what a customer has paid.
struct ScreenConsumeAnimationCommand : Command<"animation.screen.change_resources"> {
  std::optional<Vector3> wPosition;  // none: where the camera is looking
  std::string icon;
  std::string iconPath;  // {0} stands for `icon`
  int64_t count = 0;
  float delay = 0;
  HideActions hideAction;
};

}  // namespace payloads
