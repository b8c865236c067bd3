/*
 * Keeps a shared register of the working masks and flares and draws the masks as flat meshes in a
 * camera's picture. Masks and flares enter the register when enabled and leave it when disabled.
 * When the frame renderer announces the camera of a LightMaskSystem, UpdateRenderBuffer goes
 * through the register, straightens the flares and draws the masks group by group. An animator
 * changes only the alpha of a mask, which the next draw picks up.
 */
#include "game/scene/render/lights/LightMasks.h"

#include <algorithm>

#include "engine/motion/Tweens.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "game/scene/render/ShaderProperies.h"
#include "game/scene/render/effects/ImageEffects.h"

namespace scene {

// ---- masks and flares

void LightMask::Enabled() { LightMaskContainer::RegisterMask(*this); }
void LightMask::Disabled() { LightMaskContainer::RemoveMask(*this); }

void LightFlare::SetFlareColor(const Color& color) {
  _color = color;
  // The color is kept even without a Renderer, and Enabled applies it again.
  if (Ref<Renderer> renderer = object().Get<Renderer>())
    renderer->properties().SetColor(ShaderProperies::MainColor, color);
}

void LightFlare::ResetPosition() {
  // Only the rotation is reset, and only if the flare has turned; its position stays.
  if (transform().rotation() != Quaternion()) transform().SetRotation({});
}

void LightFlare::Enabled() {
  SetFlareColor(_color);
  LightMaskContainer::RegisterFlare(*this);
}
void LightFlare::Disabled() { LightMaskContainer::RemoveFlare(*this); }

void LightMaskAnimator::Enabled() {
  _lMask = object().Get<LightMask>();
  if (!_lMask) return;
  _seq = Sequence(this).AppendInterval(_migDelay).SetLoops(Endless).EndWith(_lMask.get());
  float from = GetMaskAlpha();
  auto [low, high] = _alphaMinMax;
  // The list is built before the loop changes `from`, so its last entry is still the starting
  // alpha and each round ends where it began. With alpha 0.5 and limits 0 and 1, the mask goes
  // 0.5, 0, 1, 0, 1, 0.5: five steps of `_migTime`, after the pause.
  for (float to : {low, high, low, high, from})
    _seq.Append(TweenValue(this, std::exchange(from, to), to, _migTime,
                           [this](float alpha) { SetMaskAlpha(alpha); }));
}

// ---- LightMaskContainer

void LightMaskContainer::RegisterMask(LightMask& mask) {
  std::vector<LightMaskData>& groups = ResettableSingleton<LightMaskContainer>()._maskSorted;
  auto group = std::ranges::find(groups, mask.material, &LightMaskData::material);
  // Inserting can move the groups in memory, so `group` takes the new iterator. Masks without a
  // material share one group, whose material is empty.
  if (group == groups.end()) group = groups.insert(group, {mask.material});
  group->masks.push_back(&mask);
}

void LightMaskContainer::RemoveMask(LightMask& mask) {
  // Searches all groups, because the mask's material may have changed since it was registered.
  // Empty references are dropped on the way, but a group stays even when its last mask has gone.
  for (LightMaskData& group : ResettableSingleton<LightMaskContainer>()._maskSorted)
    std::erase_if(group.masks, [&](const Ref<LightMask>& known) { return !known || known.get() == &mask; });
}

void LightMaskContainer::RegisterFlare(LightFlare& flare) {
  ResettableSingleton<LightMaskContainer>()._flares.push_back(&flare);
}

void LightMaskContainer::RemoveFlare(LightFlare& flare) {
  std::erase_if(ResettableSingleton<LightMaskContainer>()._flares,
                [&](const Ref<LightFlare>& known) { return !known || known.get() == &flare; });
}

void LightMaskContainer::RefillMaskList() {
  // Starts from an empty register; otherwise masks that are already known would be listed, and
  // drawn, twice.
  ResettableSingleton<LightMaskContainer>() = {};
  for (const Ref<LightMask>& mask : SceneObject::FindAll<LightMask>())
    if (mask->isWorking()) RegisterMask(*mask);
  for (const Ref<LightFlare>& flare : SceneObject::FindAll<LightFlare>())
    if (flare->isWorking()) RegisterFlare(*flare);
}

const std::vector<LightMaskContainer::LightMaskData>& LightMaskContainer::GetSortedMasks() {
  return ResettableSingleton<LightMaskContainer>()._maskSorted;
}
const std::vector<Ref<LightFlare>>& LightMaskContainer::GetFlares() {
  return ResettableSingleton<LightMaskContainer>()._flares;
}

// ---- LightMaskSystem

void LightMaskSystem::Created() {
  _gameCamera = object().Get<Camera>();
  TheFrameRenderer().onCamera.Add(this, &LightMaskSystem::OnCamera);
}

void LightMaskSystem::OnCamera(Camera& camera) {
  // The event comes for other cameras too, so each system reacts only to its own.
  if (isWorking() && &camera == _gameCamera.get()) UpdateRenderBuffer(camera);
}

void LightMaskSystem::UpdateRenderBuffer(const Camera& actualCamera) {
  // Comes before the early return, so that flares are straightened even when no masks are drawn.
  for (const Ref<LightFlare>& flare : LightMaskContainer::GetFlares()) flare->ResetPosition();
  Ref<ImageEffects> effects = ImageEffects::instance();
  // No masks are drawn while the preview camera works.
  if (!_maskMesh || !_material || (effects && effects->previewCamera()->isWorking())) return;

  std::array<Plane, 6> planes = actualCamera.frustumPlanes();
  for (const LightMaskContainer::LightMaskData& group : LightMaskContainer::GetSortedMasks())
    for (const Ref<LightMask>& mask : group.masks) {
      const Transform& place = mask->transform();
      // The spot lies at height 0, however high the mask's object is. The culling test uses this
      // place too, not the object's own.
      Vector3 onFloor(place.position().x, 0, place.position().z);
      if (_cull && !IsInside(planes, {onFloor, place.localScale()})) continue;
      // One call for each mask isn't slow, because the engine combines the draws of the same mesh.
      Matrix matrix = Matrix::Placing(onFloor, place.rotation(), place.localScale());
      // All masks share `_pBlock`, so the color must be set again before each draw.
      _pBlock.SetColor(ShaderProperies::MainColor, mask->color);
      TheFrameRenderer().DrawMesh(_maskMesh, 0, group.material ? group.material : _material, {&matrix, 1},
                                  _pBlock);
    }
}

// ---- LightCamera

void LightCamera::Enabled() {
  Ref<Camera> camera = object().GetOrAdd<Camera>();
  // The size is read once, here. Disabled destroys the texture and the next Enabled creates
  // another, so users must ask rt() again after that.
  _rt = RenderTexture::Create(camera->pixelWidth(), camera->pixelHeight(), "Light Masks C");
  camera->SetTargetTexture(_rt);
}

void LightCamera::Disabled() {
  if (_rt) _rt->Destroy();
}

}  // namespace scene
