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

// The clothes that the player's avatar owns and wears, and random looks for other characters.
class ICustomisationManager {
 public:
  virtual ~ICustomisationManager() = default;

  // ---- the avatar
  // Raised by SetCustomisationItems. If a colour is removed, the second argument of onItemColorChanged is
  // null.
  Event<CustomisationItemPtr> onItemRemoved, onItemAdd, onItemChanged;
  Event<CustomisationItemPtr, CustomisationItemPtr> onItemColorChanged;
  TavrekEventWrapper<const CustomisationItems&> onAvatarChanged;  // the server has sent the avatar's clothes

  // This list changes with the avatar: copy it before you change what the avatar wears.
  virtual const CustomisationItems& avatarItems() const = 0;
  virtual CustomisationItems boughtItems() const = 0;
  virtual bool IsItemBought(std::string_view ident) const = 0;
  // Buys all items, or none if the player can't pay for all. If the server refuses, the client reconnects.
  virtual void BuyCustomisationItems(const std::vector<std::string>& items) = 0;
  // Gives the item as a reward.
  virtual void AddCustomisationItemToAvailable(const std::string& itemIdent) = 0;
  // Replaces what the avatar wears, without telling the server. Stops at the first item that the player
  // doesn't own.
  virtual void SetCustomisationItems(CustomisationItems items) = 0;
  // Sends what the avatar wears to the server. For items that are also in `meta`, `lastUse` and `hidden` are
  // taken from `meta`.
  virtual void SendCustomisationItems(const OrderedMap<std::string, CustomisationItemPtr>& meta) = 0;
  // Returns the items sorted by slot. Unknown ones are left out.
  virtual CustomisationItems ConvertPartsToCustomisationItems(
      const std::vector<RKSyncCustomisatonPartItem>& parts) const = 0;

  // ---- wardrobes
  // Returns the same objects at each call.
  virtual const CustomisationItems& GetCustomizationFor(CustomizationObjectType objectType) = 0;
  virtual CustomisationItemPtr GetCustomizationFor(CustomizationObjectType objectType,
                                                   std::string_view ident) = 0;
  // Creates new items for a complete look. `peferbGender` is the ident of a gender, or empty.
  virtual CustomisationItems GetRandomCustomisationFor(CustomizationObjectType objectType,
                                                       std::string_view peferbGender = {}) = 0;

  // ---- colours, which are items too
  // Empty if there is no such palette.
  virtual CustomisationItems GetColorsForPalette(const std::string& paletteName) = 0;
  virtual CustomisationItemPtr GetColor(std::string_view ident) = 0;
  // A random colour, or null for no colour. Null is as likely as each of the colours.
  virtual const scene::ReColorPaletteColor* GetRandomColorFor(CustomizationObjectType objectType) = 0;
};

}  // namespace customisation
