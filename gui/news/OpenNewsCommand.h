#pragma once

#include "core/commands/Command.h"

namespace news_gui {

// Sent by the menu, which may not include the windows.
struct OpenNewsCommand : Command<"gui.trigger.open_news"> {};

}  // namespace news_gui
