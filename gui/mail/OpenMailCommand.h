#pragma once

#include "core/commands/Command.h"

namespace mail_gui {

// For the menu, which may not know the windows.
struct OpenMailCommand : Command<"gui.trigger.open_mail"> {};

}  // namespace mail_gui
