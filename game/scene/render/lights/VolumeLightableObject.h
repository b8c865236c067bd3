#pragma once

#include <memory>

#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "game/scene/render/IRenderContainer.h"
#include "game/scene/render/lights/LightSector.h"

namespace scene {

class LightVolumeSector;
struct VolumeEffect;

class SimpleRenderContainer final : public IRenderContainer, public Tracked {
 public:
  // The renderers at or below `target` that are active now.
  explicit SimpleRenderContainer(const SceneObject& target);
  explicit SimpleRenderContainer(Renderers renderers) : _renderers(std::move(renderers)) {}
  const Renderers& renderers() const override { return _renderers; }

 private:
  Renderers _renderers;
};

// Lights an active object, for example a figure, by the light volumes around it.
//
//   VolumeLightableObject::SetupLightForObject(customer, LightSector::Shop);
class VolumeLightableObject : public Component {
 public:
  // If there is no LightVolumeSector for `sector` yet, the object isn't lit, not even later.
  static Ref<VolumeLightableObject> SetupLightForObject(
      const Ref<SceneObject>& target, LightSector sector,
      VolumeLightFilter filter = VolumeLightFilter::AllVolumes);
  void Init(LightSector sector, Ref<IRenderContainer> container, VolumeLightFilter filter);
  void UnsubscribeFromLighting();

  // ---- called by the LightVolumeSector
  bool needLight() const { return isWorking() && _litBy; }
  VolumeLightFilter filter() const { return _filter; }
  Vector3 position() const;
  void UpdateLight(const VolumeEffect& light);

 protected:
  void InitOwn(LightSector sector, VolumeLightFilter filter);

  SETTING(LightSector, _sector, LightSector::Shop);

 private:
  VolumeLightFilter _filter = VolumeLightFilter::AllVolumes;
  Ref<IRenderContainer> _renderContainer;
  std::unique_ptr<SimpleRenderContainer> _ownContainer;
  Ref<LightVolumeSector> _litBy;
};

// A VolumeLightableObject that takes its settings from its template.
class VolumeLightableObjectAutoInit final : public VolumeLightableObject {
 protected:
  void Started() override { InitOwn(_sector, _lightFilter); }

 private:
  SETTING(VolumeLightFilter, _lightFilter, VolumeLightFilter::AllVolumes);
};

}  // namespace scene
