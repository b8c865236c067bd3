/*
 * Reads the player's amount of a resource through the global game's container.
 */
#pragma once

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "game/player/resources/IResourceService.h"

inline int64_t Have(data::ResourceType type) {
  return core::TheGame::ioc().Require<player::IResourceService>().GetResourceValue(type);
}
