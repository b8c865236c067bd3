#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/Math.h"
#include "engine/assets/NamedEntries.h"

namespace engine {

class ShaderValues;

// How to draw a surface, such as a board or a button, if it has no picture. Sizes are in canvas units.
struct Look {
  Color color = Color::Clear();  // of the face, the area inside the edge
  std::optional<Color> bottom;   // the face blends into this colour towards its lower edge
  float radius = 16;             // of the corners; at most half of the shorter side
  Color edge = Color::Clear();   // a line around the whole surface
  float edgeWidth = 0;
  Color rim = Color::Clear();  // a band inside the edge, darker at the bottom
  float rimWidth = 0;
  float depth = 0;    // the height of the darker side below the face
  float gloss = 0;    // how bright the reflection on the upper half is, 0 to 1
  float shadow = 0;   // how far the shadow reaches
  bool soft = false;  // the face fades towards its edges, over the width of `radius`
  int rays = 0;       // if not 0: this many rays around the middle, and no face
  Vector4 border;     // if there is a picture: its Sprite::border
};

// The colours, looks and materials that the files in assets/theme define.
class Theme {
 public:
  // Finds the look for a sprite, or null. A look named "button" applies to "Common/button", too.
  const Look* LookOf(const std::string& sprite);
  // Reads a colour: "#RRGGBB", "#RRGGBBAA", a list of numbers, or a name that assets/theme defines.
  Color ReadColor(JsonReader& in) const;
  // Sets the values that the theme defines for this material, for example its "_Outline".
  void ApplyMaterial(std::string_view material, ShaderValues& values) const;

  const NamedEntries colors{"theme", "colors"}, looks{"theme", "looks"}, materials{"theme", "materials"};

 private:
  void ReadLook(JsonReader& in, Look& look, int depth) const;

  std::unordered_map<std::string, std::optional<Look>> _known;
};

Theme& TheTheme();

}  // namespace engine
