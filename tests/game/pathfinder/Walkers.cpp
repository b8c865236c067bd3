/*
 * Runs the pathfinder and its walkers inside a shop, step by step, and checks where the walkers go
 * and what their paths report. Send asks for a route, a later UpdateLogic delivers it, and Run
 * then moves time on until the path completes or fails. The results are collected as text in
 * `told`, which the tests compare in order. Route is the shortcut for tests that need a path at
 * once and no walker.
 */
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "game/customers/walking/ShopItemsActiveAreaInfoProvider.h"
#include "game/pathfinder/IPathfinderService.h"
#include "game/pathfinder/PathfinderAgent.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/pathfinder/PathfinderServices.h"
#include "tests/game/shop/ShopGame.h"

using namespace pathfinder;

namespace {

struct Walkers : shop::ShopGame {
  // Registration has to come before Open or Sync, since these start the game with the services
  // known by then.
  Walkers() {
    ioc.Register<customers::IShopItemsInfoProvider, customers::ShopItemsActiveAreaInfoProvider>();
    PathfinderServices().RegisterServices(ioc);
    RegisterPathfinderSubscribers(subscriberList);
  }
  IPathfinderService& paths() { return Get<IPathfinderService>(); }
  Vector3 PlaceOf(Vector2Int cell) {
    return PathfinderHelpers::GetWorldPosition(cell, paths().gridStartPosition());
  }
  Vector2Int CellOf(const Ref<PathfinderAgent>& walker) {
    return paths().GetRoundGridPosition(walker->WorldPosition());
  }

  // Makes a walker who pauses when he is asked to wait, as a customer's view does.
  Ref<PathfinderAgent> Walker(std::string name, Vector2Int cell) {
    Ref<SceneObject> object = SceneObject::Create(std::move(name));
    object->transform().SetPosition(PlaceOf(cell));
    Ref<PathfinderAgent> walker = object->Add<PathfinderAgent>();
    walker->onWaitMovement.Add([walker](bool wait) { wait ? walker->Pause() : walker->Continue(); }).Keep();
    return walker;
  }
  void Send(const Ref<PathfinderAgent>& walker, Vector2Int to) {
    // The name is copied into the callback, so a report can still be written when the walker's
    // object has been destroyed.
    auto end = [this, name = walker->gameObjectName()](bool arrived) {
      told += name + (arrived ? " " : " failed ");
    };
    // The listener is added before InitPath, so that even a path that ends at once is heard. A
    // search without a result calls `end(false)` directly and gives the same text as a path that
    // fails on the way.
    auto walk = [=](const PathPtr& path) {
      path->completeMovement().Add(end).Keep();
      walker->InitPath(path);
    };
    paths().GetPath(CellOf(walker), to, walk, [=] { end(false); });
  }
  // Steps of 0.04 seconds are taken while time is left, so Run(0.1) makes three. The pathfinder is
  // updated before the frame, and `each` sees the state after both.
  void Run(double seconds, const std::function<void()>& each = {}) {
    for (; seconds > 0; seconds -= 0.04) {
      paths().UpdateLogic();
      Frame();
      TheFrameLoop().Step(0.04);
      if (each) each();
    }
  }
  // `found` is read right after the call, so the last two arguments must make GetPath answer
  // before it returns. The result is null if there is no route.
  PathPtr Route(Vector2Int from, Vector2Int to) {
    PathPtr found;
    paths().GetPath(from, to, [&](const PathPtr& path) { found = path; }, {}, false, false);
    return found;
  }

  // Holds "ada " for an arrival and "ada failed " for a failure, in the order in which they
  // happened.
  std::string told;
};

}  // namespace

