/*
 * Turns touches into taps, selections and drags of furniture. A press only records the piece in
 * `_pressed`; in the build modes a drag or a release then passes it to SelectItem, which makes it
 * both `_held`, the piece that can be dragged, and `_selected`, the piece that is marked. Each
 * step of a drag moves the piece and raises onEndPrecessSelect, and a listener answers through
 * SetVerdictPositionOnSelected, which acts on `_held`. Outside the build modes, a tap marks the
 * piece and reports it but leaves `_held` alone.
 */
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

// The point of the floor at this position of the screen.
Vector3 PointerInWorld(Vector2 position) {
  // The ray is followed until its height is used up: from height 10 with a direction of -0.5 in y,
  // the factor is 20 and the point has y = 0. The lower bound of 0.05 keeps the divisor positive
  // for a ray that is level or points upwards, so the result stays finite, though it isn't on the
  // floor then.
  Ray ray = scene::CameraManager::instance()->MainCamera()->ScreenToRay(position);
  return ray.origin + ray.direction * (ray.origin.y / std::max(-ray.direction.y, 0.05f));
}

MovingItem& BodyOf(const Ref<VisualMapItem>& piece) { return *piece->object().Get<MovingItem>(); }

// Returns the touched piece of furniture, or null. Parts of the building may also have a VisualMapItem, but
// one without data.
Ref<VisualMapItem> PieceAt(const Ref<SceneObject>& touched) {
  Ref<VisualMapItem> piece = touched ? touched->Get<VisualMapItem>() : nullptr;
  return piece && piece->data() ? piece : nullptr;
}

}  // namespace

IMapItemManager& MapItemsInteractiveService::mapItemManager() const { return *_mapItemManager; }

// Changes only the subscriptions. `_pressed`, `_held` and `_selected` keep their values while the
// service is inactive.
void MapItemsInteractiveService::SetActive(bool active) {
  Ref<RaycastForwarder> touches = RaycastForwarder::instance();
  if (!touches) return;
  auto listen = [&](auto& event, auto handler) {
    if (active)
      event.Add(this, handler);
    else
      event.Remove(this, handler);
  };
  listen(touches->OnClickDown, &MapItemsInteractiveService::OnClickDown);
  listen(touches->OnClickUp, &MapItemsInteractiveService::OnClickUp);
  listen(touches->OnMultiClickUp, &MapItemsInteractiveService::OnMultiClickUp);
  listen(touches->OnDrag, &MapItemsInteractiveService::OnDrag);
  listen(touches->OnScroll, &MapItemsInteractiveService::OnScroll);
}

void MapItemsInteractiveService::ChangeScreenMode(ShopScreenMode mode) {
  _mode = mode;
  // Outside the build modes the arrows must go, but the piece stays selected and keeps its
  // highlight.
  if (!isDesignMode() && _selected) BodyOf(_selected).StopMoving();
}

// ---- touches. A press may become a pinch. So a piece is only selected when the finger moves or leaves the
// screen.

void MapItemsInteractiveService::OnClickDown(Vector2 position, const Router& router, RouterType type) {
  if (type != RouterType::Object3d || !isPermissibleMode()) return;
  LockCamera(false);
  // This must come before `_pressed` is replaced, because it puts down the piece of the previous
  // touch. It must also precede Press, since a piece can only be lifted from the state Down.
  Land();
  _pressed = PieceAt(router);
  _pressedAt = TheClock().time();
  _wasDragged = false;
  if (isDesignMode() && canMovePressed()) BodyOf(_pressed).Press(PointerInWorld(position));
}

void MapItemsInteractiveService::OnDrag(Vector2 position, Vector2, const Router& router) {
  if (!isPermissibleMode()) return;
  // A drag that begins on a widget moves the camera, not the furniture.
  if (router && router->transform().rect()) return LockCamera(false);
  _wasDragged = true;
  if (!isDesignMode() || !canMovePressed()) return;
  LockCamera(true);
  Piece piece = _pressed;
  // Only the first step of a drag selects the piece. It has to be `_held` before the event below
  // is raised, or the listener's verdict would go to another piece.
  if (piece != _held) SelectItem(piece);
  piece->ChangePosition(BodyOf(piece).Moving(PointerInWorld(position)));
  onEndPrecessSelect.Raise(piece);
}

