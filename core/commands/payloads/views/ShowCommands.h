#pragma once

#include <string>

#include "core/commands/Command.h"
#include "engine/Math.h"

// What models want shown. Whatever their names say, these never leave the client.
namespace payloads {

// A bubble rises from a place on the screen.
struct RKShowMenuBubbleAnimation : Command<"xclient.animation.menu_bubble"> {
  std::string title, mainIcon, contentIcon, subContentIcon;
  Vector3 startPosition;
  std::string widgetName;  // the widget's template; empty: the usual one
  int32_t offset = 0;
};

// Today's bonus waits.
struct RKShowDailyBonusWindowCommand : Command<"xclient.show_daily_bonus"> {};

}  // namespace payloads
