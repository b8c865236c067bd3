#pragma once

#include "core/commands/Command.h"

namespace profile_gui {

// Sent by the HUD, which may not include these windows.
struct OpenMyProfileCommand : Command<"gui.open.my_profile"> {};
struct OpenAvatarEditorCommand : Command<"gui.open.avatar_editor"> {};

}  // namespace profile_gui
