#pragma once

#include <optional>

#include "core/container/LazyInjection.h"
#include "engine/Math.h"
#include "game/data/ResourceType.h"
#include "game/data/shop/ShopEnums.h"
#include "game/shop/MapPointers.h"
#include "libs/base/Event.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace data {
struct PriceContainer;
}
namespace economy {
class INotEnoughResourceService;
class PendingPurchases;
}  // namespace economy
namespace gui {
class IGUIManager;
class UpgradeTimerWindow;
enum class WarningCode : int32_t;
template <class Item, class Cell>
class Carousel;
}  // namespace gui
namespace inventory {
class IStockService;
}
namespace player {
class IResourceLimitService;
class IResourceService;
}  // namespace player
namespace shop {
class IMapGeometricService;
class IMapItemManager;
class IMapItemsInteractiveService;
class IShopBuilderManager;
class IShopBuilderScreenView;
class IShopItemsManager;
class MovingItem;
struct ShopItemData;
class VisualMapItem;
}  // namespace shop

namespace shop_gui {

class IShopItemsUpgradeWindow;
class ShopItemBuilderWindow;
class ShopItemPreviewWindow;
class ShopItemView;
class ShopItemsWindow;

// The furniture of the player's shop: shows it in the scene as the registry has it, and what the bins hold,
// and lets the player buy, move, store and upgrade it. Placing and upgrading each have a file in furniture/.
class ShopItemsPresenter : public Tracked {
 public:
  using Piece = Ref<VisualMapItem>;
  // The container is that of the shop or outpost.
  ShopItemsPresenter(IIoC& ioc, Ref<IShopBuilderScreenView> view,
                     Ref<IMapItemsInteractiveService> interactiveService);
  virtual ~ShopItemsPresenter();

  // Raised when a piece was made or moved; when it has reached its next level; and when it is about to leave
  // the scene.
  Event<const Piece&> onMapItemFixed, onMapItemUpgraded, onMapItemDeleted;
  // Raised when the player wants to move a piece, or to see what it holds.
  Event<const Piece&> onMoveShopItem, onMapItemOpenContainer;
  Event<> onOpenInventory;
  // Raised once when the player takes a piece in hand, and once when he is done with it.
  Event<bool /*isHide*/> onChangeBuildView;

  // Shows what stands on the grid now.
  void ShowAll();
  // The piece's place in the world; none for a piece that isn't there.
  std::optional<Vector3> TryGetGlobalPositionElement(const std::string& id) const;
  // Opens the catalogue, by default at the tab that was open the last time.
  void OpenShopItemsList(std::optional<ShopItemType> type = {});
  void ClosePreviewWindow();
  // Must be the last call: the piece in the player's hand is dropped.
  virtual void Dispose();

 protected:
  // ---- what an outpost does in its own way
  virtual ShopItemType defaultShopItemType() const { return ShopItemType::showcase; }
  virtual ShopItemType ShopItemTypeFirstOpen() const;
  virtual void OnInitItem(const Piece&) {}
  virtual Ref<ShopItemsWindow> LoadShowItemsWindow();
  virtual Ref<ShopItemBuilderWindow> LoadShopItemBuilderWindow(const Piece&);
  virtual Ref<ShopItemPreviewWindow> LoadShopItemPreviewWindow(const Piece&);
  virtual Ref<IShopItemsUpgradeWindow> LoadUpgradeShopItem();
  virtual Ref<UpgradeTimerWindow> LoadUpgradeTimerWindow();
  virtual void OnOpenPreviewWindow(const Piece&) {}
  virtual void OnOpenBuildWindow(const Piece&) {}
  virtual void OnCloseShopItemBuilder() {}
  virtual void OnClosePreviewWindow() {}

  LazyInjection<IGUIManager> _guiManager;
  LazyInjection<IMapItemManager> _items;
  Ref<IMapItemsInteractiveService> _interactiveService;

