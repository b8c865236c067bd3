/*
 * Tests the geometry of the shop: the arithmetic of tiles, the grid that records which furniture
 * stands on which cell, the search for free places, and the floor with its mesh. The grid is
 * compared with a simple model through many random steps, and the other cases use small layouts
 * whose results can be worked out by hand. Cells are counted in whole tiles, while GetFreeZone()
 * takes its start in world units, hence the factor tileMultiplicator().
 */
#include <map>
#include <set>

#include "engine/render/Mesh.h"
#include "game/goals/ScenarioStaticStore.h"
#include "game/shop/building/FloorTiling.h"
#include "game/shop/building/IMapVisualService.h"
#include "game/shop/building/MeshGenerator.h"
#include "libs/base/Random.h"
#include "tests/game/shop/ShopGame.h"

using namespace shop;

TEST_CASE("positions, rotations and rings of tiles are converted correctly") {
  // Tiles are numbered from 1, row by row, as x + width * (y - 1). With a width of 10, tile 10 is
  // still in the first row and tile 11 begins the second.
  for (auto [tile, x, y] : {std::tuple(1, 1.f, 1.f), {10, 10, 1}, {11, 1, 2}}) {
    CHECK(MapArithmetic::TileToVector(tile, 10) == Vector2{x, y});
    CHECK(MapArithmetic::VectorToTile({x, y}, 10) == tile);
  }
  // Halves are rounded to the even number: 2.5 becomes 2, and 3.5 becomes 4.
  CHECK(MapArithmetic::VectorToTile({2.5f, 1}, 10) == 2);
  CHECK(MapArithmetic::VectorToTile({3.5f, 1}, 10) == 4);
  // A quarter turn maps (x, y) to (y, -x). Rotations run from 0 to 3, so 4 is an error and isn't
  // wrapped round to 0.
  CHECK(MapArithmetic::RotateVector({2, 1}, 1) == Vector2{1, -2});
  CHECK_THROWS_AS(MapArithmetic::RotateVector({2, 1}, 4), ArgumentError);
  CHECK(MapArithmetic::GetCellsInRadius({5, 5}, 1) ==
        std::vector<Vector2>{{4, 4}, {5, 4}, {6, 4}, {4, 5}, {6, 5}, {4, 6}, {5, 6}, {6, 6}});
  CHECK(MapArithmetic::findEasyWave(20, -3, 4, 5)[{0, 4}] == 8);
  // A character outside ASCII is hashed as one question mark, so texts that differ only in such
  // characters can share a hash.
  CHECK(MapArithmetic::CreateMD5("é") == MapArithmetic::CreateMD5("?"));
}

