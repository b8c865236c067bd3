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

// Shows effects in the world, by their names.
class IParticleService {
 public:
  virtual ~IParticleService() = default;

  // Shows an effect from VFX/Templates, which is kept for reuse. Unless `isGlobal`, x and y are a point of
  // the floor. None when there is no such template.
  virtual Ref<SceneObject> AddEffect(const std::string& effectName, Vector3 position, float lifeTime,
                                     bool isGlobal) = 0;
  virtual void AddEffectAsync(const std::string& effectName, Vector3 point, float lifeTime) = 0;
  // Shows the effect and plays the sound that the settings name for a gain or a loss of this resource, if
  // any.
  virtual void AddResourceChangeEffect(ResourceType type, int64_t diff, Vector3 triggerPosition) = 0;
};

}  // namespace gui
