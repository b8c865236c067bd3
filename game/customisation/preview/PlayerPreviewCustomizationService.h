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
// would have to buy. It works on copies of the avatar's items, which are made in the constructor and in
// CancelAll.
class PlayerPreviewCustomizationService final : public ICustomisationEventSource {
 public:
  using Item = CustomisationItemPtr;

  PlayerPreviewCustomizationService(ICustomisationManager& customisationManager, IServerTimeModel& timer);

  CustomisationItems allItems() const;
  CustomisationItems choosedItems() const;

  // ---- trying on. Choosing an item doesn't remove another one in the same slot: use UnSetPreviewItem.
  void SetPreviewItem(Item item, bool changeLastUse);
  void UnSetPreviewItem(Item item, bool removeColor);
  void CancelAll();

  // ---- colours; null means no colour
  void SetCustomisationColorForItem(const Item& item, Item color);
  void RecolorAllInSelectedCustomisationItemsAfterChangeGender();
  CustomisationItems GetPossibleColorsForItem(
      const CustomisationItem& item) const;  // empty if the item can't be dyed
  // All chosen items with this colour get their original colours back.
  void RemoveColorFromAllItems(const CustomisationItem& color);

  // ---- results for buying and wearing
  CustomisationItems GetShoppingList() const;  // what the player must buy: items, then colours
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
