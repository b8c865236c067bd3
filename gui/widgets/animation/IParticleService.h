#pragma once

#include <cstdint>
#include <string>

#include "engine/Math.h"
#include "game/data/ResourceType.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace gui {

// Shows particle effects in the world, by name.
class IParticleService {
 public:
  virtual ~IParticleService() = default;

  // Shows an effect from VFX/Templates for `lifeTime` seconds. With `isGlobal`, `position` contains world
  // coordinates. Otherwise `position.x` and `position.y` are a point on the ground. Returns null if there is
  // no such effect.
  virtual Ref<SceneObject> AddEffect(const std::string& effectName, Vector3 position, float lifeTime,
                                     bool isGlobal) = 0;
  virtual void AddEffectAsync(const std::string& effectName, Vector3 point, float lifeTime) = 0;
  // Shows the effect and plays the sound that the settings define for gaining or losing this resource.
  virtual void AddResourceChangeEffect(ResourceType type, int64_t diff, Vector3 triggerPosition) = 0;
};

}  // namespace gui
