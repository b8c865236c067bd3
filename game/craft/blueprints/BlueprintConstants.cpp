/*
 * Supplies the lookup tables for the blueprint tabs and formats durations as text. Each table is a
 * local static, built on the first call and kept until the program ends, so callers may hold on to
 * the returned references.
 */
#include "game/craft/blueprints/BlueprintConstants.h"

#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace craft {

// Covers the main tabs only: "Time" and "Bookmark", the lower tabs of "All", have a text key but
// no icon here.
const OrderedMap<std::string, std::string>& BlueprintConstants::IconPath() {
  static const OrderedMap<std::string, std::string> icons{
      {"All", "All_items"}, {"Weapon", "Weapons"}, {"Tool", "Tools"}, {"Armor", "Armor"}};
  return icons;
}

const OrderedMap<std::string, std::string>& BlueprintConstants::LocalizationKey() {
  static const OrderedMap<std::string, std::string> keys{
      {"All", "gui/window/craft/tab/type/all"},
      {"Weapon", "gui/window/craft/tab/type/weapon"},
      {"Tool", "gui/window/craft/tab/type/tool"},
      {"Armor", "gui/window/craft/tab/type/armor"},
      {"Time", "gui/window/craft/tab/personal/recent"},
      {"Bookmark", "gui/window/craft/tab/personal/bookmark"}};
  return keys;
}

const OrderedMap<std::string, std::vector<std::string>>& BlueprintConstants::Subtype() {
  static const OrderedMap<std::string, std::vector<std::string>> subtypes{
      {"All", {"Time", "Bookmark"}},
      {"Weapon", {"blade", "pistol", "rifle", "assault", "makeshift", "polearm", "bow", "biggun"}},
      {"Armor", {"ctorso", "lshoes", "lhelmet", "lgloves", "ltorso", "hshoes", "hhelmet", "htorso"}},
      {"Tool", {"accessory", "survtool", "visor", "searchtool", "med", "medkit", "food", "camo"}}};
  return subtypes;
}

// Both limits belong to the smaller unit: 60 gives "60s.", 61 gives "1m.1s.", 3600 gives "60m.0s."
// and 3661 gives "1h.1m.1s.".
std::string BlueprintConstants::TimeStringFormat(double seconds) {
  int32_t whole = ToInt32(seconds);
  if (whole <= 60) return Format("{0}s.", whole);
  if (whole <= 3600) return Format("{0}m.{1}s.", whole / 60, whole % 60);
  return Format("{0}h.{1}m.{2}s.", whole / 3600, whole % 3600 / 60, whole % 60);
}

}  // namespace craft
