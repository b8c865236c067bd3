#pragma once

#include "core/container/LazyInjection.h"
#include "core/input/RouterType.h"
#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "game/shop/handling/IMapItemsInteractiveService.h"

namespace shop {

class IMapItemManager;
class MovingItem;

// Stands in the scene of its shop. While a piece is dragged it holds the camera still.
class MapItemsInteractiveService : public Component, public IMapItemsInteractiveService {
 public:
  static constexpr float TimeDelta = 1;  // seconds: a longer press on the floor is no tap

  // Whether it listens to the player. It begins by itself.
  void SetActive(bool active);

  void ChangeScreenMode(ShopScreenMode mode) override;
  void SelectItem(Piece item) override;
  void HardMovingSelectShopItem(const Ref<SceneObject>& selectedGO) override;
  void SoftSelectShopItem(const Ref<SceneObject>& selectedGO) override;
  void SetVerdictPositionOnSelected(bool isWrong) override;
  void ClearMovedItem() override;
  void ChangeSelectedItem(Piece newMapItem) override;
  void ClearSelectedItem() override;
  void AnimateFixed(const Piece& mapItem) override;

 protected:
  virtual IMapItemManager& mapItemManager() const;
  void Started() override { SetActive(true); }
  void Frame() override { _selectedFrame = false; }

 private:
  using Router = Ref<SceneObject>;
  bool isDesignMode() const { return _mode == ShopScreenMode::Build || _mode == ShopScreenMode::CustomBuild; }
  // While the player is elsewhere its object is switched off, and his touches are not meant for it.
  bool isPermissibleMode() const {
    return isWorking() && _mode != ShopScreenMode::Expand && _mode != ShopScreenMode::Window;
  }

  void OnClickDown(Vector2 position, const Router& router, RouterType type);
  void OnClickUp(Vector2 position, const Router& router, RouterType type);
  void OnMultiClickUp(RouterType);
  void OnDrag(Vector2 position, Vector2 delta, const Router&);
  void OnScroll(Vector2);

  void HitTest(const Router& router);
  void TakeHold(Vector2 position, const Router& router);
  void Step(Vector2 position);
  void Land();
  void LetGo();
  void Tap(const Router& router);
  void DropLastMoved();
  void Unmark();

  LazyInjection<IMapItemManager> _mapItemManager;
  ShopScreenMode _mode = ShopScreenMode::Shop;
  Ref<MovingItem> _moveItem, _lastMovedItem;  // held now, and before this press
  Piece _moveVisualMapItem;
  Ref<MovingItem> _selectedItem;
  Piece _selectedVisualItem;
  double _selectTime = 0;
  bool _emptySelect = false;    // the press hit no furniture
  bool _dragSelect = false;     // there was a drag since the last press
  bool _selectedFrame = false;  // something was taken in this frame
};

}  // namespace shop
