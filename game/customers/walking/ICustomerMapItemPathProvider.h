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
  // Whether a customer could get to a place from which he uses this: within the radius, or its template's.
  virtual bool HasPath(const shop::MapItemOnGrid& target, std::optional<int32_t> radius = {}) const = 0;
};

}  // namespace customers
