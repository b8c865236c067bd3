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
// Items are shared: setting an item's colour changes it everywhere.
using CustomisationItemPtr = std::shared_ptr<CustomisationItem>;
using CustomisationItems = std::vector<CustomisationItemPtr>;
using Tags = std::set<std::string>;

// A haircut, a garment or a colour that a character owns or wears.
class CustomisationItem {
 public:
  static constexpr std::string_view Empty = "Empty_Item";

  // `template_` belongs to a library, or is null.
  explicit CustomisationItem(const CustomisationItemTemplate* template_, std::string color = {},
                             double lastUse = 0);
  // Creates a palette's colour that has no template.
  CustomisationItem(std::string colorName, std::string paletteName);
  // The item that stands for wearing nothing in a slot.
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
  double lastUse = 0;           // the server's time
  bool hidden = false;          // whether the item isn't drawn, because it conflicts with another one

 private:
  explicit CustomisationItem(std::shared_ptr<const CustomisationItemTemplate> own);

  const CustomisationItemTemplate* _template;
  std::shared_ptr<const CustomisationItemTemplate> _own;
  PriceContainer _price = PriceContainer::FromFreeSoft();
};

CustomisationItemPtr FindItem(const CustomisationItems& items, std::string_view ident);  // or null
// Items of one slot keep their order.
void SortBySlot(CustomisationItems& items);
CustomisationCategory CategoryOf(CustomisationSlot slot);

}  // namespace customisation
