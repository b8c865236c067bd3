/*
 * Copies a local pose into an item's settings and, when a recolouring component is enabled, writes
 * its shift to the first renderer found; without a renderer nothing happens.
 */
#include "game/scene/characters/SkinPartSettings.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/render/ShaderProperies.h"

namespace scene {

void SkinPartSettings::SaveFromTransform(const Transform& sourceTransform) {
  equipTranslate = sourceTransform.localPosition();
  equipRotation = sourceTransform.localEuler();
  equipScale = sourceTransform.localScale();
}

void SkinUVRecolor::Enabled() {
  if (Ref<Renderer> renderer = object().GetInChildren<Renderer>())
    renderer->properties().SetFloat(ShaderProperies::UvShift, shift);
}

}  // namespace scene
