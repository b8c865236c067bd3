#pragma once

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "game/rungame/RunGameViewCommands.h"

namespace rungame {

// Tells whoever shows the run, if anybody does.
template <CommandClass T>
void Announce(T command) {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(std::move(command));
}

}  // namespace rungame
