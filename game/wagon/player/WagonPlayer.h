#pragma once

#include <optional>
#include <string_view>
#include <utility>

#include "engine/Math.h"
#include "game/wagon/furniture/WagonEntity.h"
#include "game/wagon/simulation/WagonDebugConfig.h"
#include "libs/base/Ref.h"

namespace wagon {

class WagonPlayerView;
class WagonProductView;
struct WagonPlayerModel;

// The player's figure, which carries one product. While it walks to furniture, he can tap the next piece.
class WagonPlayer final : public WagonEntity {
 public:
  using Piece = Ref<WagonInteractableEntity>;

  void Spawn(const WagonPlayerModel& model, const Ref<WagonPlayerView>& playerView,
             const WagonDebugConfig& debugConfig);
  void Update();
  void Despawn();

  // ---- taps and targets
  void SetInput(WagonInteractableEntity& entity);
  const Piece& unprocessedInput() const { return _unprocessedInput; }
  const std::optional<Vector3>& currentTargetPosition() const { return _currentTargetPosition; }
  bool interruptPath() const { return _interruptPath; }
  int32_t statisticMoveCounter() const { return _moveCounter; }

  // ---- called by the state machine
  void SetInputHandled() { _unprocessedInput = {}; }
  void SetMainTargetPosition(const Vector3& value, const Piece& target);
  void ResetMainTargetPosition();
  const Piece& currentUsingEntity() const { return _currentUsingEntity; }
  const Piece& lastUsedEntity() const { return _lastUsedEntity; }
  void SetUsingEntity(const Piece& piece) { _currentUsingEntity = piece; }
  void CancelUsingEntity() { _lastUsedEntity = std::exchange(_currentUsingEntity, {}); }

  // ---- carrying products
  const Ref<WagonProductView>& carryingProduct() const { return _carryingProduct; }
  void TakeProduct(const Ref<WagonProductView>& productView, std::string_view furnitureId);
  // Returns the product that the player carried, or null. The caller must then place or remove that product.
  Ref<WagonProductView> DropProduct(bool isDropToTable, std::string_view furnitureId = {});
  void OnPlayerPickupBlocked() const;
  void OnGiveWrongProduct() const;

 private:
  Piece _unprocessedInput, _lastMainTarget, _currentUsingEntity, _lastUsedEntity;
  std::optional<Vector3> _currentTargetPosition;
  bool _interruptPath = false;
  int32_t _moveCounter = 0;
  PathInputStrategy _pathInputStrategy = PathInputStrategy::no_interruption;
  Ref<WagonProductView> _carryingProduct;
  Ref<WagonPlayerView> _view;
};

}  // namespace wagon
