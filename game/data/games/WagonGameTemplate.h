#pragma once

#include <string>
#include <vector>

#include "libs/base/Records.h"

namespace data {

// Hands out one kind of ingredient. After `charges` uses (at least one) it is blocked for `cooldown` seconds.
struct WagonDispenserTemplate {
  std::string ident, product;
  float cooldown = 0;
  int32_t charges = 0;
  FIELDS(ident, product, cooldown, charges)
};

struct WagonWorkbenchTemplate {
  std::string ident, product;
  std::vector<std::string> ingredients;  // not used: WagonProductTemplate has the ingredients
  FIELDS(ident, product, ingredients)
};

struct WagonProductTemplate {
  std::string ident, icon;
  float craft_time = 0;
  int32_t score = 0;  // the points for serving the product
  std::vector<std::string> ingredients;
  FIELDS(ident, icon, craft_time, score, ingredients)
};

// The food wagon's data file, from which WagonGameTemplate is made.
struct WagonGameRawTemplate {
  std::vector<WagonDispenserTemplate> dispensers;
  std::vector<WagonWorkbenchTemplate> workbenches;
  std::vector<WagonProductTemplate> products;
  FIELDS(dispensers, workbenches, products)
};

// The food wagon's equipment and products by ident. If an ident appears twice, the first record is used.
struct WagonGameTemplate {
  WagonGameTemplate() = default;
  explicit WagonGameTemplate(const WagonGameRawTemplate& raw);

  OrderedMap<std::string, WagonDispenserTemplate> dispensers;
  OrderedMap<std::string, WagonWorkbenchTemplate> workbenches;
  OrderedMap<std::string, WagonProductTemplate> products;
};

}  // namespace data
