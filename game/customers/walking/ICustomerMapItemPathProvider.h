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
  // Whether a customer can reach a place from which `target` can be used. Without `radius`, the template's
  // radius is used.
  virtual bool HasPath(const shop::MapItemOnGrid& target, std::optional<int32_t> radius = {}) const = 0;
};

}  // namespace customers
