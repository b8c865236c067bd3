#include "game/shop/handling/MapItemsInteractiveService.h"

#include "core/input/RaycastForwarder.h"
#include "engine/render/Camera.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/handling/MovingItem.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/scene/VisualMapItem.h"
#include "libs/base/Clock.h"

namespace shop {
namespace {

void LockCamera(bool isLocked) {
  if (Ref<scene::CameraManager> camera = scene::CameraManager::instance())
    camera->ChangeCameraState(scene::CameraStateFlag::Locked, isLocked);
}

// The point of the floor below a finger.
Vector3 PointerInWorld(Vector2 position) {
  Ray ray = scene::CameraManager::instance()->MainCamera()->ScreenToRay(position);
  return ray.origin + ray.direction * (ray.origin.y / std::max(-ray.direction.y, 0.05f));
}

}  // namespace

IMapItemManager& MapItemsInteractiveService::mapItemManager() const { return *_mapItemManager; }

void MapItemsInteractiveService::SetActive(bool active) {
  Ref<RaycastForwarder> touches = RaycastForwarder::instance();
  if (!touches) return;
  auto listen = [&](auto& event, auto handler) {
    active ? event.Add(this, handler) : event.Remove(this, handler);
  };
  listen(touches->OnClickDown, &MapItemsInteractiveService::OnClickDown);
  listen(touches->OnClickUp, &MapItemsInteractiveService::OnClickUp);
  listen(touches->OnMultiClickUp, &MapItemsInteractiveService::OnMultiClickUp);
  listen(touches->OnDrag, &MapItemsInteractiveService::OnDrag);
  listen(touches->OnScroll, &MapItemsInteractiveService::OnScroll);
}

void MapItemsInteractiveService::ChangeScreenMode(ShopScreenMode mode) {
  _mode = mode;
  if (!isDesignMode() && _selectedItem) _selectedItem->StopMoving();
}

// ---- the finger

void MapItemsInteractiveService::OnClickDown(Vector2 position, const Router& router, RouterType type) {
  if (type != RouterType::Object3d || !isPermissibleMode()) return;
  _selectTime = TheClock().time();
  _dragSelect = false;
  if (isDesignMode()) {
    if (_moveItem) _lastMovedItem = _moveItem;
    HitTest(router);
    _selectedFrame = true;
    if (_moveVisualMapItem && !_moveVisualMapItem->movable()) return;
    TakeHold(position, router);
  }
  LockCamera(false);
}

void MapItemsInteractiveService::OnDrag(Vector2 position, Vector2, const Router& router) {
  if (!isPermissibleMode()) return;
  if (router && router->transform().rect()) return LockCamera(false);  // from a bubble: it moves the view
  _dragSelect = true;
  if (isDesignMode()) Step(position);
}

void MapItemsInteractiveService::OnClickUp(Vector2, const Router& router, RouterType type) {
  if (type != RouterType::Object3d || !isPermissibleMode()) return;
  isDesignMode() ? LetGo() : Tap(router);
}

// He has zoomed, perhaps to see where the piece will stand: it stays his choice.
void MapItemsInteractiveService::OnMultiClickUp(RouterType) {
  if (isPermissibleMode() && isDesignMode()) Land();
}

// The wheel stands for two fingers, whose press frees the camera.
void MapItemsInteractiveService::OnScroll(Vector2) {
  if (isPermissibleMode()) LockCamera(false);
}

void MapItemsInteractiveService::HitTest(const Router& router) {
  _moveItem = router ? router->Get<MovingItem>() : nullptr;
  if (router) _moveVisualMapItem = router->Get<VisualMapItem>();
  _emptySelect = !_moveItem;
}

void MapItemsInteractiveService::TakeHold(Vector2 position, const Router& router) {
  if (trialObject && _moveItem && !_moveItem->isTrial()) {
    _moveItem = nullptr;
    return;
  }
  if (!trialObject && _moveItem != _lastMovedItem) DropLastMoved();
  if (_moveItem) {
    _moveItem->ChangeUp(false);
    _moveItem->Bind(PointerInWorld(position));
    _moveItem->StartMoving(true);
  }
  if (Piece piece = _moveVisualMapItem) {
    ChangeSelectedItem(piece);
    onSelectedShopItem.Raise(piece);
  }
  if (!_emptySelect) HitTest(router);  // a listener that has settled the piece before has let go of this one
}

void MapItemsInteractiveService::Step(Vector2 position) {
  if (!_moveItem || (_moveVisualMapItem && !_moveVisualMapItem->movable())) return;
  LockCamera(true);
  if (_selectedFrame) return;
  _moveItem->ChangeUp(true);
  Vector3 place = _moveItem->Moving(PointerInWorld(position));
  if (Piece piece = _moveVisualMapItem) {
    piece->ChangePosition(place);
    onEndPrecessSelect.Raise(piece);
  }
}

void MapItemsInteractiveService::Land() {
  for (const Ref<MovingItem>& held : {_moveItem, _lastMovedItem})
    if (held) held->AnimateEndDrag();
}

void MapItemsInteractiveService::LetGo() {
  Land();
  if (trialObject || _dragSelect) return;
  if (_emptySelect && TheClock().time() - _selectTime < TimeDelta) {
    DropLastMoved();
    return onSelectedShopItem.Raise(nullptr);
  }
  if (_moveItem) onSelectedShopItem.Raise(Piece(_moveVisualMapItem));
  LockCamera(false);
}

void MapItemsInteractiveService::Tap(const Router& router) {
  if (_dragSelect || !router) return;
  if (Piece piece = router->Get<VisualMapItem>()) {
    ChangeSelectedItem(piece);
    onClickShopItem.Raise(piece);
  }
  LockCamera(true);
}

void MapItemsInteractiveService::DropLastMoved() {
  if (Ref<MovingItem> last = std::exchange(_lastMovedItem, nullptr)) last->AnimateEndDrag();
}

// ---- held by code

void MapItemsInteractiveService::SelectItem(Piece item) {
  _moveItem = item->object().Get<MovingItem>();
  if (_moveItem) _moveItem->StartMoving(false);
  _moveVisualMapItem = item;
  onSelectedShopItem.Raise(item);
  _selectedFrame = true;
  onEndPrecessSelect.Raise(item);
}

void MapItemsInteractiveService::HardMovingSelectShopItem(const Ref<SceneObject>& selectedGO) {
  _selectedFrame = true;
  Ref<MovingItem> moving = selectedGO ? selectedGO->Get<MovingItem>() : nullptr;
  if (!moving) return;
  _moveItem = moving;
  moving->ChangeUp(true);
  Piece piece = _moveVisualMapItem = selectedGO->Get<VisualMapItem>();
  onSelectedShopItem.Raise(piece);
  onEndPrecessSelect.Raise(piece);
  Step({});  // in this frame it only holds the camera
  ChangeSelectedItem(piece);
}

void MapItemsInteractiveService::SoftSelectShopItem(const Ref<SceneObject>& selectedGO) {
  _selectedFrame = true;
  _moveItem = selectedGO ? selectedGO->Get<MovingItem>() : nullptr;
  if (_moveItem) _moveItem->SetActiveRender(true);
}

void MapItemsInteractiveService::SetVerdictPositionOnSelected(bool isWrong) {
  if (!_moveItem) return;
  if (!_moveVisualMapItem) _moveVisualMapItem = _moveItem->object().Get<VisualMapItem>();
  if (!isWrong || _moveVisualMapItem->data()->GetSizeExtension()) _moveItem->SetCanNotUpgrade(isWrong);
  _moveItem->SetWrongPosition(isWrong);
  if (!isWrong) _moveItem->SetActivePosition();
}

void MapItemsInteractiveService::ClearMovedItem() {
  if (!_moveItem) return;
  _moveItem->ChangeUp(false);
  _moveItem = nullptr;
  _moveVisualMapItem = nullptr;
}

void MapItemsInteractiveService::AnimateFixed(const Piece& mapItem) {
  if (Ref<MovingItem> moving = mapItem->object().Get<MovingItem>()) moving->AnimateFixed();
}

// ---- shown as selected

void MapItemsInteractiveService::ChangeSelectedItem(Piece current) {
  bool isNew = !current || current != _selectedVisualItem;
  if (isNew) Unmark();
  if (!current) return;
  _selectedVisualItem = current;
  if (isNew) current->RunSelectEffect();
  Ref<MovingItem> moving = current->object().Get<MovingItem>();
  if (!moving) return;
  _selectedItem = moving;
  const MapItemWrapper& item = *current->data();
  moving->SetCanNotUpgrade(item.GetSizeExtension() && !mapItemManager().TryUpgradeMapItem(item.id));
  moving->ChangeColor(true);
  if (isNew && isDesignMode() && current->movable()) moving->StartMoving(false);
}

void MapItemsInteractiveService::Unmark() {
  if (_selectedItem) {
    _selectedItem->StopMoving();
    _selectedItem->ChangeColor(false);
  }
  if (_selectedVisualItem) _selectedVisualItem->StopSelectEffect();
}

void MapItemsInteractiveService::ClearSelectedItem() {
  Unmark();
  _selectedItem = nullptr;
  _selectedVisualItem = nullptr;
  LockCamera(false);
}

}  // namespace shop
