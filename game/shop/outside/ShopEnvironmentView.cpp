#include "game/shop/outside/ShopEnvironmentView.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/camera/CameraManager.h"

namespace shop {

void ShopEnvironmentView::SetHiddenAreas(std::span<const Rect> grounds) {
  for (const Ref<SceneObject>& area : _areas)
    for (const Ref<SceneObject>& thing : area->children()) {
      const Vector3 place = thing->transform().position();
      thing->SetActive(std::ranges::none_of(
          grounds, [&](const Rect& ground) { return ground.Contains({place.x, place.z}); }));
    }
}

void StaticBuildingObject::CheckNeedHideRoot() { Hide(FacingFromCamera(transform()) > 0); }

void StaticBuildingObject::CheckNeedHideChild() {
  Hide(std::ranges::all_of(_parentObjects, [](const auto& parent) { return !parent || parent->isHidden(); }));
}

void StaticBuildingObject::Hide(bool hidden) {
  _isHidden = hidden;
  object().SetActive(!hidden);
}

float FacingFromCamera(const Transform& thing) {
  Ref<scene::CameraManager> cameras = scene::CameraManager::instance();
  if (!cameras) return 0;
  Vector3 way = thing.position() - cameras->MainCamera()->transform().position();
  return Dot(thing.forward(), Vector3(way.x, 0, way.z).normalized());
}

}  // namespace shop
