#pragma once

#include "core/scenes/ShopScreenMode.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

namespace shop {

class VisualMapItem;

// Turns the player's touches on a shop into taps on its furniture and, in the build modes, into holding and
// dragging it. Whether a place will do, and whether a move counts, is for its listeners to say.
class IMapItemsInteractiveService {
 public:
  using Piece = Ref<VisualMapItem>;
  virtual ~IMapItemsInteractiveService() = default;

  Event<const Piece&> onSelectedShopItem;  // none: he has let go of all
  Event<const Piece&> onClickShopItem;     // outside the build modes
  Event<const Piece&> onEndPrecessSelect;  // it has moved a step, or code has chosen it

  bool trialObject = false;  // the piece that he holds isn't his yet, and no other can be taken

  virtual void ChangeScreenMode(ShopScreenMode mode) = 0;

  // ---- the piece that he holds
  virtual void SelectItem(Piece item) = 0;
  // The same for a new piece, which is easier to hit and shown as selected.
  virtual void HardMovingSelectShopItem(const Ref<SceneObject>& selectedGO) = 0;
  // And without telling anybody.
  virtual void SoftSelectShopItem(const Ref<SceneObject>& selectedGO) = 0;
  // The answer to a step.
  virtual void SetVerdictPositionOnSelected(bool isWrong) = 0;
  virtual void ClearMovedItem() = 0;

  // ---- the one that is shown as selected
  virtual void ChangeSelectedItem(Piece newMapItem) = 0;
  virtual void ClearSelectedItem() = 0;

  // It lands.
  virtual void AnimateFixed(const Piece& mapItem) = 0;
};

}  // namespace shop
