#pragma once

#include <string>

#include "core/commands/Command.h"
#include "engine/Math.h"

// Commands that make the interface show something. They are never sent to a server, although their names
// begin with "xclient.".
namespace payloads {

// Shows a bubble that rises from a place on the screen.
struct RKShowMenuBubbleAnimation : Command<"xclient.animation.menu_bubble"> {
  std::string title, mainIcon, contentIcon, subContentIcon;
  Vector3 startPosition;
  std::string widgetName;  // the widget's template; empty: the default one
  int32_t offset = 0;
};

// Shows the window of the daily bonus, because today's bonus can be collected.
struct RKShowDailyBonusWindowCommand : Command<"xclient.show_daily_bonus"> {};

}  // namespace payloads
