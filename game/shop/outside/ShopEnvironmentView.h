#pragma once

#include <span>
#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace shop {

// The scenery of one sector.
struct EnviromentHide {
  std::vector<Ref<SceneObject>> area;            // shown until the shop grows there
  std::vector<Ref<SceneObject>> visibleObjects;  // shown from then on
  FIELDS(area, visibleObjects)

  void SetActive(bool active) const;
};

// Hides the plants and scenery where the shop stands.
class ShopEnvironmentView final : public Component {
 public:
  // Hides the scenery of the opened sectors; all others get theirs back.
  void SetHiddenAreas(std::span<const int32_t> hiddenIndexes);
  void FillEnvironmentArea() { SetHiddenAreas({}); }
  void CutEnvironmentArea(int32_t index);

 private:
  void AssignPlants();

  SETTING(std::vector<EnviromentHide>, _enviromentList);  // by sector
  // Groups of scenery that aren't divided into sectors: each object belongs to the sector in which it stands.
  SETTING(std::vector<Ref<SceneObject>>, _growth);
};

// Scenery that is hidden when it turns its back on the camera, or when everything that it stands on is
// hidden.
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

// Above 0 if the object faces away from the camera, below 0 if it faces the camera. Heights don't count.
float FacingFromCamera(const Transform& thing);

}  // namespace shop
