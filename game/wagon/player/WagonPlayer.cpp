/*
 * Holds what the player is doing, between the taps that come in and the state machine that acts on
 * them. SetInput stores the tapped piece, the walking state takes it and reports its goal back,
 * and the view shows the result. Spawn must come first, since updating and carrying use the view
 * unchecked.
 */
#include "game/wagon/player/WagonPlayer.h"

#include "core/container/LazyInjection.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/wagon/WagonGameSoundManager.h"
#include "game/wagon/WagonStatFlow.h"
#include "game/wagon/furniture/WagonProductView.h"
#include "game/wagon/player/WagonPlayerView.h"

namespace wagon {

void WagonPlayer::Spawn(const WagonPlayerModel& model, const Ref<WagonPlayerView>& playerView,
                        const WagonDebugConfig& debugConfig) {
  _view = playerView;
  // Init gives the view its state machine, without which Update cannot run.
  _view->Init(*this, model);
  _view->SetupCustomisations(LazyInjection<customisation::ICustomisationManager>()->avatarItems());
  _view->SetSpeed(model.walkSpeed);
  _pathInputStrategy = debugConfig.path_input;
}

void WagonPlayer::Update() { _view->UpdateLogic(); }

void WagonPlayer::Despawn() {
  // The member is emptied before the figure is destroyed, so a second Despawn does nothing.
  if (_view) std::exchange(_view, {})->DestroySelfAndClear();
}

// ---- taps and targets

void WagonPlayer::SetInput(WagonInteractableEntity& entity) {
  // Tapping the piece he is already walking to changes nothing. The reset on arrival makes it
  // tappable again.
  if (_lastMainTarget == &entity) return;
  // Only the latest tap is kept. Tapping A, B, B during a walk to C gives false, false, true: the
  // last tap finds B already waiting.
  bool isSecondTap = std::exchange(_unprocessedInput, &entity) == &entity;
  if (isSecondTap && _pathInputStrategy == PathInputStrategy::interrupt_on_second_click) {
    _interruptPath = true;
    // Reported before the counter goes up: with _moveCounter at 2, the interruption gets number 2
    // and the new order number 3.
    WagonStats().PlayerMoveInterrupt(_moveCounter, entity.furnitureId());
  }
  WagonStats().PlayerMoveOrder(++_moveCounter, entity.furnitureId());
}

void WagonPlayer::SetMainTargetPosition(const Vector3& value, const Piece& target) {
  _lastMainTarget = target;
  _currentTargetPosition = value;
  _interruptPath = false;  // a double tap that started this walk must not interrupt it
  WagonStats().PlayerMoveStart(_moveCounter, target->furnitureId());
}

void WagonPlayer::ResetMainTargetPosition() {
  _lastMainTarget = {};
  _interruptPath = false;
  _currentTargetPosition.reset();
}

// ---- carrying products

void WagonPlayer::TakeProduct(const Ref<WagonProductView>& productView, std::string_view furnitureId) {
  WagonGameSoundManager::PlaySound(_view->playerItemPickupSound);
  // Replaces whatever was carried, so the player's hands should be empty by now.
  _carryingProduct = productView;
  productView->PutAt(_view->productAnchor);
  _view->PlayTake();
  WagonStats().PlayerItemTake(productView->key(), furnitureId);
}

Ref<WagonProductView> WagonPlayer::DropProduct(bool isDropToTable, std::string_view furnitureId) {
  if (isDropToTable) WagonGameSoundManager::PlaySound(_view->playerItemResetSound);
  // Empty hands are allowed: nothing is reported then, but the gesture still plays and the result
  // is null.
  if (_carryingProduct) WagonStats().PlayerItemPlace(_carryingProduct->key(), furnitureId);
  _view->PlayDrop();
  return std::exchange(_carryingProduct, {});
}

void WagonPlayer::OnPlayerPickupBlocked() const {
  WagonGameSoundManager::PlaySound(_view->playerItemPickUpBlockedSound);
}

void WagonPlayer::OnGiveWrongProduct() const {
  WagonGameSoundManager::PlaySound(_view->playerGiveWrongItemSound);
}

}  // namespace wagon
