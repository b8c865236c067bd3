#pragma once

#include "core/commands/Command.h"
#include "libs/base/Ref.h"

namespace wagon_gui {

class WagonGameEventView;
class WagonGameEventWidgetView;

// The views of the wagon event send these commands to register themselves.
struct BindWagonGameEventViewCommand : Command<"view.bind.wagon_game_event_view"> {
  Ref<WagonGameEventView> wagonView;
};
struct BindWagonGameEventWidgetCommand : Command<"view.bind.wagon_game_event_widget"> {
  Ref<WagonGameEventWidgetView> widgetView;
};

}  // namespace wagon_gui
