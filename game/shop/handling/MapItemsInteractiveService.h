#pragma once

#include "core/container/LazyInjection.h"
#include "core/input/RouterType.h"
#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "game/shop/handling/IMapItemsInteractiveService.h"

namespace shop {

class IMapItemManager;

// A component in each shop's scene. Locks the camera while the player drags furniture.
class MapItemsInteractiveService : public Component, public IMapItemsInteractiveService {
 public:
  static constexpr float TimeDelta = 1;  // seconds; a longer press on the floor isn't a tap

  void SetActive(bool active) override;
  void ChangeScreenMode(ShopScreenMode mode) override;
  void SelectItem(Piece item) override;
  bool trialObject() const override;
  void SetVerdictPositionOnSelected(bool isWrong) override;
  void ClearMovedItem() override;
  void ChangeSelectedItem(Piece newMapItem) override;
  void ClearSelectedItem() override;
  void AnimateFixed(const Piece& mapItem) override;

 protected:
  virtual IMapItemManager& mapItemManager() const;
  void Started() override { SetActive(true); }

 private:
  using Router = Ref<SceneObject>;
  bool isDesignMode() const { return _mode == ShopScreenMode::Build || _mode == ShopScreenMode::CustomBuild; }
  // Whether this service reacts to touches. isWorking() is false while the player isn't in this shop.
  bool isPermissibleMode() const {
    return isWorking() && _mode != ShopScreenMode::Expand && _mode != ShopScreenMode::Window;
  }

  void OnClickDown(Vector2 position, const Router& router, RouterType type);
  void OnClickUp(Vector2 position, const Router& router, RouterType type);
  void OnMultiClickUp(RouterType);
  void OnDrag(Vector2 position, Vector2 delta, const Router&);
  void OnScroll(Vector2);

  // While the player is placing a new piece, he can't drag any other.
  bool canMovePressed() const;
  void Land();
  void Tap(const Router& router);
  void Unmark();

  LazyInjection<IMapItemManager> _mapItemManager;
  ShopScreenMode _mode = ShopScreenMode::Shop;
  Piece _held, _selected;
  Piece _pressed;  // the piece on which the last touch began; null for the floor
  double _pressedAt = 0;
  bool _wasDragged = false;
};

}  // namespace shop
