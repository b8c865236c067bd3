/*
 * Fills in two fields of a good from the others after it is read: its sprite name and its sort
 * weight.
 */
#include "game/data/items/InventoryItemTemplate.h"

#include "libs/base/Text.h"

namespace data {

namespace {

int32_t SortWeight(std::string_view name) {
  static constexpr std::pair<std::string_view, int32_t> Weights[] = {
      {"weapon", 60}, {"armor", 40},    {"tool", 20},    {"blade", 8},  {"pistol", 7},     {"rifle", 6},
      {"assault", 5}, {"makeshift", 4}, {"polearm", 3},  {"bow", 2},    {"biggun", 1},     {"ctorso", 8},
      {"lshoes", 7},  {"lhelmet", 6},   {"lgloves", 5},  {"ltorso", 4}, {"hshoes", 3},     {"hhelmet", 2},
      {"htorso", 1},  {"accessory", 8}, {"survtool", 7}, {"visor", 6},  {"searchtool", 5}, {"med", 4},
      {"medkit", 3},  {"food", 2},      {"camo", 1}};
  for (const auto& [known, weight] : Weights)
    if (known == name) return weight;
  return 0;
}

}  // namespace

int32_t InventorySortHelper::GetStaticSortValue(std::string_view type, std::string_view subtype) {
  // Type weights are 20, 40 and 60 while subtype weights go no higher than 8, so the type decides
  // first: a weapon bow gets 60 + 2 = 62, an armor ctorso 40 + 8 = 48.
  return SortWeight(type) + SortWeight(subtype);
}

void InventoryItemTemplate::AfterRead() {
  sprite = client.icon.empty() ? std::string_view(ident) : Trim(client.icon);
  sortTypeSubTypeValue = InventorySortHelper::GetStaticSortValue(type, subtype);
}

}  // namespace data
