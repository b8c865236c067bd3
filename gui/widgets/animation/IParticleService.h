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

  // Shows an effect from VFX/Templates, and keeps it for reuse afterwards. With `isGlobal`, `position` is a
  // point in the world, otherwise its x and y are a point on the floor. Returns none if there is no such
  // template.
  virtual Ref<SceneObject> AddEffect(const std::string& effectName, Vector3 position, float lifeTime,
                                     bool isGlobal) = 0;
  virtual void AddEffectAsync(const std::string& effectName, Vector3 point, float lifeTime) = 0;
  // Shows the effect and plays the sound for a gain or a loss of this resource, if the settings have any.
  virtual void AddResourceChangeEffect(ResourceType type, int64_t diff, Vector3 triggerPosition) = 0;
};

}  // namespace gui
