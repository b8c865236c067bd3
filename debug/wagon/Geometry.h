#pragma once

#include <memory>
#include <string>
#include <vector>

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

// Reads and writes the files that place the furniture in a level of the food wagon.
namespace debug {

ENUM(GeometryItemType, int32_t, player = 0, workbench, dispenser, resource, shelf, obstacle, trash_bin)

// The first type whose name is a part of `ident`. If there is none, raises a FormatError.
GeometryItemType GetTypeByIdent(const std::string& ident);

struct GeometryItem {
  std::string ident;
  std::vector<int32_t> position;  // column, row, facing
  GeometryItemType itemType = GeometryItemType::player;
};
using GeometryItemPtr = std::shared_ptr<GeometryItem>;
using GeometryItems = std::vector<GeometryItemPtr>;

struct GeometryData {
  GeometryItems workbenches, dispensers, shelves, obstacles, trash_bins;
  GeometryItems players;  // always one item: the player's start

  GeometryItems& GetTargetList(GeometryItemType itemType);
  GeometryItems all() const;

  // `file` is the text of a file with one geometry under its id. Raises an error if it can't be read.
  static GeometryData Read(std::string_view file);
  std::string Write(const std::string& id) const;
};

}  // namespace debug