TEST_CASE_FIXTURE(Walkers, "with a new player's shop there is a route from the street to the counter") {
  Sync();
  CHECK(TakeComplaints() == "");
  Vector2Int atCounter;
  paths().GetNearestInternalPoint(items().GetCounter(), [&](const auto& place) { atCounter = place.point; },
                                  {});
  paths().UpdateLogic();
  CHECK(atCounter == Vector2Int{19, 15});

  PathPtr path = Route({0, 0}, atCounter);
  REQUIRE(path);
  for (size_t i = 1; i < path->allGridPoint.size(); ++i) {
    Vector2Int cell = path->allGridPoint[i], step = cell - path->allGridPoint[i - 1];
    // The path must list each cell on the way, not just its corners, so neighbours in the list are
    // one step apart.
    CHECK(std::max(std::abs(step.x), std::abs(step.y)) == 1);
    // Rows 5 and 8 can be crossed at x 19 to 22 and nowhere else, so a route through a wall would
    // show here.
    if (cell.y == 5 || cell.y == 8) CHECK((cell.x >= 19 && cell.x <= 22));
  }
  CHECK_FALSE(Route({0, 0}, {20, 16}));  // the counter's own cell
}

TEST_CASE_FIXTURE(Walkers, "the walkable grid changes with furniture and walls") {
  // The ferns at (16, 9) and (15, 10) close the corner cell (15, 9). The diagonal from (16, 10) is
  // closed too, as it needs both of those cells.
  Open(Maps({Piece("a", "fern", 16, 9), Piece("b", "fern", 15, 10), Piece("rug", "red_rug", 20, 12)}));
  CHECK(paths().IsAvailableInternalPoint({21, 13}));
  CHECK(paths().IsTeleport({15, 9}));
  CHECK_FALSE(paths().IsAvailableInternalPoint({15, 9}));  // enclosed by furniture and walls
  CHECK_FALSE(Route({20, 10}, {15, 9}));
  // Without the interior the way is straight from x 20 to x 15, so the point at index 4 is (16,
  // 9), the cell of a fern.
  paths().GetPathIgnoreInterior({20, 9}, {15, 9},
                                [&](const PathPtr& path) { told = TextOf(path->allGridPoint.at(4)); }, {});
  paths().UpdateLogic();
  CHECK(told == "(16, 9)");

  furniture().RemoveShopItem("b");
  CHECK(paths().IsAvailableInternalPoint({15, 9}));
  CHECK_FALSE(paths().IsAvailableInternalPoint({10, 15}));
  // The region to be expanded contains (10, 15), which becomes walkable with it.
  layout().UpdateExpandRegion(layout().extensionGrid().GetItems().at(0));
  CHECK(paths().IsAvailableInternalPoint({10, 15}));
  // The grid is 42 cells wide, so x 42 is just outside.
  CHECK_FALSE(Route({20, 10}, {42, 0}));
  CHECK(TakeComplaints() == "Invalid points - start: (20, 10) dest: (42, 0) size: 42 37\n");
}

TEST_CASE_FIXTURE(Walkers, "walkers who meet pass each other without touching") {
  Open(Maps({}));
  // Bo first comes towards ada in the same row, then crosses her row at (20, 14), four cells from
  // both starts.
  for (auto [from, to] : {std::pair<Vector2Int, Vector2Int>{{25, 14}, {15, 14}}, {{20, 10}, {20, 19}}}) {
    Ref<PathfinderAgent> ada = Walker("ada", {16, 14}), bo = Walker("bo", from);
    Send(ada, {24, 14});
    Send(bo, to);
    float nearest = 99;
    Run(8, [&] { nearest = std::min(nearest, Distance(ada->WorldPosition(), bo->WorldPosition())); });
    CHECK(nearest > 0.4f);
    CHECK(CellOf(ada) == Vector2Int{24, 14});
    CHECK(CellOf(bo) == to);
    // Sizes are compared because either walker may arrive first. The exchange also empties the
    // text for the second round.
    CHECK(std::exchange(told, "").size() == std::string("ada bo ").size());  // each walker arrives once
    ada->object().DestroyNow();
    bo->object().DestroyNow();
    Run(0.6);  // gives the pathfinder time to forget both walkers
  }
  CHECK(paths().GetAgents().empty());
}

