#pragma once

#include "core/commands/Command.h"

namespace mail_gui {

// The menu sends this, because it must not include the mail windows' headers.
struct OpenMailCommand : Command<"gui.trigger.open_mail"> {};

}  // namespace mail_gui
