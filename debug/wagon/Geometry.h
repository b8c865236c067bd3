#pragma once

#include <memory>
#include <string>
#include <vector>

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

// Where the furniture of a wagon's level stands, and the file that says so.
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

  // The file holds one geometry under its id. What can't be read raises an error.
  static GeometryData Read(std::string_view file);
  std::string Write(const std::string& id) const;
};

}  // namespace debug