TEST_CASE_FIXTURE(Walkers, "walkers go round furniture that is put in their way") {
  Open(Maps({}));
  Ref<PathfinderAgent> ada = Walker("ada", {16, 14});
  Send(ada, {24, 14});
  Run(1);
  // The fern lands in the middle of ada's route while she is walking, so her path was made without
  // it.
  items().AddMapItem(furniture().GenerateNewMapItem(Kind("fern"), {20, 14}, 0));
  Run(8, [&] { CHECK(CellOf(ada) != Vector2Int{20, 14}); });
  CHECK(told == "ada ");
}

TEST_CASE_FIXTURE(Walkers, "a standing walker keeps his place") {
  Open(Maps({Piece("counter", "counter", 19, 16)}));
  Ref<PathfinderAgent> ada = Walker("ada", {19, 10}), bo = Walker("bo", {18, 14});
  Send(ada, {19, 15});
  // Bo is one diagonal step from the goal and ada five cells, so he takes the place first and she
  // fails.
  Send(bo, {19, 15});
  Run(4);
  CHECK(told == "bo ada failed ");
  Send(ada, {19, 15});
  paths().GetNearestInternalPoint(items().GetCounter(),
                                  [&](const auto& place) { told += TextOf(place.point); }, {});
  Run(0.1);
  // With (19, 15) occupied, the nearest free place at the counter is the next cell.
  CHECK(told == "bo ada failed ada failed (20, 15)");

  // Two walkers in one cell must separate within three steps.
  ada->SetWorldPosition(bo->WorldPosition());
  Run(0.1);
  CHECK(CellOf(ada) != CellOf(bo));
}

TEST_CASE_FIXTURE(Walkers, "walkers may be removed during the pathfinder's tick") {
  Open(Maps({}));
  std::vector<Ref<PathfinderAgent>> all{Walker("ada", {16, 14}), Walker("bo", {19, 14}),
                                        Walker("cy", {22, 14})};
  Send(all[0], {24, 14});
  Send(all[1], {15, 14});
  Send(all[2], {17, 14});
  paths().UpdateLogic();  // starts the search for detours
  // The paths were delivered by the update above, so there is one to listen to. This listener
  // comes after the one from Send, which writes its text before the walkers are destroyed.
  Subscription leave = all[0]->path()->completeMovement().Add([&](bool) {
    for (const Ref<PathfinderAgent>& walker : all) walker->object().DestroyNow();
  });
  all[0]->path()->FailPath();
  all[2]->SetWorldPosition(PlaceOf({21, 14}));
  paths().UpdateLogic();
  CHECK(paths().GetAgents().empty());
  Run(1);
  // Bo and cy are removed without a report, and the pathfinder must still answer afterwards.
  CHECK(told == "ada failed ");
  CHECK(paths().HasPath({16, 14}));
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(Walkers, "late routes don't reach walkers who no longer need them") {
  Open(Maps({}));
  Ref<PathfinderAgent> ada = Walker("ada", {16, 14}), bo = Walker("bo", {18, 14});
  SUBCASE("a detour for a walker who was sent elsewhere") {
    // Bo stands in the way at (18, 14), so the next update looks for a detour. Its result belongs
    // to the old path and mustn't replace the new one.
    ada->InitPath(Route({16, 14}, {24, 14}));
    paths().UpdateLogic();
    ada->InitPath(Route({16, 14}, {16, 19}));
    Run(4);
    CHECK(CellOf(ada) == Vector2Int{16, 19});
  }
  SUBCASE("any route after a reconnect") {
    Send(ada, {16, 19});
    // The route was asked for before this second Open and must not be delivered after it.
    Open(Maps({}));
    Run(3);
    CHECK(told == "");
  }
  SUBCASE("a walker who asks again after each failure doesn't block the frame") {
    int failures = 0;
    std::function<void()> ask = [&] {
      // The callback asks again from inside the failure. If the new question were answered in the
      // same update, this would go on without end; two updates must give two failures.
      paths().GetPath({20, 12}, {20, 0}, {}, [&] { ++failures, ask(); }, true);
    };
    // The counter blocks the door.
    items().InitMapItems({furniture().GenerateNewMapItem(Kind("counter"), {19, 9}, 0)});
    ask();
    paths().UpdateLogic();
    paths().UpdateLogic();
    CHECK(failures == 2);
  }
}
