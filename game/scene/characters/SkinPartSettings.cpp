#include "game/scene/characters/SkinPartSettings.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"

namespace scene {

void SkinPartSettings::SaveFromTransform(const Transform& sourceTransform) {
  equipTranslate = sourceTransform.localPosition();
  equipRotation = sourceTransform.localEuler();
  equipScale = sourceTransform.localScale();
}

void SkinUVRecolor::Enabled() {
  if (Ref<Renderer> renderer = object().GetInChildren<Renderer>())
    renderer->properties().SetFloat("_UvShift", shift);
}

}  // namespace scene
