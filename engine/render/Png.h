#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// The pixels of a picture, the lowest row first. Each has the bytes red, green, blue and perhaps alpha.
struct Pixels {
  int width = 0, height = 0;
  int channels = 4;  // bytes for each pixel
  std::string bytes;
};

std::string WritePng(const Pixels& pixels);
// Returns none if the file is damaged, or if a side of the picture is longer than `largestSide`.
std::optional<Pixels> ReadPng(std::string_view file, int largestSide = 8192);

}  // namespace engine
