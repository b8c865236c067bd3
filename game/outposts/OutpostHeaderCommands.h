#pragma once

#include "core/commands/Command.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace outposts {

// Makes the HUD show this widget as the header of the visited outpost.
struct AttachOutpostHeaderCommand : Command<"show.outpost_header_widget"> {
  Ref<SceneObject> outpostHeaderWidget;
};
// Makes the HUD destroy the outpost's header.
struct ClearOutpostHeaderCommand : Command<"clear.outpost_header_widget"> {};

}  // namespace outposts
