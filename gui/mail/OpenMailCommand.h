#pragma once

#include "core/commands/Command.h"

namespace mail_gui {

// Sent by the menu, which may not include the windows.
struct OpenMailCommand : Command<"gui.trigger.open_mail"> {};

}  // namespace mail_gui
