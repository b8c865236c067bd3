#pragma once

#include "core/commands/Command.h"

namespace profile_gui {

// With these commands, the HUD opens the player's own profile and the avatar editor.
struct OpenMyProfileCommand : Command<"gui.open.my_profile"> {};
struct OpenAvatarEditorCommand : Command<"gui.open.avatar_editor"> {};

}  // namespace profile_gui
