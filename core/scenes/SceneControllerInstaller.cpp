/*
 * Binds ISceneController to SceneController, so users of the container need only the interface.
 */
#include "core/scenes/SceneControllerInstaller.h"

#include "core/container/IIoC.h"
#include "core/scenes/SceneController.h"

namespace core {

void SceneControllerInstaller::RegisterServices(IIoC& ioc) {
  ioc.Register<ISceneController, SceneController>();
}

}  // namespace core
