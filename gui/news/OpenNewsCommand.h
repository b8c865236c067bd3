#pragma once

#include "core/commands/Command.h"

namespace news_gui {

// The menu sends this, because it may not include the news windows.
struct OpenNewsCommand : Command<"gui.trigger.open_news"> {};

}  // namespace news_gui
