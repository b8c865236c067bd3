#pragma once

#include <functional>
#include <string>

#include "core/commands/Command.h"

// With these commands, a page changes what the open menu shows.
namespace debug {

struct RequestUpdateDebugPageCommand : Command<"game.internal.debug.request_update"> {};
struct RequestFilterDebugPageCommand : Command<"game.internal.debug.request_filter"> {
  std::string filter;
};
// Shows a text below the page. If `reactive` is set, the text is updated in every frame.
struct UpdateCustomDebugTextCommand : Command<"game.internal.debug.update_debug_text"> {
  bool reactive = true;
  std::function<std::string()> textProvider;
};

}  // namespace debug
