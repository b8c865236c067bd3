#pragma once

#include <cstdint>
#include <optional>

namespace shop {
class MapItemOnGrid;
}

namespace customers {

class ICustomerMapItemPathProvider {
 public:
  virtual ~ICustomerMapItemPathProvider() = default;
  // Whether a customer can reach a cell from which `target` can be used. `radius` is the greatest distance
  // between the two; by default, the furniture's template gives it.
  virtual bool HasPath(const shop::MapItemOnGrid& target, std::optional<int32_t> radius = {}) const = 0;
};

}  // namespace customers
