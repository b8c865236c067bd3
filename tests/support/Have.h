#pragma once

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "game/player/resources/IResourceService.h"

// How much of a resource the player has, in the game that is being played.
inline int64_t Have(data::ResourceType type) {
  return core::TheGame::ioc().Require<player::IResourceService>().GetResourceValue(type);
}
