#pragma once

#include "game/outposts/shop/IOutpostServicesProvider.h"

namespace outposts_gui {

// Finds objects and components in the outpost's scene. The objects are marked with tags.
class OutpostServicesProvider final : public IOutpostServicesProvider {
 public:
  Ref<SceneObject> outpostSceneRoot() override;
  Ref<shop_gui::ShopBuilderScreen> shopBuilderScreenView() override;
  Ref<shop::IMapItemsInteractiveService> interactiveService() override;
  Ref<pathfinder::NavmeshConditionBase> navMeshCondition() override;

 private:
  Ref<shop_gui::ShopBuilderScreen> _view;
};

}  // namespace outposts_gui
