#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "game/customisation/CustomizationObjectType.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace payloads {
struct RKSyncCustomisatonPartItem;
}
namespace scene {
struct ReColorPaletteColor;
}

namespace customisation {

class CustomisationItem;
using CustomisationItemPtr = std::shared_ptr<CustomisationItem>;
using CustomisationItems = std::vector<CustomisationItemPtr>;

// What the player's avatar owns and wears, and the random looks of everybody else.
class ICustomisationManager {
 public:
  virtual ~ICustomisationManager() = default;

  // ---- the avatar
  // What SetCustomisationItems changes. A colour that is taken off is null.
  Event<CustomisationItemPtr> onItemRemoved, onItemAdd, onItemChanged;
  Event<CustomisationItemPtr, CustomisationItemPtr> onItemColorChanged;
  TavrekEventWrapper<const CustomisationItems&> onAvatarChanged;  // the server has changed its clothes

  // The living list: copy it before changing what is worn.
  virtual const CustomisationItems& avatarItems() const = 0;
  virtual CustomisationItems boughtItems() const = 0;
  virtual bool IsItemBought(std::string_view ident) const = 0;
  // Buys all of them or, when the player can't pay, none. After a refusal the client connects anew.
  virtual void BuyCustomisationItems(const std::vector<std::string>& items) = 0;
  // Gives the item as a reward.
  virtual void AddCustomisationItemToAvailable(const std::string& itemIdent) = 0;
  // The avatar wears these from now on; the server isn't told. It stops at the first item that the player
  // doesn't own.
  virtual void SetCustomisationItems(CustomisationItems items) = 0;
  // Tells the server what the avatar wears. Where `meta` has an item, its last use and whether it is hidden
  // count.
  virtual void SendCustomisationItems(const OrderedMap<std::string, CustomisationItemPtr>& meta) = 0;
  // In the order of their slots; unknown ones are left out.
  virtual CustomisationItems ConvertPartsToCustomisationItems(
      const std::vector<RKSyncCustomisatonPartItem>& parts) const = 0;

  // ---- wardrobes
  // Returns the same items each time.
  virtual const CustomisationItems& GetCustomizationFor(CustomizationObjectType objectType) = 0;
  virtual CustomisationItemPtr GetCustomizationFor(CustomizationObjectType objectType,
                                                   std::string_view ident) = 0;
  // A whole look, of new items. `peferbGender` is the ident of a gender, or empty.
  virtual CustomisationItems GetRandomCustomisationFor(CustomizationObjectType objectType,
                                                       std::string_view peferbGender = {}) = 0;

  // ---- colours, which are items too
  // Empty when there is no such palette.
  virtual CustomisationItems GetColorsForPalette(const std::string& paletteName) = 0;
  virtual CustomisationItemPtr GetColor(std::string_view ident) = 0;
  // Null, which leaves things undyed, is as likely as each colour.
  virtual const scene::ReColorPaletteColor* GetRandomColorFor(CustomizationObjectType objectType) = 0;
};

}  // namespace customisation
