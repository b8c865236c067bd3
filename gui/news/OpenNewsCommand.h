#pragma once

#include "core/commands/Command.h"

namespace news_gui {

// The menu sends this, because it must not include the news windows' headers.
struct OpenNewsCommand : Command<"gui.trigger.open_news"> {};

}  // namespace news_gui
