#pragma once

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "game/rungame/RunGameViewCommands.h"

namespace rungame {

// Dispatches a command on this device, mostly to the run's screens.
template <CommandClass T>
void Announce(T command) {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(std::move(command));
}

}  // namespace rungame
