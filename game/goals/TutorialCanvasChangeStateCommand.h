#pragma once

#include "core/commands/Command.h"
#include "libs/base/Enums.h"

namespace goals {

// Shows or hides the tutorial's markers, which would cover parts of some windows.
struct TutorialCanvasChangeStateCommand : Command<"internal.trigger.change_tutorial_canvas_state"> {
  MEMBER_ENUM(Action, int32_t, Show = 0, Hide)
  Action action = Action::Show;
};

}  // namespace goals
