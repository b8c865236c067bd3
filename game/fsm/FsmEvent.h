#pragma once

#include "libs/base/Enums.h"

namespace fsm {

// What a state reports to the listeners of its machine. FsmEventsVisualizer says what comes with each.
ENUM(FsmEvent, int32_t, SelectedUsableItem = 0, NoUsableItemFound, TradeFinished, TradeCanceled,
     DecorInteraction, Inspect, TradeStarted, Leave, Walk, Idle, AwaitDialog, Dialog, CounterOccupied, Like,
     LikeCanceled, GamblerPlay, GamblerWin, GamblerLose, GamblerArcadeOccupied, PathNotFound,
     OutpostDecorInteraction, OutpostCounterInteraction)

}  // namespace fsm
