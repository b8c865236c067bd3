/*
 * Declares the furniture that the player can use: dispensers make products, workbenches turn them
 * into others, shelves store them and trash bins remove them. The player calls on each through
 * Use, and products pass between him and the piece. Changes are announced by events, timers and
 * the workbench's bubble, so that displays can follow without being known here.
 */
#pragma once

#include <string>
#include <vector>

#include "game/data/games/WagonGameTemplate.h"
#include "game/wagon/IWagonWorkbenchBubble.h"
#include "game/wagon/WagonTimerComponent.h"
#include "game/wagon/furniture/WagonEntity.h"
#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace wagon {

class WagonDispenserView;
class WagonPlayer;
class WagonProductView;
class WagonShelfView;
class WagonTrashBinView;
class WagonWorkbenchView;

// Gives the player one kind of product. After `maxCharges` products (0: after each one), it is blocked for a
// while.
class WagonDispenser final : public WagonInteractableEntity {
 public:
  WagonDispenser(const WagonDispenserTemplate& template_, const WagonProductTemplate& product,
                 Ref<WagonDispenserView> view);

  const WagonProductTemplate product;
  // 0 or less means that charges aren't counted.
  const int32_t maxCharges;
  // While it is active, Use gives out nothing.
  WagonTimerComponent timer;
  Event<> coolDownStarted, coolDownFinished;
  Event<int32_t, int32_t> chargesChanged;  // the charges that are left, and the maximum

  int32_t charges() const { return _charges; }
  bool isChargable() const { return maxCharges > 0; }
  void Use(WagonPlayer& player) override;
  void Clear() override;

 private:
  void OnCooldownComplete();
  void Refill();

  int32_t _charges;
  // If it is 0 or less, there is no cooldown and the charges are refilled at once.
  float _respawnTime;
  Ref<WagonDispenserView> _view;
};

// Collects the ingredients of its product, crafts the product, and keeps it until the player takes it.
class WagonWorkbench final : public WagonInteractableEntity {
 public:
  WagonWorkbench(std::string ident, const WagonProductTemplate& product,
                 std::vector<WagonProductTemplate> ingredients, Ref<WagonWorkbenchView> view);

  const WagonProductTemplate product;
  // The same product may be listed more than once; each entry then needs a product of its own.
  const std::vector<WagonProductTemplate> ingredients;
  WagonTimerComponent timer;

  // Null except between the end of a craft and the moment the player takes the product.
  const Ref<WagonProductView>& completedProduct() const { return _completedProduct; }
  void SetBubble(const Ref<IWagonWorkbenchBubble>& bubbleWidget);
  void Use(WagonPlayer& player) override;
  void Clear() override;

 private:
  void TakeCompleted(WagonPlayer& player);
  void AddIngredient(WagonPlayer& player);
  void StartCraft();
  void CraftComplete();
  void ShowCompleteSlot(bool shown);
  void SetBubbleState(IWagonWorkbenchBubble::State state);

  // Parallel to `ingredients`; null where the ingredient is still missing.
  std::vector<Ref<WagonProductView>> _takenIngredients;
  Ref<WagonProductView> _completedProduct;
  // Null until SetBubble is called. The bench also works without it.
  Ref<IWagonWorkbenchBubble> _bubbleView;
  Ref<WagonWorkbenchView> _view;
};

// Keeps one product for the player.
class WagonShelf final : public WagonInteractableEntity {
 public:
  WagonShelf(std::string ident, Ref<WagonShelfView> view);

  // Raised after a product was put down or taken; null means that the shelf is now empty.
  Event<const Ref<WagonProductView>&> stashedProductChanged;
  void Use(WagonPlayer& player) override;

 private:
  Ref<WagonProductView> _stashedProduct;
  Ref<WagonShelfView> _view;
};

// Despawns the product that the player carries. It keeps nothing, so the product can't be taken
// back.
class WagonTrashBin final : public WagonInteractableEntity {
 public:
  WagonTrashBin(std::string ident, Ref<WagonTrashBinView> view);

  void Use(WagonPlayer& player) override;
};

}  // namespace wagon
