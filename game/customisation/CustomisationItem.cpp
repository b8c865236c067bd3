/*
 * Builds customisation items from templates and gives the lists of them a common order and lookup.
 * An item reads its name, slot and palette through its template, while price and tags are copied
 * at construction. Colours without a template in the game's data get one made for them, which the
 * item then owns.
 */
#include "game/customisation/CustomisationItem.h"

#include <algorithm>

#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/payloads/player/CustomisationPayloads.h"

namespace customisation {
namespace {

std::shared_ptr<CustomisationItemTemplate> TemplateOf(std::string name, std::string palette) {
  auto made = std::make_shared<CustomisationItemTemplate>();
  made->name = std::move(name);
  made->client.color_palette = std::move(palette);
  return made;
}

}  // namespace

CustomisationItem::CustomisationItem(const CustomisationItemTemplate* template_, std::string color,
                                     double lastUse)
    : color(std::move(color)), lastUse(lastUse), _template(template_) {
  if (!_template) return;
  // The first price counts; without any, the default from the class stays.
  if (!_template->price.empty()) _price = _template->price.front();
  tags.insert(NameOf(slot()));
  tags.insert(client().tags.begin(), client().tags.end());
  conflicting_tags.insert(client().conflicting_tags.begin(), client().conflicting_tags.end());
}

// The delegated constructor takes the raw pointer, and `_own` then keeps the same template alive
// for as long as the item.
CustomisationItem::CustomisationItem(std::shared_ptr<const CustomisationItemTemplate> own)
    : CustomisationItem(own.get()) {
  _own = std::move(own);
}

CustomisationItem::CustomisationItem(std::string colorName, std::string paletteName)
    : CustomisationItem(TemplateOf(std::move(colorName), std::move(paletteName))) {}

CustomisationItemPtr CustomisationItem::CreateEmptyItem() {
  return std::make_shared<CustomisationItem>(std::string(Empty), "");
}

const ClientData& CustomisationItem::client() const {
  // Static, because a reference is returned and must stay valid after the call.
  static const ClientData none;
  return _template ? _template->client : none;
}

std::string CustomisationItem::badgeKey() const {
  return NotificationHelper::GetNameForCustomizationItem(NameOf(CategoryOf(slot())), NameOf(slot()), ident());
}

RKSyncCustomisatonPartItem CustomisationItem::ToPart() const {
  // An empty colour is sent as a missing one.
  return {std::string(ident()), color.empty() ? std::nullopt : std::optional(color), lastUse, hidden};
}

void CustomisationItem::SetColor(const CustomisationItemPtr& colorItem) {
  color = colorItem ? colorItem->ident() : "";
}

void SortBySlot(CustomisationItems& items) {
  // Null pointers must go before the sort, which calls slot() on each element.
  std::erase(items, nullptr);
  std::ranges::stable_sort(items, {}, &CustomisationItem::slot);
}

CustomisationItemPtr FindItem(const CustomisationItems& items, std::string_view ident) {
  // Calls ident() on the elements, so the list must not contain null pointers; the first match
  // wins.
  auto found = std::ranges::find(items, ident, &CustomisationItem::ident);
  return found == items.end() ? nullptr : *found;
}

CustomisationCategory CategoryOf(CustomisationSlot slot) {
  using enum CustomisationSlot;
  // Slots not named here count as clothes, and so would a newly added one.
  bool isBody = slot == Gender || slot == SkinColor || slot == Hair || slot == HairColor || slot == Shave;
  return isBody ? CustomisationCategory::Appearance : CustomisationCategory::Clothes;
}

}  // namespace customisation