 private:
  // ---- as the registry has it
  void InitMapItems(const std::vector<MapItemWrapperPtr>& items);
  void OnAddMapItem(const MapItemWrapperPtr& item);
  void OnMoveMapItem(const MapItemWrapperPtr& item);
  void OnDeleteMapItem(const MapItemWrapperPtr& item);
  void OnUpdateMapItem(const MapItemWrapperPtr& item, bool isInstantUpdate);
  void OnUpgradeMapItemComplete(const MapItemWrapperPtr& item);
  void CheckResource(ResourceType type);
  void OnResourceChanged(ResourceType type, int64_t);

  // ---- a piece that the player has tapped
  void ClickShopItem(const Piece& piece);
  void InitPreview(const Piece& piece);
  void RefreshPreview();
  void OnPreviewClosing();
  void Refill(const Piece& piece);
  void Warn(WarningCode code);

  // ---- the catalogue
  void SelectShopItemType(ShopItemType type);
  void AddMapItem(const ShopItemData& entry);

  // ---- a piece in the player's hand
  Piece held() const;
  void SelectShopItem(const Piece& piece);
  void OpenBuilder(const Piece& piece);
  bool Fits(const MapItemWrapperPtr& item, bool withExtension = false) const;
  // Whether the piece may stay where the player holds it. The window is told; with the verdict, the piece
  // shows it, too.
  bool CheckPosition(const Piece& piece);
  void CheckPositionWithVerdict(const Piece& piece);
  void Rotate();
  bool TryPlaceInNearestCorrectPlace(const Piece& piece);

  // ---- the end of placing a piece. Whatever closes the panel, OnBuilderClosing drops the piece.
  void Apply();
  void Cancel();
  void OnBuilderClosing();
  void LetGo(const Piece& piece);
  bool HasMoved(const MapItemWrapper& item) const;
  void SendMove(const MapItemWrapper& item);
  void AskToBuy(const MapItemWrapper& item);
  void Buy();
  void OnPurchaseEnded(const std::string&);
  void MoveToStock(const Piece& piece);
  void Store(const MapItemWrapperPtr& item);
  void RevertLastChanges(const Piece& piece);
  void ShowPrestige(const MapItemWrapper& item, int32_t direction);

  // ---- upgrades
  void TryUpgradeMapItem(MapItemWrapperPtr item);
  std::vector<MapItemWrapperPtr> UpgradableLike(const MapItemWrapper& item) const;
  void OfferUpgrade(const MapItemWrapperPtr& item);
  void OfferNeighbour(const MapItemWrapperPtr& current, int32_t direction);
  void Upgrade(const MapItemWrapperPtr& item);
  void OpenUpgradeMapItemWindow(const MapItemWrapperPtr& item);
  void HardFinish(const MapItemWrapperPtr& item, const PriceContainer& price);
  void TryCompleteUpgrade(MapItemWrapperPtr item);

  LazyInjection<IShopBuilderManager> _shopBuilderManager;
  LazyInjection<IShopItemsManager> _shopItemsManager;
  LazyInjection<IMapGeometricService> _mapGeometricService;
  LazyInjection<inventory::IStockService> _stockService;
  LazyInjection<IRKCommandDispatcher> _commandDispatcher;
  LazyInjection<player::IResourceService> _resources;
  LazyInjection<player::IResourceLimitService> _limits;
  LazyInjection<economy::INotEnoughResourceService> _notEnoughService;
  LazyInjection<economy::PendingPurchases> _purchases;
  Ref<IShopBuilderScreenView> _shopView;

  Ref<ShopItemsWindow> _shopItemsWindow;
  std::unique_ptr<Carousel<ShopItemData, ShopItemView>> _cards;
  Ref<IShopItemsUpgradeWindow> _upgradeWindow;
  // These two are none from the moment they begin to close.
  Ref<ShopItemBuilderWindow> _shopItemBuilder;
  Ref<ShopItemPreviewWindow> _previewWindow;
  bool _isPaid = false;  // the piece in hand was paid for, and the server hasn't made it yet
};

}  // namespace shop_gui
