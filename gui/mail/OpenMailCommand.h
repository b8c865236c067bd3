#pragma once

#include "core/commands/Command.h"

namespace mail_gui {

// Opens the mailbox. The menu sends this command, because the menu's code must not include the headers
// of the mail windows.
struct OpenMailCommand : Command<"gui.trigger.open_mail"> {};

}  // namespace mail_gui
