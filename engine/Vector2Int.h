#pragma once

#include <compare>
#include <string>
#include <vector>

#include "engine/Math.h"
#include "libs/base/Numbers.h"

namespace engine {

// A cell of a grid.
struct Vector2Int {
  int32_t x = 0, y = 0;
  FIELDS(x, y)

  // Cuts off the fractions.
  static Vector2Int Truncated(Vector2 v) { return {ToInt32(v.x), ToInt32(v.y)}; }
  Vector2 ToVector2() const { return {float(x), float(y)}; }

  Vector2Int operator+(Vector2Int b) const { return {x + b.x, y + b.y}; }
  Vector2Int operator-(Vector2Int b) const { return {x - b.x, y - b.y}; }
  Vector2Int operator*(int32_t s) const { return {x * s, y * s}; }
  auto operator<=>(const Vector2Int&) const = default;
};

// "(3, 7)"
inline std::string TextOf(Vector2Int cell) {
  return "(" + std::to_string(cell.x) + ", " + std::to_string(cell.y) + ")";
}

// A value for each cell from (0, 0) to below (width, height).
template <class T>
class Grid {
 public:
  Grid() = default;
  Grid(int32_t width, int32_t height, const T& value = T())
      : _width(width > 0 ? width : 0),
        _height(height > 0 ? height : 0),
        _cells(size_t(_width) * size_t(_height), value) {}

  int32_t width() const { return _width; }
  int32_t height() const { return _height; }
  bool Contains(Vector2Int cell) const {
    return uint32_t(cell.x) < uint32_t(_width) && uint32_t(cell.y) < uint32_t(_height);
  }
  // Only for cells that the grid contains.
  T& operator[](Vector2Int cell) { return _cells[size_t(cell.y * _width + cell.x)]; }
  const T& operator[](Vector2Int cell) const { return _cells[size_t(cell.y * _width + cell.x)]; }
  T ValueAt(Vector2Int cell, T outside = T()) const { return Contains(cell) ? (*this)[cell] : outside; }

 private:
  int32_t _width = 0, _height = 0;
  std::vector<T> _cells;
};

// Calls `visit` for each cell between two corners, both included: column by column, each from its lowest row.
template <class Visit>
void ForEachCell(Vector2Int min, Vector2Int max, Visit visit) {
  for (int32_t x = min.x; x <= max.x; ++x)
    for (int32_t y = min.y; y <= max.y; ++y) visit(Vector2Int{x, y});
}

}  // namespace engine
