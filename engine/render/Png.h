#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// A picture as bytes: red first, the lowest row first, without gaps.
struct Pixels {
  int width = 0, height = 0;
  int channels = 4;  // 3 without alpha
  std::string bytes;
};

std::string WritePng(const Pixels& pixels);
// Returns none when the file is damaged, when a side is longer than `largestSide`, or when the picture is of
// a rare kind: interlaced, or with more than 8 bits a channel. The limit is checked before unpacking, because
// a small file may hold a huge picture.
std::optional<Pixels> ReadPng(std::string_view file, int largestSide = 8192);

}  // namespace engine
