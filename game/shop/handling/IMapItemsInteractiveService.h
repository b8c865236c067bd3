#pragma once

#include "core/scenes/ShopScreenMode.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace shop {

class VisualMapItem;

// Lets the player tap the furniture of a shop and, in the build modes, select and drag it. The listeners of
// the events decide where a piece may stand.
class IMapItemsInteractiveService {
 public:
  using Piece = Ref<VisualMapItem>;
  virtual ~IMapItemsInteractiveService() = default;

  Event<const Piece&> onSelectedShopItem;  // in a build mode; null if the floor was tapped
  Event<const Piece&> onClickShopItem;     // outside the build modes
  Event<const Piece&> onEndPrecessSelect;  // raised repeatedly during a drag

  // While inactive, the service ignores touches. It is active at first.
  virtual void SetActive(bool active) = 0;
  virtual void ChangeScreenMode(ShopScreenMode mode) = 0;

  // ---- the piece that the player can drag
  virtual void SelectItem(Piece item) = 0;  // as if the player had tapped it
  // Whether the player is placing a new piece. Meanwhile he can't select another one.
  virtual bool trialObject() const = 0;
  // Listeners of onEndPrecessSelect call this. `isWrong` is true if the piece may not stand where it is now.
  virtual void SetVerdictPositionOnSelected(bool isWrong) = 0;
  virtual void ClearMovedItem() = 0;

  // ---- the piece that is shown as selected
  virtual void ChangeSelectedItem(Piece newMapItem) = 0;
  virtual void ClearSelectedItem() = 0;

  // Plays the animation of putting the piece down.
  virtual void AnimateFixed(const Piece& mapItem) = 0;
};

}  // namespace shop
