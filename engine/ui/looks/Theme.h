#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/Math.h"
#include "engine/assets/NamedEntries.h"

namespace engine {

class ShaderValues;

// How to draw a surface whose sprite has no picture: a board, a button, a frame, a glow. Sizes are in units
// of the canvas.
struct Look {
  Color color = Color::Clear();  // of the surface's face
  std::optional<Color> bottom;   // the face blends into this colour towards its lower edge
  float radius = 16;             // the largest radius of the corners
  Color edge = Color::Clear();   // a line around the whole surface
  float edgeWidth = 0;
  Color rim = Color::Clear();  // a band inside the edge, darker at the bottom
  float rimWidth = 0;
  float depth = 0;    // the height of the side that is visible below the face
  float gloss = 0;    // how bright the reflection on the upper half is, 0 to 1
  float shadow = 0;   // how far its shadow reaches
  bool soft = false;  // fades towards its edges, over the width of `radius`
  int rays = 0;       // if not 0: a wheel of this many rays instead of a face
};

// The colours, looks and materials that the files in assets/theme define.
class Theme {
 public:
  // Finds a look by the sprite's name or an end of its path. Null when there is none.
  const Look* LookOf(const std::string& sprite);
  // Reads a name of the theme, "#RRGGBB", "#RRGGBBAA" or a list of numbers.
  Color ReadColor(JsonReader& in) const;
  // Sets the values that the theme has for a material of this name, such as "_Gray" and "_Outline".
  void ApplyMaterial(std::string_view material, ShaderValues& values) const;

  const NamedEntries colors{"theme", "colors"}, looks{"theme", "looks"}, materials{"theme", "materials"};

 private:
  void ReadLook(JsonReader& in, Look& look, int depth) const;

  std::unordered_map<std::string, std::optional<Look>> _known;
};

Theme& TheTheme();

}  // namespace engine
