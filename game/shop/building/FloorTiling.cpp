#include "game/shop/building/FloorTiling.h"

#include <algorithm>

#include "libs/base/OrderedMap.h"

namespace shop {
namespace {

constexpr int32_t ZoneSize = 6;

struct Span {
  int32_t first = INT32_MAX, last = INT32_MIN;
  bool operator==(const Span&) const = default;
  void Include(int32_t at) { *this = {std::min(first, at), std::max(last, at)}; }
};
using Lines = OrderedMap<int32_t, Span>;  // for each row (or column): its number, and where it has floor

// Splits the shop's width (or depth) into spans. In the first span, every row (or column) has floor; if there
// is no such part, its `first` is greater than its `last`. In the other spans, only some rows have floor.
std::vector<Span> SegmentsOf(const Lines& lines) {
  Span core{INT32_MIN, INT32_MAX};
  for (const auto& [number, line] : lines)
    core = {std::max(core.first, line.first), std::min(core.last, line.last)};
  std::vector<Span> segments{core};
  auto add = [&](Span more) {
    if (more.first < more.last && !std::ranges::count(segments, more)) segments.push_back(more);
  };
  for (const auto& [number, line] : lines) {
    add({line.first, core.first});
    add({core.last, line.last});
  }
  return segments;
}

}  // namespace

std::vector<SurfaceItemOnGrid> TileFloor(const Grid<int32_t>& inside, const SurfaceKitTemplate& skin) {
  std::vector<SurfaceItemOnGrid> pieces;
  auto lay = [&](Vector2Int zone, Span across, Span along) {
    Vector2Int first{across.first, along.first}, last{across.last, along.last};
    Vector2 size = (last - first + Vector2Int{1, 1}).ToVector2();
    pieces.push_back({{{first.ToVector2()}},
                      &skin,
                      size * MapArithmetic::tileMultiplicator(),
                      std::make_shared<TextureCustomized>((first - zone).ToVector2() / ZoneSize,
                                                          size / ZoneSize, TexturePositionOf(skin))});
  };

  for (Vector2Int zone; zone.y < inside.height(); zone.y += ZoneSize)
    for (zone.x = 0; zone.x < inside.width(); zone.x += ZoneSize) {
      Lines rows, columns;
      ForEachCell(zone, zone + Vector2Int{ZoneSize - 1, ZoneSize - 1}, [&](Vector2Int cell) {
        if (!inside.ValueAt(cell)) return;
        rows[cell.y].Include(cell.x);
        columns[cell.x].Include(cell.y);
      });
      if (rows.empty()) continue;

      std::vector<Span> across = SegmentsOf(rows), along = SegmentsOf(columns);
      if (across[0].first > across[0].last || along[0].first > along[0].last) {
        // No column has floor in all rows, or no row in all columns. So each row becomes a rectangle.
        for (const auto& [y, row] : rows) lay(zone, row, {y, y});
        continue;
      }
      for (Span x : across)
        for (Span y : along)
          if (inside[{(x.first + x.last) / 2, (y.first + y.last) / 2}]) lay(zone, x, y);
    }
  return pieces;
}

}  // namespace shop
