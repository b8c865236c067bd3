/*
 * Connects the engine's frame loop and application events to three services. Started gets the
 * services from the container and only then adds the two frame callbacks, so TickTack and
 * LateTickTack can use their pointers without a check. The application events don't depend on that
 * order, so their handlers test for the service first.
 */
#include "core/loop/HomeThreadHelper.h"

#include "core/application/IApplicationStatusService.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/loop/ITickTackManager.h"
#include "engine/scene/FrameLoop.h"

namespace core {

void HomeThreadHelper::Started() {
  IIoC& ioc = TheGame::ioc();
  _homeThread = ioc.GetClass<IHomeThreadHelper>();
  _tickTackManager = ioc.GetClass<ITickTackManager>();
  _applicationStatus = ioc.GetClass<IApplicationStatusService>();
  // ExecuteUnhadledCoroutine needs a component on which the engine can run routines, and this is
  // the one.
  _homeThread->SetUnhadledCoroutineDummy(this);
  // The phase `home` comes before Component::Frame, and `late` after it.
  engine::TheFrameLoop().at(engine::FramePhase::home).Add(this, &HomeThreadHelper::TickTack);
  engine::TheFrameLoop().at(engine::FramePhase::late).Add(this, &HomeThreadHelper::LateTickTack);
}

// The main loop goes first, so an object that a posted function or a routine registers for the
// normal tick is already called in this frame.
void HomeThreadHelper::TickTack() {
  _homeThread->TickTack();
  _tickTackManager->TickTack();
}

void HomeThreadHelper::LateTickTack() { _tickTackManager->LateTickTack(); }

// The engine may call these before Started. Then `_applicationStatus` is none.

void HomeThreadHelper::ApplicationFocus(bool focused) {
  if (!_applicationStatus) return;
  _applicationStatus->OnApplicationFocus(focused);
  // Saves on the loss of focus only; a return of the focus is just reported.
  if (!focused) _applicationStatus->OnApplicationSaveData();
}

void HomeThreadHelper::ApplicationPause(bool paused) {
  if (!_applicationStatus) return;
  _applicationStatus->OnApplicationPause(paused);
  if (paused) _applicationStatus->OnApplicationGoingToBackground();
}

void HomeThreadHelper::ApplicationQuit() {
  if (!_applicationStatus) return;
  // Saves and reports the background here too, without relying on an earlier loss of focus or
  // pause. Both come before the quit itself is reported.
  _applicationStatus->OnApplicationSaveData();
  _applicationStatus->OnApplicationGoingToBackground();
  _applicationStatus->OnApplicationQuit();
}

}  // namespace core
