/*
 * Passes the light computed by a LightVolumeSector on to the renderers of an object. InitOwn finds
 * or builds the list of renderers, and Init then subscribes the object to its sector. From then on
 * the sector calls UpdateLight, which writes the values that the shaders read.
 */
#include "game/scene/render/lights/VolumeLightableObject.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/render/ShaderProperies.h"
#include "game/scene/render/lights/LightVolumes.h"

namespace scene {

SimpleRenderContainer::SimpleRenderContainer(const SceneObject& target)
    : _renderers(target.GetAllInChildren<Renderer>()) {}

Ref<VolumeLightableObject> VolumeLightableObject::SetupLightForObject(const Ref<SceneObject>& target,
                                                                      LightSector sector,
                                                                      VolumeLightFilter filter) {
  Ref<VolumeLightableObject> lit = target->GetOrAdd<VolumeLightableObject>();
  lit->InitOwn(sector, filter);
  return lit;
}

void VolumeLightableObject::InitOwn(LightSector sector, VolumeLightFilter filter) {
  // A container on the object or below it has priority, even an inactive one. Otherwise the
  // renderers are collected once, so those added later stay unlit until InitOwn runs again.
  Ref<IRenderContainer> container = object().GetInChildren<IRenderContainer>(Inactive::included);
  if (!container) {
    _ownContainer = std::make_unique<SimpleRenderContainer>(object());
    container = Ref(_ownContainer.get());
  }
  Init(sector, container, filter);
}

void VolumeLightableObject::Init(LightSector sector, Ref<IRenderContainer> container,
                                 VolumeLightFilter filter) {
  // Without this, a second Init would leave the object in the list of its former sector, or put it
  // twice into the same one.
  UnsubscribeFromLighting();
  _sector = sector;
  _filter = filter;
  _renderContainer = std::move(container);
  _litBy = LightVolumeSystem::SectorOf(sector);
  if (_litBy) _litBy->AddLightObject(*this);
}

void VolumeLightableObject::UnsubscribeFromLighting() {
  // `_litBy` is cleared first, so needLight is false from here on and a second call does nothing.
  if (Ref<LightVolumeSector> sector = std::exchange(_litBy, nullptr)) sector->RemoveLightObject(*this);
}

Vector3 VolumeLightableObject::position() const { return transform().position(); }

void VolumeLightableObject::UpdateLight(const VolumeEffect& light) {
  if (!_renderContainer) return;
  const Vector3& way = light.direction;
  for (const Ref<Renderer>& renderer : _renderContainer->renderers()) {
    // A renderer may have gone since the list was made.
    if (!renderer) continue;
    ShaderValues& values = renderer->properties();
    // The intensity reaches the shader through alpha, and the color itself isn't scaled: alpha 0.5
    // with intensity 2 gives 1.
    values.SetColor(ShaderProperies::VolumeLightColor,
                    light.color.WithAlpha(light.color.a * light.intensity));
    values.SetVector(ShaderProperies::VolumeLightDirection, {way.x, way.y, way.z});
    values.SetColor(ShaderProperies::AmbientColor, light.ambientColor);
  }
  // One update is enough for these objects. They leave only after all renderers have their values;
  // without a container the method has already returned, and the object stays subscribed.
  if (_filter == VolumeLightFilter::GlobalOnly) UnsubscribeFromLighting();
}

}  // namespace scene
