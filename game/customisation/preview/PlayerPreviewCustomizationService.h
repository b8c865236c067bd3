#pragma once

#include "game/customisation/CustomisationItem.h"
#include "game/customisation/ICustomisationEventSource.h"
#include "libs/base/OrderedMap.h"

namespace commands {
class IServerTimeModel;
}

namespace customisation {

class ICustomisationManager;

// The state of the avatar's editor: the items and colours that the player is trying on, and which of them he
// would have to buy. The items are copies, so the avatar itself doesn't change. CancelAll returns to what the
// avatar wears.
class PlayerPreviewCustomizationService final : public ICustomisationEventSource {
 public:
  using Item = CustomisationItemPtr;

  PlayerPreviewCustomizationService(ICustomisationManager& customisationManager, IServerTimeModel& timer);

  CustomisationItems allItems() const;
  CustomisationItems choosedItems() const;

  // ---- trying on

  // Puts an item on. The caller must take off other items in the same slot. `changeLastUse` sets the item's
  // lastUse to the present time.
  void SetPreviewItem(Item item, bool changeLastUse);
  // `removeColor` also forgets the colour that the player has chosen.
  void UnSetPreviewItem(Item item, bool removeColor);
  void CancelAll();

  // ---- colours; null means no colour
  void SetCustomisationColorForItem(const Item& item, Item color);
  void RecolorAllInSelectedCustomisationItemsAfterChangeGender();
  // Empty if the item can't be dyed.
  CustomisationItems GetPossibleColorsForItem(const CustomisationItem& item) const;
  // All chosen items with this colour get their original colours back.
  void RemoveColorFromAllItems(const CustomisationItem& color);

  // ---- buying and wearing the chosen items
  // What the player must buy to wear this look: items, then colours.
  CustomisationItems GetShoppingList() const;
  CustomisationItems GetNewItemsNeedToEquip() const;
  bool HasItemsToUnset() const;
  bool needToEquipAvatar() const { return !GetNewItemsNeedToEquip().empty() || HasItemsToUnset(); }

 private:
  using ByIdent = OrderedMap<std::string, Item>;

  void InitItems();
  Item ColorOf(const CustomisationItem& item) const;
  bool HasColorChanged(std::string_view ident) const;

  ICustomisationManager& _customisationManager;
  IServerTimeModel& _timer;
  ByIdent _allItems, _choosedItems, _choosedItemsColors, _initalChoosedItemsColors;
};

}  // namespace customisation
