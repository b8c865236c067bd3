#include "core/start/Bootstrap.h"

#include "core/IIoC.h"
#include "core/TheGame.h"
#include "core/start/IGameController.h"

namespace core {

void Bootstrap::Started() { TheGame::ioc().Require<IGameController>().StartGame(); }

}  // namespace core
