#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/Math.h"
#include "engine/assets/NamedEntries.h"

namespace engine {

class ShaderValues;

// How a sprite without a picture is drawn when it is a surface: a board, a button, a frame, a glow. Sizes are
// units of the canvas.
struct Look {
  Color color = Color::Clear();  // of its face
  std::optional<Color> bottom;   // the face runs into this towards its lower edge
  float radius = 16;             // of the corners, at most
  Color edge = Color::Clear();   // a line around all of it
  float edgeWidth = 0;
  Color rim = Color::Clear();  // a band inside that, darker below
  float rimWidth = 0;
  float depth = 0;    // how far it stands out: its lower side shows
  float gloss = 0;    // how much light lies on its upper half, 0 to 1
  float shadow = 0;   // how far its shadow reaches
  bool soft = false;  // it fades towards its edges, over its radius
  int rays = 0;       // a wheel of so many rays in place of a face
};

// The colours, looks and materials that the files of assets/theme name.
class Theme {
 public:
  // Finds a look by the sprite's name or an end of its path. Null when there is none.
  const Look* LookOf(const std::string& sprite);
  // Reads a name of the theme, "#RRGGBB", "#RRGGBBAA" or a list of numbers.
  Color ReadColor(JsonReader& in) const;
  // Sets the numbers that the theme has for a material of this name: "_Gray", "_Outline".
  void ApplyMaterial(std::string_view material, ShaderValues& values) const;

  const NamedEntries colors{"theme", "colors"}, looks{"theme", "looks"}, materials{"theme", "materials"};

 private:
  void ReadLook(JsonReader& in, Look& look, int depth) const;

  std::unordered_map<std::string, std::optional<Look>> _known;
};

Theme& TheTheme();

}  // namespace engine
