#pragma once

#include "engine/scene/SceneObject.h"
#include "game/shop/MapPointers.h"
#include "gui/controls/previews/PreviewItemPresenter.h"
#include "gui/core/GUIDialog.h"

namespace data {
struct MapItemLevel;
}
namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine
namespace gui {
class BuyButton;
class ResourceChangePanel;
class ResourcePanel;
}  // namespace gui

namespace shop_gui {

// One of the looks that a piece of furniture takes on its way up, and the level at which it does.
class TierInfo final : public UIElement {
 public:
  enum class BackType { Passed, Current, Next };
  void Init(int32_t lvl, const std::string& icon_name, BackType backType, bool isVip);

 private:
  AUTHORED(Text, _level);
  AUTHORED(Image, _logo);
  AUTHORED(Image, _back);
  SETTING(std::vector<Ref<Sprite>>, _backs);  // one for each BackType
  SETTING(std::vector<Ref<Sprite>>, _vipBacks);
};

// Offers the next level of a piece. Both purchases close it; an outpost has a window of its own.
class IShopItemsUpgradeWindow : public GUIDialog {
 public:
  Event<const MapItemWrapperPtr&> onUpgrade, onUpgradeInstant;
  Event<const MapItemWrapperPtr&, int32_t /*direction*/> onChangeItem;
  // The piece has a next level.
  virtual void Init(MapItemWrapperPtr data, bool haveSameItems, bool isVip) = 0;
};

class ShopItemsUpgradeWindow final : public IShopItemsUpgradeWindow {
 public:
  UIMode uiMode() const override { return GUIDialog::uiMode() | UIMode::Block3dInput; }
  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel | TopBarMode::size;
  }
  void Init(MapItemWrapperPtr data, bool haveSameItems, bool isVip) override;

 private:
  void OnCreated() override;
  void OnDestroyed() override;
  void ShowTiers(bool isVip);
  void ShowPrices(const MapItemLevel& next);
  void ShowChanges(const MapItemLevel& from, const MapItemLevel& to);
  // The first two share a line, and so do the others.
  Ref<SceneObject> AddPanel(const SceneObject& original, std::string name);
  ResourcePanel& AddChange(const ResourceChangePanel& original, std::string name, std::string from);

  AUTHORED(Text, _name);
  AUTHORED(Text, _typeText);
  AUTHORED(Text, _description);
  AUTHORED(Text, _level);
  AUTHORED(Image, _icon);
  AUTHORED_LIST(SceneObject, _gridLines, 2);
  AUTHORED(ResourceChangePanel, _resourceChangePanelPref);
  AUTHORED(ResourceChangePanel, _sizePanelPref);
  AUTHORED(SceneObject, _resourcePanelPref);
  AUTHORED_LIST(TierInfo, _tierPanels, 3);
  AUTHORED(BuyButton, _upgrade);
  AUTHORED(BuyButton, _upgradeInstant);
  AUTHORED(ButtonProxy, _prev);
  AUTHORED(ButtonProxy, _next);
  SETTING(std::string, _vipStandIcon);  // an address

  MapItemWrapperPtr _data;
  PreviewItemPresenter _previewPresenter{PreviewSceneName::MapItems};
};

}  // namespace shop_gui
