/*
 * Stores the measurements of the screen and announces changes. SetSize ends in SetSafeArea, so
 * onChanged is raised once, when size and area already match.
 */
#include "engine/device/Screen.h"

#include "libs/base/ResettableSingleton.h"

namespace engine {

void Screen::SetSize(int width, int height) {
  _width = width;
  _height = height;
  // Leaving out the cutouts clears the old ones.
  SetSafeArea({0, 0, float(width), float(height)});
}

void Screen::SetSafeArea(const Rect& area, std::vector<Rect> cutouts) {
  _safeArea = area;
  _cutouts = std::move(cutouts);
  onChanged.Raise();
}

Screen& TheScreen() { return ResettableSingleton<Screen>(); }

}  // namespace engine
