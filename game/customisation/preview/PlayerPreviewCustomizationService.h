#pragma once

#include "game/customisation/CustomisationItem.h"
#include "game/customisation/ICustomisationEventSource.h"
#include "libs/base/OrderedMap.h"

namespace commands {
class IServerTimeModel;
}

namespace customisation {

class ICustomisationManager;

// The fitting room of the avatar's editor: what the player is trying on, in which colours, and what of that
// he would have to buy. It works on copies, and notices what he really wears only at first and at CancelAll.
class PlayerPreviewCustomizationService final : public ICustomisationEventSource {
 public:
  using Item = CustomisationItemPtr;

  PlayerPreviewCustomizationService(ICustomisationManager& customisationManager, IServerTimeModel& timer);

  CustomisationItems allItems() const;
  CustomisationItems choosedItems() const;

  // ---- trying on. Another item of the same slot stays chosen until it is unset.
  void SetPreviewItem(Item item, bool changeLastUse);
  void UnSetPreviewItem(Item item, bool removeColor);
  void CancelAll();

  // ---- colours; null is none
  void SetCustomisationColorForItem(const Item& item, Item color);
  void RecolorAllInSelectedCustomisationItemsAfterChangeGender();
  CustomisationItems GetPossibleColorsForItem(
      const CustomisationItem& item) const;  // empty: it can't be dyed
  // The items that were dyed with it get back the colours that they began with.
  void RemoveColorFromAllItems(const CustomisationItem& color);

  // ---- what to buy and put on
  CustomisationItems GetShoppingList() const;  // the items, then the colours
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
