#pragma once

#include <span>
#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace shop {

// The scenery of one sector.
struct EnviromentHide {
  std::vector<Ref<SceneObject>> area;            // shown until the sector belongs to the shop
  std::vector<Ref<SceneObject>> visibleObjects;  // shown when the sector belongs to the shop
  FIELDS(area, visibleObjects)

  void SetActive(bool active) const;
};

// Hides the plants and scenery where the shop stands.
class ShopEnvironmentView final : public Component {
 public:
  // Hides the scenery of these sectors, and shows the scenery of all others.
  void SetHiddenAreas(std::span<const int32_t> hiddenIndexes);
  void FillEnvironmentArea() { SetHiddenAreas({}); }
  void CutEnvironmentArea(int32_t index);

 private:
  void AssignPlants();

  SETTING(std::vector<EnviromentHide>, _enviromentList);  // one element for each sector
  // Groups of scenery objects. If there are any, AssignPlants makes `_enviromentList` from their positions.
  SETTING(std::vector<Ref<SceneObject>>, _growth);
};

// An object of the scenery. It is hidden while all its parent objects are hidden. Without parent objects, it
// is hidden while it faces away from the camera.
class StaticBuildingObject final : public Component {
 public:
  bool isRootObject() const { return _parentObjects.empty(); }
  bool isHidden() const { return _isHidden; }
  void CheckNeedHideRoot();
  void CheckNeedHideChild();

 private:
  void Hide(bool hidden);

  SETTING(std::vector<Ref<StaticBuildingObject>>, _parentObjects);
  bool _isHidden = false;
};

// Above 0 if the object faces away from the camera, below 0 if it faces the camera. Ignores heights.
float FacingFromCamera(const Transform& thing);

}  // namespace shop
