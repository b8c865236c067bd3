#pragma once

#include "core/commands/Command.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace outposts {

// The HUD shows this as the header of the open outpost; and destroys what it shows so.
struct AttachOutpostHeaderCommand : Command<"show.outpost_header_widget"> {
  Ref<SceneObject> outpostHeaderWidget;
};
struct ClearOutpostHeaderCommand : Command<"clear.outpost_header_widget"> {};

}  // namespace outposts
