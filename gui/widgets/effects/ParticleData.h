#pragma once

#include <string>

#include "engine/scene/SceneObject.h"
#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace engine {
class RectTransform;
class Texture;
class UIParticles;
}  // namespace engine

namespace gui {

class GUIAnimationSetter;

ENUM(EffectLife, int32_t, Destroy = 0, Cache)
ENUM(EffectMovingType, int32_t, Line = 0, CubicBezier, CustomAnimation)

struct ParticleData {
  std::string id;
  Ref<SceneObject> effectGO;
  EffectLife lifeType = EffectLife::Destroy;
  float lifeTime = 0;
  Ref<SceneObject> parent;
  Vector3 start_position;
};

struct MovingParticleData : ParticleData {
  float delay = 0;
  float speed = 0;  // really the duration of the flight, in seconds
  Vector3 wPointFrom, wPointTo;
  EffectMovingType movingType = EffectMovingType::Line;
};

// A particle effect that shows a given texture. An animation in the effect's template moves it.
class GUIEffectCustomAnimation final : public Component {
 public:
  void Init(const Vector3& pos, const Ref<Texture>& texture);
  void PlayCustomAnimation(Delegate<> onComplete);

 private:
  AUTHORED(RectTransform, _rect);
  AUTHORED(UIParticles, _particleSystem);
  OPTIONAL(GUIAnimationSetter, _customAnim);
};

}  // namespace gui
