#include "social_sdk/device/EngineEventsHandler.h"

#include "engine/scene/SceneObject.h"
#include "libs/base/ResettableSingleton.h"

namespace social_sdk {

EngineEventsHandler& EngineEventsHandler::instance() {
  auto& handler = ResettableSingleton<Ref<EngineEventsHandler>>();
  if (!handler) {
    Ref<SceneObject> object = SceneObject::Create("EngineEventsHandler");
    object->KeepAcrossScenes();
    handler = object->Add<EngineEventsHandler>();
  }
  return *handler;
}

}  // namespace social_sdk