TEST_CASE_FIXTURE(ShopGame,
                  "after random placing, moving and removing, the grid agrees with a simple model") {
  Open(Maps({}, {"1", "4"}));  // one room from y = 9 to 33
  // The cells (x, y and layer) of each piece of furniture, by its id.
  std::map<std::string, std::set<std::tuple<int, int, int>>> model;
  // The fixed seed makes a failing step repeatable.
  Random chance(7);
  int placed = 0, refused = 0;
  for (int step = 0; step < 1500; ++step) {
    auto item = std::make_shared<MapItemOnGrid>();
    // With just 30 ids, most steps meet a piece that is already placed, so placing it again is a
    // move.
    item->id = Format("piece{0}", chance.Range(0, 30));
    item->layer = chance.Range(0, 2);
    item->rotation = chance.Range(0, 4);
    item->size = {float(chance.Range(1, 5)), float(chance.Range(1, 4))};
    // The range reaches beyond the room on each side, so that some pieces are refused for leaving
    // the floor.
    int x = chance.Range(12, 30), y = chance.Range(6, 37);
    item->anchor_position = {float(x), float(y)};

    std::set<std::tuple<int, int, int>> cells;
    bool fits = true;
    // ForEachCell includes both ends, so the last own cell is size - 1. The loop below turns each
    // cell round the anchor, which stays in place.
    ForEachCell({0, 0}, Vector2Int::Truncated(item->size) - Vector2Int{1, 1}, [&](Vector2Int own) {
      for (int turn = 0; turn < item->rotation; ++turn) own = {own.y, -own.x};
      std::tuple cell(x + own.x, y + own.y, item->layer);
      fits &= x + own.x >= 15 && x + own.x <= 26 && y + own.y >= 9 && y + own.y <= 33;
      // Cells of the same piece don't count as taken, because a move frees them. The layer is part
      // of the cell, so pieces in different layers may overlap.
      for (const auto& [id, taken] : model) fits &= id == item->id || !taken.contains(cell);
      cells.insert(cell);
    });
    REQUIRE(grid().CanAddBusyCells(*item) == fits);
    // The old cells must be removed before the piece is added at its new place. Every fifth step
    // removes the piece even if the new place is refused, which tests removal on its own; the
    // expected result stays the same, as the piece's own cells were never counted.
    if (fits || step % 5 == 0) {
      grid().RemoveBusyByItemId(item->id);
      model.erase(item->id);
    }
    REQUIRE(grid().AddBusyCells(item) == fits);
    if (fits) model[item->id] = cells;
    ++(fits ? placed : refused);
  }
  // Guards the test itself: if nearly all steps had one outcome, the other would hardly be tested.
  CHECK(std::min(placed, refused) > 200);

  decltype(model) onGrid;
  // Reading the whole room back finds cells that a removal left behind as well as cells that are
  // missing.
  ForEachCell({15, 9}, {26, 33}, [&](Vector2Int cell) {
    for (const auto& item : grid().CellAt(cell)->busyItems)
      onGrid[item->id].insert({cell.x, cell.y, item->layer});
  });
  CHECK(onGrid == model);
}

TEST_CASE_FIXTURE(ShopGame, "a piece's position is the centre of its cells in every rotation") {
  Open(Maps({Piece("table", "table", 20, 14)}));
  // The table starts with rotation 0, so beginning with 1 makes each step a real turn.
  for (int32_t rotation : {1, 2, 3, 0}) {
    items().MoveMapItem("table", Tile(20, 14), rotation);
    MapItemOnGridPtr table = items().GetMapItem("table");
    Vector2 sum;
    // A cell's position is its corner, so its centre is half a tile further. The table has six
    // cells, hence the division by 6.
    for (Vector2 cell : table->cells) sum += cell + Vector2{0.5f, 0.5f};
    CHECK(table->wrapper->mapPosition.gridPosition == sum / 6);
  }
}

TEST_CASE_FIXTURE(ShopGame,
                  "new furniture gets the nearest free place, unless a scenario names another free one") {
  Open(Maps({Piece("chest", "chest", 20, 14)}));
  ShopItemData fern{&Kind("fern")};
  // This is the centre of cell (20, 14), which the chest covers, so the search has to go to a
  // neighbour.
  Vector2 start = Vector2{20.5f, 14.5f} * MapArithmetic::tileMultiplicator();
  CHECK(grid().GetFreeZone(fern, start).gridPosition == Vector2{19, 14});
  CHECK(grid().GetFreeZone(fern, {}).gridPosition == Vector2{15, 9});
  // The scenario's tile wins although it is farther away than (19, 14), but only as long as it is
  // free.
  goals::ScenarioStaticStore::SetValue("scenarioTileId", Tile(24, 15));
  CHECK(grid().GetFreeZone(fern, start).gridPosition == Vector2{24, 15});
  goals::ScenarioStaticStore::SetValue("scenarioTileId", Tile(21, 15));  // furniture stands there
  CHECK(grid().GetFreeZone(fern, start).gridPosition == Vector2{19, 14});
}

TEST_CASE_FIXTURE(ShopGame, "new furniture doesn't block the last way from the door to the counter") {
  // The ferns on x 19 to 21 leave (22, 9) as the last cell in front of the door. The search starts
  // on that free cell and must still pass over it.
  Open(Maps({Piece("till", "counter", 19, 16), Piece("1", "fern", 19, 9), Piece("2", "fern", 20, 9),
             Piece("3", "fern", 21, 9)}));
  Vector2 start = Vector2{22.5f, 9.5f} * MapArithmetic::tileMultiplicator();
  CHECK(grid().GetFreeZone({&Kind("fern")}, start).gridPosition == Vector2{22, 10});
}

