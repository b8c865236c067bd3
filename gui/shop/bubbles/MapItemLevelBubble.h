#pragma once

#include "game/shop/scene/IMapItemBubbles.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace engine {
class Text;
}
namespace shop {
class IMapItemManager;
}

namespace shop_gui {

// Shows the level of a piece of furniture, and whether it can be upgraded. It is hidden while the piece is
// selected.
class MapItemLevelBubble final : public UIBubble, public IMapItemBubble {
 public:
  void Initialize(MapItemWrapperPtr mapItemWrapper, SceneType ownerSceneType);
  void UpdateData();
  void Select(bool selected) override;
  void Enabled(bool enable) override;
  void Delete() override;

 private:
  void Enabled() override { UpdateData(); }
  void OnUpgradeComplete(const MapItemWrapperPtr& completed);

  AUTHORED(Text, _level);
  AUTHORED(SceneObject, _levelUpBadgeRoot);
  AUTHORED(SceneObject, _levelUpProgressRoot);
  AUTHORED(SceneObject, _levelUpCompleteRoot);
  MapItemWrapperPtr _mapItemWrapper;
  Ref<IMapItemManager> _mapItemManager;
  bool _selected = false, _enabled = true;
};

}  // namespace shop_gui
