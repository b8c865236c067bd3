#pragma once

#include "core/commands/Command.h"

namespace news_gui {

// Opens the news. The menu sends this command, because the menu's code must not include the headers of
// the news windows.
struct OpenNewsCommand : Command<"gui.trigger.open_news"> {};

}  // namespace news_gui
