#pragma once

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}
namespace pathfinder {
class NavmeshConditionBase;
}
namespace shop {
class IMapItemsInteractiveService;
}
namespace shop_gui {
class ShopBuilderScreen;
}

namespace outposts {

// Objects in the scene of the outpost that the player is visiting. All are null while he isn't in one.
class IOutpostServicesProvider {
 public:
  virtual ~IOutpostServicesProvider() = default;

  virtual Ref<SceneObject> outpostSceneRoot() = 0;
  virtual Ref<shop_gui::ShopBuilderScreen> shopBuilderScreenView() = 0;
  virtual Ref<shop::IMapItemsInteractiveService> interactiveService() = 0;
  virtual Ref<pathfinder::NavmeshConditionBase> navMeshCondition() = 0;
};

}  // namespace outposts
