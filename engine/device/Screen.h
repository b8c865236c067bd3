#pragma once

#include <vector>

#include "engine/Math.h"
#include "libs/base/Event.h"

namespace engine {

// The size and shape of the screen that the game is shown on. Areas are in pixels from the lower left corner.
class Screen {
 public:
  int width() const { return _width; }
  int height() const { return _height; }
  Vector2 size() const { return {float(_width), float(_height)}; }
  float dpi() const { return _dpi; }
  // The part of the screen that neither a notch nor a round corner covers.
  const Rect& safeArea() const { return _safeArea; }
  const std::vector<Rect>& cutouts() const { return _cutouts; }  // the notches

  // Sets the size, and makes the whole screen the safe area.
  void SetSize(int width, int height);
  void SetDpi(float dpi) { _dpi = dpi; }
  void SetSafeArea(const Rect& area, std::vector<Rect> cutouts = {});
  Event<> onChanged;

 private:
  int _width = 1080, _height = 1920;
  float _dpi = 320;
  Rect _safeArea{0, 0, 1080, 1920};
  std::vector<Rect> _cutouts;
};

Screen& TheScreen();

}  // namespace engine
