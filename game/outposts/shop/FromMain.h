#pragma once

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"

namespace outposts {

// Returns a service of the game's main container. An outpost's container has only the outpost's own services.
template <class Service>
Service& FromMain() {
  return TheGame::ioc().Require<Service>();
}

}  // namespace outposts
