#include "gui/widgets/effects/ParticleData.h"

#include "engine/ui/Decorations.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"

namespace gui {

void GUIEffectCustomAnimation::Init(const Vector3& pos, const Ref<Texture>& texture) {
  _rect->transform().SetPosition(pos);
  _particleSystem->texture = texture;
}

void GUIEffectCustomAnimation::PlayCustomAnimation(Delegate<> onComplete) {
  if (_customAnim) _customAnim->Init(std::move(onComplete));
}

}  // namespace gui
