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

// The look that a piece of furniture gets at a certain level.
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

// Offers the next level of a piece of furniture. Both purchase buttons close the window.
class IShopItemsUpgradeWindow : public GUIDialog {
 public:
  Event<const MapItemWrapperPtr&> onUpgrade, onUpgradeInstant;
  Event<const MapItemWrapperPtr&, int32_t /*direction*/> onChangeItem;
  // The furniture `data` must have a next level.
  virtual void Init(MapItemWrapperPtr data, bool haveSameItems, bool isVip) = 0;
};

// The base of the windows for upgrades in shops and outposts: the piece of furniture, its two prices, and
// panels for what will change.
class UpgradeOfferWindow : public IShopItemsUpgradeWindow {
 public:
  UIMode uiMode() const override { return GUIDialog::uiMode() | UIMode::Block3dInput; }

  void Init(MapItemWrapperPtr data, bool haveSameItems, bool isVip) override;

 protected:
  void OnCreated() override;
  virtual void ShowChanges(const MapItemLevel& from, const MapItemLevel& to) = 0;
  // These two functions add a panel. The first two share the upper row.
  void AddTimer(const MapItemLevel& next);
  ResourcePanel& AddChange(std::string name, std::string from, const ResourceChangePanel* original = nullptr);

  AUTHORED(Image, _icon);

  MapItemWrapperPtr _data;

 private:
  void OnDestroyed() override;
  void ShowPrices(const MapItemLevel& next);
  Ref<SceneObject> AddPanel(const SceneObject& original, std::string name);

  AUTHORED(Text, _name);
  AUTHORED(Text, _typeText);
  AUTHORED(Text, _description);
  AUTHORED(Text, _level);
  AUTHORED_LIST(SceneObject, _gridLines, 2);
  AUTHORED(ResourceChangePanel, _resourceChangePanelPref);
  AUTHORED(SceneObject, _resourcePanelPref);
  AUTHORED(BuyButton, _upgrade);
  AUTHORED(BuyButton, _upgradeInstant);

  PreviewItemPresenter _previewPresenter{PreviewSceneName::MapItems};
};

class ShopItemsUpgradeWindow final : public UpgradeOfferWindow {
 public:
  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel | TopBarMode::size;
  }

  void Init(MapItemWrapperPtr data, bool haveSameItems, bool isVip) override;

 private:
  void OnCreated() override;
  void ShowTiers(bool isVip);
  void ShowChanges(const MapItemLevel& from, const MapItemLevel& to) override;

  AUTHORED(ResourceChangePanel, _sizePanelPref);
  AUTHORED_LIST(TierInfo, _tierPanels, 3);
  AUTHORED(ButtonProxy, _prev);
  AUTHORED(ButtonProxy, _next);
  AUTHORED(GUIAnimationSetter, _levelsAnimation);
  SETTING(std::string, _vipStandIcon);  // an image's address
};

}  // namespace shop_gui