void MapItemsInteractiveService::OnClickUp(Vector2, const Router& router, RouterType type) {
  if (type != RouterType::Object3d || !isPermissibleMode()) return;
  if (!isDesignMode()) return Tap(router);
  LockCamera(false);
  Land();
  // A drag has already selected its piece, and a new piece that is being placed must stay the held
  // one.
  if (_wasDragged || trialObject()) return;
  if (_pressed) return SelectItem(_pressed);
  // With TimeDelta at 1, letting go of the floor after 0.4 seconds raises the event and after 1.5
  // seconds doesn't.
  if (TheClock().time() - _pressedAt < TimeDelta) onSelectedShopItem.Raise(nullptr);
}

void MapItemsInteractiveService::OnMultiClickUp(RouterType) { Land(); }

// The mouse wheel zooms, so the camera must not be locked.
void MapItemsInteractiveService::OnScroll(Vector2) {
  if (isPermissibleMode()) LockCamera(false);
}

bool MapItemsInteractiveService::canMovePressed() const {
  return _pressed && _pressed->movable() && (_pressed == _held || !trialObject());
}

void MapItemsInteractiveService::Land() {
  if (!isDesignMode()) return;
  // Both may be the same piece. The second call then does nothing, because the piece is already in
  // the state Down. A piece in a wrong place stays in the air.
  for (const Piece& piece : {_pressed, _held})
    if (piece) BodyOf(piece).AnimateEndDrag();
}

void MapItemsInteractiveService::Tap(const Router& router) {
  if (_wasDragged || !router) return;
  if (Piece piece = PieceAt(router)) {
    ChangeSelectedItem(piece);
    onClickShopItem.Raise(piece);
  }
  // Also reached if the touched object isn't furniture. The next accepted press unlocks the
  // camera.
  LockCamera(true);
}

// ---- the piece that the player can drag

void MapItemsInteractiveService::SelectItem(Piece item) {
  // `item` must not be null. It is stored first, so that trialObject and a verdict given by a
  // listener already refer to it.
  _held = item;
  ChangeSelectedItem(item);
  // ChangeSelectedItem starts this only for a newly selected piece. Here it also brings back the
  // arrows of a piece that was selected all along, for example after a change of mode.
  if (item->movable()) BodyOf(item).StartMoving();
  onSelectedShopItem.Raise(item);
}

bool MapItemsInteractiveService::trialObject() const { return _held && BodyOf(_held).isTrial(); }

void MapItemsInteractiveService::SetVerdictPositionOnSelected(bool isWrong) {
  if (!_held) return;
  MovingItem& body = BodyOf(_held);
  // A good place clears the flag for every piece, but a wrong one sets it only for a piece that
  // grows with its next level. This only stores the flag; the calls below update the colours.
  if (!isWrong || _held->data()->GetSizeExtension()) body.SetCanNotUpgrade(isWrong);
  body.SetWrongPosition(isWrong);
  if (!isWrong) body.SetActivePosition();
}

// The piece can no longer be dragged, but it stays marked until ClearSelectedItem or another
// selection.
void MapItemsInteractiveService::ClearMovedItem() { _held = nullptr; }

void MapItemsInteractiveService::AnimateFixed(const Piece& mapItem) { BodyOf(mapItem).AnimateFixed(); }

// ---- the piece that is shown as selected

void MapItemsInteractiveService::ChangeSelectedItem(Piece current) {
  // Choosing the same piece again refreshes its flag and colours without restarting its effect.
  bool isNew = !current || current != _selected;
  if (isNew) Unmark();
  if (!current) return;
  _selected = current;
  if (isNew) current->RunSelectEffect();
  MovingItem& body = BodyOf(current);
  const MapItemWrapper& item = *current->data();
  // Must precede ChangeColor, which reads the flag. Only a piece that would grow, and has no room
  // for it, gets the colour of a wrong place.
  body.SetCanNotUpgrade(item.GetSizeExtension() && !mapItemManager().TryUpgradeMapItem(item.id));
  body.ChangeColor(true);
  if (isNew && isDesignMode() && current->movable()) body.StartMoving();
}

void MapItemsInteractiveService::Unmark() {
  if (!_selected) return;
  BodyOf(_selected).StopMoving();
  BodyOf(_selected).ChangeColor(false);
  _selected->StopSelectEffect();
}

void MapItemsInteractiveService::ClearSelectedItem() {
  // Unmark works on `_selected`, so the reference is dropped only afterwards.
  Unmark();
  _selected = nullptr;
  LockCamera(false);
}

}  // namespace shop
