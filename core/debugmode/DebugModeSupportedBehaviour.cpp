/*
 * Connects a component to the debug mode manager for as long as the component exists.
 */
#include "core/debugmode/DebugModeSupportedBehaviour.h"

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"

namespace core {

void DebugModeSupportedBehaviour::Created() {
  _debugModeManager = TheGame::ioc().TryGetClass<IDebugModeManager>();
  // Comes before OnAwake, so that isDebugMode is already right there.
  if (_debugModeManager) _debugModeManager->Register({this, life()});
  OnAwake();
}

void DebugModeSupportedBehaviour::Destroyed() {
  if (_debugModeManager) _debugModeManager->Unregister(this);
  OnDestroyed();
}

}  // namespace core
