#pragma once

#include "core/commands/Command.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace outposts {

// The first makes the HUD show this widget as the header of the open outpost; the second destroys the header.
struct AttachOutpostHeaderCommand : Command<"show.outpost_header_widget"> {
  Ref<SceneObject> outpostHeaderWidget;
};
struct ClearOutpostHeaderCommand : Command<"clear.outpost_header_widget"> {};

}  // namespace outposts
