#pragma once

#include <string>

#include "engine/Math.h"
#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace wagon {

class WagonFurnitureView;
class WagonPlayer;
class WagonPlayerInteractionPoints;

// The base class of all that takes part in a round: the player, the customers and the furniture.
class WagonEntity : public Tracked {
 public:
  WagonEntity() = default;
  WagonEntity(const WagonEntity&) = delete;
  virtual ~WagonEntity() = default;
};

// A piece of furniture, or a place at the counter. When the player taps it, his figure walks there and uses
// it.
class WagonInteractableEntity : public WagonEntity {
 public:
  const std::string& furnitureId() const { return _furnitureId; }
  WagonFurnitureView& furnitureView() const;
  WagonPlayerInteractionPoints& points() const;
  Vector3 GetUsePosition() const;  // the point that the player turns to

  virtual void Use(WagonPlayer& player) = 0;

  void BindInput(Delegate<WagonInteractableEntity&> onClick) { _onClick = std::move(onClick); }
  virtual void Clear() { _onClick = {}; }

 protected:
  WagonInteractableEntity(std::string furnitureId, Ref<WagonFurnitureView> view);

  void OnInteraction() const;
  void OnStartTimer() const;
  void OnEndTimer() const;

 private:
  void Clicked() { _onClick(*this); }

  std::string _furnitureId;
  Ref<WagonFurnitureView> _furnitureView;
  Delegate<WagonInteractableEntity&> _onClick;
};

}  // namespace wagon
