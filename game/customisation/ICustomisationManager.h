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

  // Raised by SetCustomisationItems. The second argument of onItemColorChanged is the new colour, or null.
  Event<CustomisationItemPtr> onItemRemoved, onItemAdd, onItemChanged;
  Event<CustomisationItemPtr, CustomisationItemPtr> onItemColorChanged;
  TavrekEventWrapper<const CustomisationItems&> onAvatarChanged;  // the server has sent the avatar's clothes

  // What the avatar wears. Don't call SetCustomisationItems in a loop over this list: it changes the list.
  virtual const CustomisationItems& avatarItems() const = 0;
  virtual CustomisationItems boughtItems() const = 0;
  virtual bool IsItemBought(std::string_view ident) const = 0;
  // Buys all items, or none if the player can't pay for all. If the server refuses, the client reconnects.
  virtual void BuyCustomisationItems(const std::vector<std::string>& items) = 0;
  // Gives the player the item as a reward.
  virtual void AddCustomisationItemToAvailable(const std::string& itemIdent) = 0;
  // Replaces what the avatar wears, without telling the server. At the first item that the player doesn't
  // own, logs an error, and leaves out the rest.
  virtual void SetCustomisationItems(CustomisationItems items) = 0;
  // Tells the server what the avatar wears. Before that, the avatar's items get `lastUse` and `hidden` from
  // the items in `meta`, whose keys are idents.
  virtual void SendCustomisationItems(const OrderedMap<std::string, CustomisationItemPtr>& meta) = 0;
  // Returns the items sorted by slot, without those that the game's data doesn't have.
  virtual CustomisationItems ConvertPartsToCustomisationItems(
      const std::vector<RKSyncCustomisatonPartItem>& parts) const = 0;

  // ---- wardrobes
  // All items that this kind of character can wear; the same objects at each call.
  virtual const CustomisationItems& GetCustomizationFor(CustomizationObjectType objectType) = 0;
  virtual CustomisationItemPtr GetCustomizationFor(CustomizationObjectType objectType,
                                                   std::string_view ident) = 0;
  // Creates a complete random look. `peferbGender` is the ident of a gender, or empty for a random one.
  virtual CustomisationItems GetRandomCustomisationFor(CustomizationObjectType objectType,
                                                       std::string_view peferbGender = {}) = 0;

  // ---- colours
  // Empty if there is no such palette.
  virtual CustomisationItems GetColorsForPalette(const std::string& paletteName) = 0;
  virtual CustomisationItemPtr GetColor(std::string_view ident) = 0;
  // A random colour, or null for no colour. Null is as likely as each of the colours.
  virtual const scene::ReColorPaletteColor* GetRandomColorFor(CustomizationObjectType objectType) = 0;
};

}  // namespace customisation
