/*
 * Shows and hides the renderers of one piece of the building and moves its picture within the
 * atlas. Parts that a piece doesn't have are null and get skipped, so walls and corners can take
 * the same calls.
 */
#include "game/shop/building/BuildingObject.h"

#include <algorithm>

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/render/lights/VolumeLightableObject.h"

namespace shop {
namespace {

void Show(const Ref<MeshRenderer>& part, bool shown) {
  if (part) part->SetEnabled(shown);
}

}  // namespace

// The flag is set even without a `_hiddenPart`, because corners read it from their walls through
// active().
void BuildingObject::SetActive(bool active) { Show(_hiddenPart, _active = active); }

// The walls must be updated first, since this reads their state. With no walls, or only null ones,
// the corner is hidden.
void BuildingObject::CheckAddictiveActive() {
  SetActive(std::ranges::any_of(addictiveObjects, [](const auto& wall) { return wall && wall->active(); }));
}

void BuildingObject::SetActiveBorder(bool active) { Show(_border, active); }
void BuildingObject::SetActiveBorderShadow(bool active) { Show(_borderShadow, active); }
void BuildingObject::SetActiveConnector(bool active) {
  Show(_connector, active);
  Show(_connectorShadow, active);
}

void BuildingObject::ChangeUV(Vector2 newTexture) {
  if (!_meshFilter || newTexture == _chooseTexture) return;
  // Only the difference to the last skin is added to the uvs. From the initial (0, 2048) to (512,
  // 1024) that is (0.25, -0.5). std::exchange stores the new position, from which the next call
  // starts.
  Vector2 shift = (newTexture - std::exchange(_chooseTexture, newTexture)) / AtlasSize;
  Ref<Mesh> mesh = _meshFilter->mesh();
  std::vector<Vector2> uvs = mesh->uvs();
  for (Vector2& uv : uvs) uv += shift;
  mesh->SetUvs(std::move(uvs));
}

Ref<Material> BuildingObject::GetSharedMaterial() const {
  return _hiddenPart ? _hiddenPart->sharedMaterial() : nullptr;
}

void BuildingObject::SetSharedMaterial(const Ref<Material>& sharedMat) {
  if (_hiddenPart) _hiddenPart->SetSharedMaterial(sharedMat);
}

void BuildingObject::SetupLighting() {
  if (_lightablePartContainer)
    scene::VolumeLightableObject::SetupLightForObject(_lightablePartContainer, scene::LightSector::Shop,
                                                      scene::VolumeLightFilter::GlobalOnly);
}

}  // namespace shop
