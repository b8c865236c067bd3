#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "libs/base/Namespaces.h"

namespace wprotocol {

// Numbers are sent with their highest byte first. Reading past the end raises an OutOfRangeError.
uint16_t ParseNumber16(std::string_view bytes, size_t position = 0);
uint32_t ParseNumber32(std::string_view bytes, size_t position = 0);
void AddNumber(std::string& bytes, uint16_t value);
void AddNumber(std::string& bytes, uint32_t value);

// A package's data, split into parameters and body. The views refer to the original data.
struct ParsedParameters {
  std::vector<std::string_view> parameters;
  std::string_view body;
};
ParsedParameters ParseParametersFromData(std::string_view data);

}  // namespace wprotocol
