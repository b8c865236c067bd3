#pragma once

#include "core/scenes/SceneType.h"
#include "gui/shop/design/DesignWindows.h"

namespace gui {
class RefillButtonViewContainer;
class UpgradeMapItemButton;
}  // namespace gui
namespace inventory {
class IStockService;
}
namespace shop {
class MapItemWrapper;
class VisualMapItem;
}  // namespace shop

namespace shop_gui {

// The panel below a piece of furniture that the player is placing or about to buy.
class ShopItemBuilderWindow : public DesignPanel {
 public:
  using Piece = Ref<VisualMapItem>;
  Event<> onApply, onRotate, onCancel;

  UIMode uiMode() const override { return UIMode::Design | UIMode::ShowScreenAnimation; }

  void Init(Piece mapItem, bool isOwned, bool isStored);
  const Piece& selectedGO() const { return _selectedGO; }
  const std::string& Ident() const { return _ident; }  // the name of the piece's template
  void SetSoftPriceLock(bool active);
  void SetPlacementLock(bool active);
  // After the payment, the panel stays open without buttons until the server has answered.
  void HideButtons();

 protected:
  void OnCreated() override;

 private:
  AUTHORED(ButtonProxy, _apply);
  AUTHORED(ButtonProxy, _rotateItem);
  AUTHORED(UnlockableFeatureProxyButton, _cancelUnlock);
  Piece _selectedGO;
  std::string _ident;
};

// The panel below a selected piece of furniture. It has a button for everything that can be done with the
// piece.
class ShopItemPreviewWindow : public DesignPanel {
 public:
  using Piece = Ref<VisualMapItem>;
  Event<const Piece&> onMove, onUpgrade, onStoke, onOpenContent, onRefill;
  Event<> onOpenStorage;

  UIMode uiMode() const override { return UIMode::None | UIMode::ShowScreenAnimation; }
  BubbleTag visibleBubbles() const override { return BubbleTag::MapItemUpgrade | BubbleTag::MapItemLevel; }

  // Must also be called after each change of the piece, because an upgrade may replace its VisualMapItem.
  void Init(Piece mapItem, const Ref<inventory::IStockService>& stockService, bool canUpgradeBySoft);
  void RefreshUpgradeStatus(bool canUpgradeBySoft);
  const Piece& selectedGO() const { return _selectedGO; }
  const std::string& selectedId() const { return _id; }

 protected:
  void OnCreated() override;

 private:
  void Tell(const Event<const Piece&>& event) const;

  AUTHORED(ButtonProxy, _upgradeItem);
  AUTHORED(ButtonProxy, _content);
  AUTHORED(ButtonProxy, _storage);
  AUTHORED(ButtonProxy, _moveItem);
  AUTHORED(ButtonProxy, _toStokeItem);
  AUTHORED(ButtonProxy, _refillBucket);
  AUTHORED(RefillButtonViewContainer, _bucketViewContainer);
  AUTHORED(RefillButtonViewContainer, _showcaseContainer);
  AUTHORED(RefillButtonViewContainer, _chestContainer);
  AUTHORED(UpgradeMapItemButton, _upgradeItemView);
  AUTHORED(GUIAnimationSetter, _animationWidget);
  AUTHORED(SceneObject, _lvlUpAvailable);
  AUTHORED(SceneObject, _lvlUpProgress);
  AUTHORED(SceneObject, _lvlUpComplete);
  AUTHORED(SceneObject, _levelUpNotification);
  Piece _selectedGO;
  std::string _id;
};

}  // namespace shop_gui
