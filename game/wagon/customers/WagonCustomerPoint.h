#pragma once

#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/wagon/furniture/WagonEntity.h"
#include "game/wagon/furniture/WagonFurnitureViews.h"
#include "libs/base/Delegate.h"
#include "libs/base/Ref.h"

namespace engine {
class Transform;
}

namespace wagon {

class WagonPlayer;

// Marks a customer's place at the counter.
class WagonCustomerPointView final : public WagonFurnitureView {
 public:
  SETTING(int32_t, index, 0);
  AUTHORED(Transform, standPosition);  // the customer stands here, and faces this transform's -z direction
  AUTHORED(Transform, spawnPosition);
};

// Where customers leave the scene.
class WagonCustomerDespawnPointView final : public Component {};

// A place at the counter, where the player serves one customer at a time.
class WagonCustomerPoint final : public WagonInteractableEntity {
 public:
  explicit WagonCustomerPoint(const Ref<WagonCustomerPointView>& view)
      : WagonInteractableEntity("counter", view), view(view) {}

  const Ref<WagonCustomerPointView> view;
  int32_t index() const { return view->index; }

  void BindPlayerInteract(Delegate<WagonPlayer&, WagonCustomerPoint&> onInteract) {
    _onInteract = std::move(onInteract);
  }
  void Use(WagonPlayer& player) override {
    OnInteraction();
    _onInteract(player, *this);
  }
  void Clear() override {
    WagonInteractableEntity::Clear();
    _onInteract = {};
  }

 private:
  Delegate<WagonPlayer&, WagonCustomerPoint&> _onInteract;
};

}  // namespace wagon
