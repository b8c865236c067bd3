#pragma once

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "game/rungame/RunGameViewCommands.h"

namespace rungame {

// Sends a command to the screens that show the run, if there are any.
template <CommandClass T>
void Announce(T command) {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(std::move(command));
}

}  // namespace rungame
