#pragma once

#include <string>
#include <vector>

#include "libs/base/Records.h"

namespace data {

// A dispenser hands out one ingredient. Once all its charges are used they come back together, after
// `cooldown` seconds.
struct WagonDispenserTemplate {
  std::string ident, product;
  float cooldown = 0;
  int32_t charges = 0;
  FIELDS(ident, product, cooldown, charges)
};

struct WagonWorkbenchTemplate {
  std::string ident, product;
  std::vector<std::string> ingredients;  // unused: the product has its own
  FIELDS(ident, product, ingredients)
};

struct WagonProductTemplate {
  std::string ident, icon;
  float craft_time = 0;
  int32_t score = 0;  // for serving it
  std::vector<std::string> ingredients;
  FIELDS(ident, icon, craft_time, score, ingredients)
};

// As the file has it.
struct WagonGameRawTemplate {
  std::vector<WagonDispenserTemplate> dispensers;
  std::vector<WagonWorkbenchTemplate> workbenches;
  std::vector<WagonProductTemplate> products;
  FIELDS(dispensers, workbenches, products)
};

// What the food wagon cooks with, by ident. Of two with one ident the first counts.
struct WagonGameTemplate {
  WagonGameTemplate() = default;
  explicit WagonGameTemplate(const WagonGameRawTemplate& raw);

  OrderedMap<std::string, WagonDispenserTemplate> dispensers;
  OrderedMap<std::string, WagonWorkbenchTemplate> workbenches;
  OrderedMap<std::string, WagonProductTemplate> products;
};

}  // namespace data