TEST_CASE_FIXTURE(ShopGame, "a wall item can be moved along the wall and round a corner") {
  Open(Maps({}));
  WallItemTemplate picture{.type = WallItemType::Decor, .w = 1, .layer = 2};
  // Nothing may hang on the front wall, so the picture skips it.
  auto item = MapItemOnGrid::CreateWallItem(picture, {{17, 8}, 0});
  CHECK(grid().GetWallItemNextPosition(0, *item) == MapPosition{{14, 8}, 0});
  CHECK(grid().GetWallItemNextPosition(1, *item) == MapPosition{{14, 9}, 1});
  // The arguments are those of the first call, but the answer differs: the calls build on each
  // other, so their order matters.
  CHECK(grid().GetWallItemNextPosition(0, *item) == MapPosition{{14, 9}, 1});
}

TEST_CASE_FIXTURE(ShopGame, "the floor covers exactly the shop's cells, with a continuous pattern") {
  for (const std::vector<std::string>& sectors :
       {std::vector<std::string>{"1"}, {"1", "0", "4"}, {"0", "1", "2", "3", "5"}, {"1", "2", "3", "4"}}) {
    Open(Maps({}, sectors));
    std::set<Vector2Int> floored, inside;
    for (const SurfaceItemOnGrid& piece : Get<IMapVisualService>().tilingFloor().at(0)) {
      Vector2Int first = Vector2Int::Truncated(piece.mapPositions.at(0).gridPosition);
      Vector2 tiles = Vector2(piece.size) / MapArithmetic::tileMultiplicator();
      // Taking off half a tile before truncating gives the last cell even if the division is
      // slightly inexact: 12 tiles become 11.5, then 11.
      ForEachCell(first, first + Vector2Int::Truncated(tiles - Vector2{0.5f, 0.5f}),
                  [&](Vector2Int cell) { floored.insert(cell); });
      // The pattern repeats every 6 cells and is tied to the grid, not to the piece. A piece that
      // starts at x 15 begins at 3 / 6 of the pattern, so neighbouring pieces join without a seam.
      CHECK(piece.textureCustomized->offsetPercent == Vector2Int{first.x % 6, first.y % 6}.ToVector2() / 6);
      CHECK(piece.textureCustomized->partSizePercent == tiles / 6);
    }
    ForEachCell({0, 0}, {40, 35}, [&](Vector2Int cell) {
      if (grid().CellAt(cell)->isShopInternal) inside.insert(cell);
    });
    CHECK(floored == inside);
  }
}

TEST_CASE("a floor faces up, and a new pattern doesn't need a new mesh") {
  Ref<Mesh> mesh = Mesh::Create();
  MeshGenerator floor(mesh, {.texture_segment = {512, 512}});
  auto part = std::make_shared<TextureCustomized>(Vector2(), Vector2{1, 1}, Vector2{0, 2048});
  // The plane has its corner at (1, 2) and a size of 3 by 4, so the far corner is (4, 6).
  floor.AddPlane({{1, 2}, {3, 4}, part});
  floor.MakeMesh();
  CHECK(mesh->vertices().at(1) == Vector3(4, -0.05f, 6));
  CHECK(mesh->normals().at(1) == Vector3::Up());
  // A segment of 512 spans a quarter of the texture, and the y of texturePosition is its upper
  // edge: 2048 gives v from 0.75 to 1.
  CHECK(mesh->uvs() == std::vector<Vector2>{{0, 0.75f}, {0.25f, 0.75f}, {0, 1}, {0.25f, 1}});
  floor.ChangeUV({512, 2048});
  CHECK(mesh->uvs().at(3) == Vector2{0.5f, 1});
  // The generator writes the new position into the shared part, so its owner sees the change too.
  CHECK(part->texturePosition == Vector2{512, 2048});
}
