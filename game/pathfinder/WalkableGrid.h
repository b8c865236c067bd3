#pragma once

#include <cstdint>
#include <vector>

#include "engine/Vector2Int.h"

namespace pathfinder {

// Tells which cells people can walk on. The bit of each cell is stored twice, by rows and by columns, so that
// a search can check 64 cells of a row or column at a time. Cells outside the grid are never walkable.
class WalkableGrid {
 public:
  WalkableGrid() = default;
  WalkableGrid(int32_t width, int32_t height, bool walkable);

  int32_t width() const { return _width; }
  int32_t height() const { return _height; }
  bool Contains(Vector2Int cell) const {
    return uint32_t(cell.x) < uint32_t(_width) && uint32_t(cell.y) < uint32_t(_height);
  }
  bool IsWalkableAt(Vector2Int cell) const { return Contains(cell) && _rows.Get(cell.y, cell.x); }
  bool IsWalkableAt(int32_t x, int32_t y) const { return IsWalkableAt({x, y}); }
  void SetWalkableAt(Vector2Int cell, bool walkable);

  // The grid's rows or columns, with a 1 for each walkable cell. Zeros surround them, so searches needn't
  // check for edges: a line before the first and after the last one, and a zero at the end of each line.
  class BitLines {
   public:
    BitLines() = default;
    BitLines(int32_t count, int32_t length)
        : _words(length / 64 + 1), _bits(size_t(_words) * size_t(count + 2)) {}
    int32_t words() const { return _words; }
    const uint64_t* operator[](int32_t line) const { return &_bits[size_t((line + 1) * _words)]; }
    bool Get(int32_t line, int32_t at) const { return (*this)[line][at / 64] >> (at % 64) & 1; }
    void Set(int32_t line, int32_t at, bool on);

   private:
    int32_t _words = 0;
    std::vector<uint64_t> _bits;
  };
  const BitLines& rows() const { return _rows; }
  const BitLines& columns() const { return _columns; }

 private:
  int32_t _width = 0, _height = 0;
  BitLines _rows, _columns;
};

}  // namespace pathfinder
