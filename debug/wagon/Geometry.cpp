/*
 * Turns the text of a level's geometry file into lists of items and back. Read and Write walk the
 * same table of list names, so a list added there is both read and written, while the player's
 * start is handled apart as a single position. An item's type isn't stored in the file: it is
 * derived from the ident at each reading, so an ident has to contain the name of its type.
 */
#include "debug/wagon/Geometry.h"

#include "libs/base/Errors.h"
#include "libs/base/Json.h"
#include "libs/base/Text.h"

namespace debug {
namespace {

// The lists of items, in the order in which the file has them.
constexpr std::pair<const char*, GeometryItems GeometryData::*> Lists[] = {
    {"workbenches", &GeometryData::workbenches},
    {"dispensers", &GeometryData::dispensers},
    {"shelves", &GeometryData::shelves},
    {"obstacles", &GeometryData::obstacles},
    {"trash_bins", &GeometryData::trash_bins}};

// The position always ends up with three numbers, which PositionText relies on: [4,2] becomes
// [4,2,0], and numbers after the third are dropped.
GeometryItemPtr ReadItem(const std::string& ident, const Json& position) {
  auto item = std::make_shared<GeometryItem>(GeometryItem{ident, {}, GetTypeByIdent(ident)});
  for (const Json& number : position.items()) item->position.push_back(int32_t(number.AsWhole()));
  item->position.resize(3);
  return item;
}

// A position is written on one line, while everything else is indented.
std::string PositionText(const GeometryItem& item) {
  return Format("[{0},{1},{2}]", item.position[0], item.position[1], item.position[2]);
}

}  // namespace

// The order of the enum decides when several names match: "01_dispenser_resources" contains both
// "dispenser" and "resource" and gives dispenser, which is declared first.
GeometryItemType GetTypeByIdent(const std::string& ident) {
  for (GeometryItemType type : EnumValues<GeometryItemType>())
    if (ident.find(NameOf(type)) != std::string::npos) return type;
  throw FormatError("Can't identify type for ident =" + ident);
}

// Returns the list itself, so that callers can add to it or erase from it. Dispensers and
// resources share one list, so its users must check the type of an item where the difference
// matters.
GeometryItems& GeometryData::GetTargetList(GeometryItemType itemType) {
  switch (itemType) {
    case GeometryItemType::player:
      return players;
    case GeometryItemType::workbench:
      return workbenches;
    case GeometryItemType::dispenser:
    case GeometryItemType::resource:
      return dispensers;
    case GeometryItemType::shelf:
      return shelves;
    case GeometryItemType::obstacle:
      return obstacles;
    case GeometryItemType::trash_bin:
      return trash_bins;
  }
  throw ArgumentError(Format("Container for type {0} not found", itemType), "itemType");
}

// The result is a new list, but its pointers lead to the same items: changing an item changes the
// geometry, while adding to the result doesn't.
GeometryItems GeometryData::all() const {
  GeometryItems items;
  for (const GeometryItems* list : {&dispensers, &workbenches, &obstacles, &trash_bins, &shelves, &players})
    items.insert(items.end(), list->begin(), list->end());
  return items;
}

GeometryData GeometryData::Read(std::string_view file) {
  const Json document = Json::Parse(file);
  if (document.members().empty()) throw FormatError("the file holds no geometry");
  // Only the first member is used and its key is ignored, as the caller knows the id from the
  // file's name. The reference points into `document`, which must live until the end.
  const Json& geometry = document.members().begin()->value;
  GeometryData data;
  for (const auto& [name, list] : Lists)
    for (const Json& item : geometry[name].items())
      (data.*list).push_back(ReadItem(item["ident"].AsText(), item["position"]));
  data.players = {ReadItem("player", geometry["player_start_position"])};
  return data;
}

// Needs at least one item in `players`, which Read provides. The id becomes the key of the single
// geometry.
std::string GeometryData::Write(const std::string& id) const {
  std::string text = "{\n  " + Json(id).ToText() + ": {\n";
  for (const auto& [name, list] : Lists) {
    std::string items;
    for (const GeometryItemPtr& item : this->*list)
      items += Format("{0}\n      {{\n        \"ident\": {1},\n        \"position\": {2}\n      }}",
                      items.empty() ? "" : ",", Json(item->ident).ToText(), PositionText(*item));
    // The comma after each list is correct even for the last one, because the player's start
    // follows. An empty list is written as [].
    text += Format("    \"{0}\": [{1}{2}],\n", name, items, items.empty() ? "" : "\n    ");
  }
  return text + "    \"player_start_position\": " + PositionText(*players.front()) + "\n  }\n}\n";
}

}  // namespace debug
