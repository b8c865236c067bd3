// Measures the game's frame, without drawing, in the largest shop with 300 pieces of furniture and 40 guests.
#include <algorithm>
#include <cstdio>

#include "bench/play/FrameTimes.h"
#include "core/container/TheGame.h"
#include "demo/DataFile.h"
#include "demo/tour/Tour.h"
#include "game/customers/models/CustomerModels.h"
#include "game/customers/spawn/CustomerSpawnManager.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/IShopItemsManager.h"
#include "libs/base/Text.h"

using namespace customers;

namespace {

std::string LargestShop() {
  // Only the map named default gets replaced; the rest of the sync stays as it is in the data
  // file.
  Json maps = demo::ReadDataFile("demo/town/shop/shop.json").content["sync"]["xclient.sync.maps"];
  maps.Member("maps").Member("default") =
      Json::Parse(R"({"map_extension_level": 6, "opened_sectors": ["0", "1", "2", "3", "4", "5"]})");
  return R"(given {"sync": {"xclient.sync.maps": )" + maps.ToText() + "}}";
}

// Tries the cells row by row until the shop has `pieces` active items, counting those it had
// before. If the free cells run out first, there are fewer, and Measure() prints the real number.
void PlantFerns(IIoC& ioc, size_t pieces) {
  auto& items = ioc.Require<shop::IMapItemManager>();
  for (int y = 11; y < 34; y += 2)
    for (int x = 2; x < 40 && items.GetActiveShopItems().size() < pieces; ++x) {
      // A copy of the chest, shrunk to one cell, serves to ask whether a fern would fit; the chest
      // itself stays as it is.
      shop::MapItemOnGrid trial = *items.GetMapItem("chest_1");
      trial.id.clear();
      trial.size = {1, 1};
      trial.anchor_position = {float(x), float(y)};
      if (x % 5 == 0 || !ioc.Require<shop::IMapGeometricService>().CanAddBusyCells(trial)) continue;
      // The placement numbers the cells in rows of 40, with y counted from 1: x = 2 and y = 11
      // give 2 + 40 * 10 = 402.
      ioc.Require<shop::IShopItemsManager>().AddNewMapItem(
          {.id = Format("fern_{0}_{1}", x, y),
           .name = "fern",
           .placement = Placement{"default", x + 40 * (y - 1)}});
    }
}

// Returns a step for Tour::Play(). In this step the server sends `count` customers who already stand in the
// shop.
std::string Crowd(int count) {
  RKCustomerSyncCommand sync;
  for (int i = 1; i <= count; ++i) {
    RKCustomerData record{.ident = i,
                          .type = CustomerType::buyer,
                          .stamina = 999,
                          .target = RKCustomerData::BuyerTarget(),
                          .meta = {{1, 1, "scout_class_1"}},
                          .speed = FloatContainer{23, 10}};
    // Lines them up eight to a row, 2.6 apart: customer 1 stands at (5.6, 8.3), customer 8 starts
    // the next row at (3, 10.9).
    BuyerCustomerModel(record).SavePositionToPersistentStorage(
        {3.f + float(i % 8) * 2.6f, 0, 8.3f + float(i / 8) * 2.6f});
    sync.data.Set(std::to_string(i), record);
  }
  return "say xclient.sync.customers " + ToJson(sync);
}

void Measure(demo::Tour& tour) {
  // Taken before the frames run, because customers may come and go meanwhile.
  size_t before = CustomerSpawnManager::instance()->aliveCustomers().size();
  // The indexes below read the median and the 95th percentile, which needs the times in ascending
  // order.
  const std::vector<double> times = FrameTimes(tour, "wait 15");
  std::printf(
      "%3zu pieces, %2zu to %2zu customers: a frame takes %.3f ms (one in twenty over %.3f; aim: below "
      "0.5)\n",
      TheGame::ioc().Require<shop::IMapItemManager>().GetActiveShopItems().size(), before,
      CustomerSpawnManager::instance()->aliveCustomers().size(), times[times.size() / 2],
      times[times.size() * 19 / 20]);
}

}  // namespace

int main() {
  demo::Tour tour({.name = "customers"});
  tour.Play(LargestShop() + "\n wait 1");
  PlantFerns(TheGame::ioc(), 300);
  Measure(tour);
  tour.Play(Crowd(40) + "\n wait 2");
  Measure(tour);
}
