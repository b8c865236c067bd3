#pragma once

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"

namespace outposts {

// An outpost's container knows only its own services. What its services share with the whole game they take
// from here.
template <class Service>
Service& FromMain() {
  return TheGame::ioc().Require<Service>();
}

}  // namespace outposts
