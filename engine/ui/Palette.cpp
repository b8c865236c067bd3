/*
 * Derives colours by plain calculation from a name or from another colour and keeps no state of
 * its own.
 */
#include "engine/ui/Palette.h"

#include <algorithm>
#include <iterator>
#include <string>
#include <utility>

#include "engine/device/Digests.h"
#include "libs/base/Text.h"

namespace engine::palette {

Color32 ColorOfName(std::string_view name) {
  static constexpr Color32 tones[] = {{0x2F, 0x6D, 0x9E}, {0x8A, 0x4F, 0x9E}, {0xA8, 0x52, 0x2D},
                                      {0x3B, 0x7A, 0x45}, {0xAB, 0x44, 0x5E}, {0x2B, 0x7B, 0x80},
                                      {0x6B, 0x5B, 0xB0}, {0x86, 0x66, 0x1F}, {0x9A, 0x4A, 0x3A},
                                      {0x4A, 0x66, 0x8F}, {0x5E, 0x74, 0x2B}, {0x7D, 0x55, 0x3C}};
  // Names that contain these words get their colours.
  static constexpr std::pair<std::string_view, Color32> known[] = {
      {"gold", {0xA8, 0x78, 0x12}}, {"coin", {0xA8, 0x78, 0x12}},   {"silver", {0x6B, 0x78, 0x85}},
      {"iron", {0x5C, 0x68, 0x75}}, {"wood", {0x86, 0x5A, 0x36}},   {"leather", {0x8F, 0x58, 0x34}},
      {"heal", {0xA8, 0x3F, 0x52}}, {"energy", {0x2B, 0x7B, 0x80}}, {"gem", {0x7B, 0x45, 0xB0}}};
  std::string lower = ToLower(name);
  // The order of the list decides: "ironwood" gets the colour of "iron", because that entry comes
  // before "wood".
  for (auto& [word, color] : known)
    if (lower.find(word) != lower.npos) return color;
  // The hash is taken of the name as written, so names that differ only in case can get different
  // tones here.
  return tones[(StableHash(name) >> 8) % std::size(tones)];
}

Color32 Shade(Color32 color, float brightness) {
  auto shade = [&](uint8_t part) {
    // Up to 1, the part is scaled towards 0; above 1, it moves towards 255: 1.5 turns 100 into
    // 177, and from 2 on the result is 255. `brightness` must not be negative, as the result has
    // to fit into a byte.
    float value = brightness <= 1 ? float(part) * brightness
                                  : float(part) + (255 - float(part)) * std::min(brightness - 1, 1.0f);
    return uint8_t(value);
  };
  return {shade(color.r), shade(color.g), shade(color.b), color.a};
}

}  // namespace engine::palette
