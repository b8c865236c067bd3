/*
 * Turns the number lists of the surface settings into vectors. A list that is too short causes an
 * error on the console and a zero vector, so callers must be able to cope with a size of zero.
 */
#include "game/data/settings/SettingsTemplate.h"

#include "libs/base/Console.h"

namespace data {

Vector2 SettingsTemplate::SurfaceParameters::textureSegment() const {
  // Further numbers are ignored: {4, 8, 2} gives (4, 8), but {4} gives zero.
  if (texture_segment.size() > 1) return {float(texture_segment[0]), float(texture_segment[1])};
  TheConsole().Write(ConsoleKind::error, "Wrong data on min_texture_segment at dict");
  return {};
}

Vector2 SettingsTemplate::floorSegment() const {
  if (floor_params.segment.size() > 1) return {floor_params.segment[0], floor_params.segment[1]};
  TheConsole().Write(ConsoleKind::error, "Wrong data on min_floor_segment at dict");
  return {};
}

// Only the length of the list matters: {1, 2, 3} gives (13, 4, 1), but {13, 4} gives zero.
Vector3 SettingsTemplate::wallSegment() const {
  // The numbers in `segment` are ignored, because the walls' models fit only this size.
  if (walls_params.segment.size() > 2) return {13, 4, 1};
  TheConsole().Write(ConsoleKind::error, "Wrong data on min_wall_segment at dict");
  return {};
}

}  // namespace data
