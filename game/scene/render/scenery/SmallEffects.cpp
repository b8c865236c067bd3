#include "game/scene/render/scenery/SmallEffects.h"

#include "engine/motion/Effects.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Random.h"

namespace scene {

void CharacterShadow::Frame() {
  if (!_shadowAnchor) return;
  const Vector3& anchor = _shadowAnchor->localPosition();
  transform().SetLocalPosition({anchor.x, 0, anchor.z});
}

// Starts at a random number, so that these components don't all work in the same frame.
void ParticleSystemVelocityPass::Started() { _frame = Chance().Range(0, 10); }

void ParticleSystemVelocityPass::Frame() {
  if (_frame++ <= 10) return;
  _frame = 0;
  if (Ref<ParticleSystem> system = object().Get<ParticleSystem>())
    for (ParticleSystem::Particle& particle : system->particles())
      particle.customData = {particle.velocity.x, particle.velocity.z};
}

}  // namespace scene
