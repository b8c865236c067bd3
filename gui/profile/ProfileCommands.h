#pragma once

#include "core/commands/Command.h"

namespace profile_gui {

// For the HUD, which doesn't know these windows.
struct OpenMyProfileCommand : Command<"gui.open.my_profile"> {};
struct OpenAvatarEditorCommand : Command<"gui.open.avatar_editor"> {};

}  // namespace profile_gui
