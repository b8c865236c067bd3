/*
 * Shows and hides scenery around the shop, and parts of the building that would block the camera's
 * view. SetHiddenAreas prepares the sector list, shows everything and then cuts the given sectors,
 * while CutEnvironmentArea alone works on the list as it stands. StaticBuildingObject keeps its
 * own hidden flag, which its child objects read, so the root objects must be checked before their
 * children in each pass.
 */
#include "game/shop/outside/ShopEnvironmentView.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "game/data/shop/IMapLibrary.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/MapPointers.h"
#include "game/shop/grid/AreaWrapper.h"

namespace shop {

// The two lists get opposite states. `visibleObjects` comes second, so an object that is in both
// lists ends with the state of that one.
void EnviromentHide::SetActive(bool active) const {
  for (const Ref<SceneObject>& thing : area)
    if (thing) thing->SetActive(active);
  for (const Ref<SceneObject>& thing : visibleObjects)
    if (thing) thing->SetActive(!active);
}

void ShopEnvironmentView::SetHiddenAreas(std::span<const int32_t> hiddenIndexes) {
  if (!_growth.empty()) AssignPlants();
  // Shows everything first, because an object in several sectors is hidden if one of them is hidden.
  for (const EnviromentHide& sector : _enviromentList) sector.SetActive(true);
  for (int32_t index : hiddenIndexes) CutEnvironmentArea(index);
}

// A negative index becomes a huge size_t, so it is ignored just like one beyond the end.
void ShopEnvironmentView::CutEnvironmentArea(int32_t index) {
  if (size_t(index) < _enviromentList.size()) _enviromentList[size_t(index)].SetActive(false);
}

// Starts from an empty list, so authored sectors are replaced and repeated calls don't add objects
// twice.
void ShopEnvironmentView::AssignPlants() {
  constexpr Vector2 Reach{0.6f, 0.6f};  // bushes this close would reach through the walls
  _enviromentList.clear();
  const MapTemplate* map = LazyInjection<IMapLibrary>()->GetEntryByName(ShopMapID);
  if (!map) return;
  for (const std::vector<int32_t>& tiles : map->shop_extension_area) {
    const AreaSpecification sector = AreaWrapper(tiles, map->size_x).visual;
    // A sector from (4, 4) to (8, 8) claims plants between 3.4 and 8.6 on both axes. With this
    // margin, neighbouring sectors can claim the same plant.
    const Rect ground = Rect::Between(sector.start - Reach, sector.end + Reach);
    // Added even if no plant is found, so that an element's index stays equal to the sector's
    // index in the map.
    EnviromentHide& scenery = _enviromentList.emplace_back();
    for (const Ref<SceneObject>& group : _growth)
      for (const Ref<SceneObject>& thing : group->children())
        if (Vector3 place = thing->transform().position(); ground.Contains({place.x, place.z}))
          scenery.area.push_back(thing);
  }
}

void StaticBuildingObject::CheckNeedHideRoot() { Hide(FacingFromCamera(transform()) > 0); }

// Only for objects with parents: for an empty list all_of is true, which would hide a root object.
// A null parent counts as hidden.
void StaticBuildingObject::CheckNeedHideChild() {
  Hide(std::ranges::all_of(_parentObjects, [](const auto& parent) { return !parent || parent->isHidden(); }));
}

void StaticBuildingObject::Hide(bool hidden) {
  _isHidden = hidden;
  object().SetActive(!hidden);
}

// Without a camera manager the result is 0, so CheckNeedHideRoot shows the object. An object 5
// units ahead of the camera whose forward points the same way gives 1 and is hidden; turned round,
// it gives -1 and is shown.
float FacingFromCamera(const Transform& thing) {
  Ref<scene::CameraManager> cameras = scene::CameraManager::instance();
  if (!cameras) return 0;
  Vector3 way = thing.position() - cameras->MainCamera()->transform().position();
  return Dot(thing.forward(), Vector3(way.x, 0, way.z).normalized());
}

}  // namespace shop
