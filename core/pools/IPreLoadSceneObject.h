#pragma once

#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace core {

// Moves an object to the centre of the world for two frames, so that it is ready to be drawn when it is first
// needed.
class IPreLoadSceneObject {
 public:
  virtual ~IPreLoadSceneObject() = default;
  virtual void WarmUpObject(const Ref<SceneObject>& go) = 0;
};

}  // namespace core
