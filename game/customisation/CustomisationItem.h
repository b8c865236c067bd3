#pragma once

#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "game/customisation/CustomizationObjectType.h"
#include "game/data/customisation/CustomisationTemplate.h"

namespace payloads {
struct RKSyncCustomisatonPartItem;
}

namespace customisation {

class CustomisationItem;
// Several lists may share an item, and so its colour.
using CustomisationItemPtr = std::shared_ptr<CustomisationItem>;
using CustomisationItems = std::vector<CustomisationItemPtr>;
using Tags = std::set<std::string>;

// A haircut, a garment or a colour that a character owns or wears.
class CustomisationItem {
 public:
  static constexpr std::string_view Empty = "Empty_Item";

  // `template_` must live longer than the item, or be null.
  explicit CustomisationItem(const CustomisationItemTemplate* template_, std::string color = {},
                             double lastUse = 0);
  // For colours of a palette that aren't items in the game's data.
  CustomisationItem(std::string colorName, std::string paletteName);
  // The choice "nothing" in the avatar's editor: no item in a slot, or no colour.
  static CustomisationItemPtr CreateEmptyItem();

  const CustomisationItemTemplate* template_() const { return _template; }
  const ClientData& client() const;  // empty if there is no template
  std::string_view ident() const { return _template ? _template->name : Empty; }
  CustomisationSlot slot() const { return client().slot; }
  const std::string& icon() const { return client().icon; }
  bool canRecolor() const { return !client().color_palette.empty(); }
  const PriceContainer& price() const { return _price; }
  // The key of the badge that marks the item as new.
  std::string badgeKey() const;
  // The item in the form that the server understands.
  RKSyncCustomisatonPartItem ToPart() const;

  void Sync(const CustomisationItem& other) { color = other.color; }
  // Null removes the colour.
  void SetColor(const CustomisationItemPtr& colorItem);

  std::string color;            // the ident of a colour item, or empty
  Tags tags, conflicting_tags;  // `tags` also contains the name of the slot
  double lastUse = 0;           // the server's time when the player last put the item on
  bool hidden = false;          // not drawn, because it conflicts with another item

 private:
  explicit CustomisationItem(std::shared_ptr<const CustomisationItemTemplate> own);

  const CustomisationItemTemplate* _template;
  std::shared_ptr<const CustomisationItemTemplate> _own;
  PriceContainer _price = PriceContainer::FromFreeSoft();
};

CustomisationItemPtr FindItem(const CustomisationItems& items, std::string_view ident);  // or null
// Also removes null pointers. Items of the same slot keep their order.
void SortBySlot(CustomisationItems& items);
CustomisationCategory CategoryOf(CustomisationSlot slot);

}  // namespace customisation
