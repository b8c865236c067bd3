/*
 * Supplies the lookup tables for the blueprint tabs and turns durations into short text. Each
 * table is a function-local static: it is built on the first call, and all callers then share it
 * by const reference.
 */
#include "game/data/craft/BlueprintConstants.h"

#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace data {

const OrderedMap<std::string, std::vector<std::string>>& BlueprintConstants::Subtype() {
  static const OrderedMap<std::string, std::vector<std::string>> subtypes{
      {AllItems, {TimeTag, BookmarkTag}},
      {WeaponType, {"blade", "pistol", "rifle", "assault", "makeshift", "polearm", "bow", "biggun"}},
      {ArmorType, {"ctorso", "lshoes", "lhelmet", "lgloves", "ltorso", "hshoes", "hhelmet", "htorso"}},
      {ToolType, {"accessory", "survtool", "visor", "searchtool", "med", "medkit", "food", "camo"}}};
  return subtypes;
}

const OrderedMap<std::string, std::string>& BlueprintConstants::IconPath() {
  static const OrderedMap<std::string, std::string> icons{
      {AllItems, "All_items"}, {WeaponType, "Weapons"}, {ToolType, "Tools"}, {ArmorType, "Armor"}};
  return icons;
}

// The subtypes of goods, such as "blade", have no entry here, so a lookup by sub-tab must allow
// for a missing key.
const OrderedMap<std::string, std::string>& BlueprintConstants::LocalizationKey() {
  static const OrderedMap<std::string, std::string> keys{
      {AllItems, "gui/window/craft/tab/type/all"},
      {WeaponType, "gui/window/craft/tab/type/weapon"},
      {ToolType, "gui/window/craft/tab/type/tool"},
      {ArmorType, "gui/window/craft/tab/type/armor"},
      {TimeTag, "gui/window/craft/tab/personal/recent"},
      {BookmarkTag, "gui/window/craft/tab/personal/bookmark"}};
  return keys;
}

std::string BlueprintConstants::TimeStringFormat(double seconds) {
  int64_t whole = ToInt64(seconds);
  // Both limits are inclusive: 60 gives "60s." and 3600 gives "60m.0s.".
  if (whole <= 60) return Format("{0}s.", whole);
  if (whole <= 3600) return Format("{0}m.{1}s.", whole / 60, whole % 60);
  // The minutes are taken modulo 60 because the hours are shown separately: 7325 seconds are 122
  // whole minutes, shown as "2h.2m.5s.".
  return Format("{0}h.{1}m.{2}s.", whole / 3600, whole / 60 % 60, whole % 60);
}

}  // namespace data
