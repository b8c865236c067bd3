#pragma once

#include "core/scenes/ShopScreenMode.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace shop {

class VisualMapItem;

// Turns the player's touches on a shop into taps on its furniture and, in the build modes, into holding and
// dragging it. Its listeners decide whether a place is allowed, and when the piece is put down.
class IMapItemsInteractiveService {
 public:
  using Piece = Ref<VisualMapItem>;
  virtual ~IMapItemsInteractiveService() = default;

  Event<const Piece&> onSelectedShopItem;  // picked up; empty if the floor was tapped
  Event<const Piece&> onClickShopItem;     // outside the build modes
  Event<const Piece&> onEndPrecessSelect;  // the player drags the piece

  // Whether the service reacts to the player's touches; true at first.
  virtual void SetActive(bool active) = 0;
  virtual void ChangeScreenMode(ShopScreenMode mode) = 0;

  // ---- the piece that the player holds
  virtual void SelectItem(Piece item) = 0;  // as if the player had taken it
  // Whether the piece isn't in the shop yet; then the player can't take another one.
  virtual bool trialObject() const = 0;
  // Call it in answer to onEndPrecessSelect: whether the piece may not stand where it is now.
  virtual void SetVerdictPositionOnSelected(bool isWrong) = 0;
  virtual void ClearMovedItem() = 0;

  // ---- the piece that is shown as selected
  virtual void ChangeSelectedItem(Piece newMapItem) = 0;
  virtual void ClearSelectedItem() = 0;

  // Plays the animation of putting the piece down.
  virtual void AnimateFixed(const Piece& mapItem) = 0;
};

}  // namespace shop
