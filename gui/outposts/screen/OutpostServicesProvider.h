#pragma once

#include "game/outposts/shop/IOutpostServicesProvider.h"

namespace outposts_gui {

// Finds objects in the outpost's scene by their tags.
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
