#pragma once

#include "core/commands/Command.h"

namespace profile_gui {

// The HUD sends these, because it may not include the profile windows.
struct OpenMyProfileCommand : Command<"gui.open.my_profile"> {};
struct OpenAvatarEditorCommand : Command<"gui.open.avatar_editor"> {};

}  // namespace profile_gui
