#pragma once

#include "libs/base/Enums.h"

namespace fsm {

// The events that states report to the listeners of their state machine. FsmEventsVisualizer.h lists the
// events' arguments.
ENUM(FsmEvent, int32_t, SelectedUsableItem = 0, NoUsableItemFound, TradeFinished, TradeCanceled,
     DecorInteraction, Inspect, TradeStarted, Leave, Walk, Idle, AwaitDialog, Dialog, CounterOccupied, Like,
     LikeCanceled, GamblerPlay, GamblerWin, GamblerLose, GamblerArcadeOccupied, PathNotFound,
     OutpostDecorInteraction, OutpostCounterInteraction)

}  // namespace fsm
