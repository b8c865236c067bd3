#pragma once

#include "core/commands/Command.h"

namespace news_gui {

// For the menu, which may not know the windows.
struct OpenNewsCommand : Command<"gui.trigger.open_news"> {};

}  // namespace news_gui
