/*
 * Hands control from the boot scene over to the game controller.
 */
#include "core/start/Bootstrap.h"

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/start/IGameController.h"

namespace core {

void Bootstrap::Started() { TheGame::ioc().Require<IGameController>().StartGame(); }

}  // namespace core
