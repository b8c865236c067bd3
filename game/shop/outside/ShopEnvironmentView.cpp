#include "game/shop/outside/ShopEnvironmentView.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/camera/CameraManager.h"

namespace shop {

void EnviromentHide::SetActive(bool active) const {
  for (const Ref<SceneObject>& thing : area)
    if (thing) thing->SetActive(active);
  for (const Ref<SceneObject>& thing : visibleObjects)
    if (thing) thing->SetActive(!active);
}

void ShopEnvironmentView::SetHiddenAreas(std::span<const int32_t> hiddenIndexes) {
  for (size_t i = 0; i < _enviromentList.size(); ++i)
    _enviromentList[i].SetActive(!std::ranges::count(hiddenIndexes, int32_t(i)));
}

void ShopEnvironmentView::CutEnvironmentArea(int32_t index) {
  if (size_t(index) < _enviromentList.size()) _enviromentList[size_t(index)].SetActive(false);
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
