#pragma once

#include <span>
#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace shop {

// Clears away what grows where the shop stands.
class ShopEnvironmentView final : public Component {
 public:
  // The ground of the opened sectors. All else gets its scenery back.
  void SetHiddenAreas(std::span<const Rect> grounds);

 private:
  SETTING(std::vector<Ref<SceneObject>>, _areas);  // with the things that grow there
};

// Scenery that leaves when it turns its back on the camera, or when all that it stands on has left.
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

// Above 0 when it looks away from the camera, below when it looks towards it. Heights don't count.
float FacingFromCamera(const Transform& thing);

}  // namespace shop
