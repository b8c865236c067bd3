#pragma once

#include "core/input/RouterType.h"
#include "engine/Math.h"
#include "engine/scene/SceneObject.h"

namespace core {

ENUM(InputSystemsActionType, int32_t, ClickDown, ClickUp)

// Where the player pressed or released a finger, and on which object.
struct InputSystemsActionData {
  Vector2 position;         // pixels
  Ref<SceneObject> router;  // the touched object
  RouterType routerType = RouterType::Other;
};

}  // namespace core
