#pragma once

#include <memory>

#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "game/scene/render/IRenderContainer.h"
#include "game/scene/render/lights/LightSector.h"

namespace scene {

class LightVolumeSector;
struct VolumeEffect;

// The renderers at or below an object that are active when this container is created.
class SimpleRenderContainer final : public IRenderContainer, public Tracked {
 public:
  explicit SimpleRenderContainer(const SceneObject& target);
  explicit SimpleRenderContainer(Renderers renderers) : _renderers(std::move(renderers)) {}
  const Renderers& renderers() const override { return _renderers; }

 private:
  Renderers _renderers;
};

// A figure or object that is lit by the light volumes around it, while it is switched on.
//
//   VolumeLightableObject::SetupLightForObject(customer, LightSector::Shop);
class VolumeLightableObject : public Component {
 public:
  // If the sector doesn't exist yet, the object is never lit.
  static Ref<VolumeLightableObject> SetupLightForObject(
      const Ref<SceneObject>& target, LightSector sector,
      VolumeLightFilter filter = VolumeLightFilter::AllVolumes);
  void Init(LightSector sector, Ref<IRenderContainer> container, VolumeLightFilter filter);
  void UnsubscribeFromLighting();

  // ---- called by the sector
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

// A VolumeLightableObject that is set up by its template.
class VolumeLightableObjectAutoInit final : public VolumeLightableObject {
 protected:
  void Started() override { InitOwn(_sector, _lightFilter); }

 private:
  SETTING(VolumeLightFilter, _lightFilter, VolumeLightFilter::AllVolumes);
};

}  // namespace scene
