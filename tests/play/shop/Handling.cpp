/*
 * Plays the shop scene with simulated fingers, mouse and script commands, and checks how furniture
 * is dragged, selected and offered in the different screen modes. HandledShop starts the game and
 * gives the tests short ways to the touch service, the shop's view and the camera. Tests that
 * watch touch events first clear the event and then add their own handler, so the game's usual
 * reaction can't interfere. Positions on the screen are calculated from the camera's current
 * place, which is why several tests also compare the camera before and after.
 */
#include "core/assets/IInstantiateService.h"
#include "core/input/RaycastForwarder.h"
#include "engine/input/Input.h"
#include "engine/input/TouchRobot.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Physics.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/handling/MovingItem.h"
#include "game/shop/handling/SelectedItemArrowsView.h"
#include "game/shop/items/IShopItemsManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/scene/VisualMapItem.h"
#include "gui/shop/ShopBuilderPresenter.h"
#include "gui/shop/hub/ShopHubPresenter.h"
#include "gui/shop/screen/ShopView.h"
#include "tests/support/PlayedGame.h"

using namespace shop_gui;
using scene::CameraManager;

namespace {

// Half a second is played in the constructor, before a test's own steps begin. The methods look up
// their objects on each call and keep nothing.
struct HandledShop : demo::PlayedGame {
  explicit HandledShop(const std::string& pictures = "") : PlayedGame("", pictures) { Play("wait 0.5"); }

  MapItemsInteractiveService& touches() { return *SceneObject::FindAll<MapItemsInteractiveService>().at(0); }
  IShopBuilderScreenView& screen() { return *ShopHubPresenter::instance()->shopView; }
  void Enter(ShopScreenMode mode) { ShopHubPresenter::shopBuilderPresenter()->ChangeScreenMode(mode); }
  Ref<MovingItem> Body(const std::string& id) {
    return screen().GetVisualShopItem(id)->object().Get<MovingItem>();
  }
  // The result is right only until the camera moves, so it has to be calculated again after a
  // zoom, a turn or a shift.
  static Vector2 OnScreen(const Vector3& point) {
    return Vector2(CameraManager::instance()->MainCamera()->WorldToScreen(point));
  }
  static Vector3 Eye() { return CameraManager::instance()->MainCamera()->transform().position(); }
};

using Animation = MovingItem::CurrentAnimation;

}  // namespace

TEST_CASE_FIXTURE(HandledShop,
                  "furniture follows the finger by whole tiles, and diagonally only over a distance") {
  struct Case {
    Vector2 fingerInTiles, moved;
  };
  Ref<MovingItem> table = Body("table_1");
  float tile = MapArithmetic::tileMultiplicator();
  // This is not plain rounding: 0.6 of a tile moves nothing, while 0.9 moves a whole one. With 1.7
  // and 0.9 the shorter direction is dropped and the longer one gives 1. Both directions count
  // only in the case of 2.5 and 2.2, which gives 2 and 2.
  for (auto [finger, moved] : {Case{{0.6f, 0.5f}, {0, 0}},
                               {{0.9f, 0}, {1, 0}},
                               {{0, -0.9f}, {0, -1}},
                               {{1.7f, 0.9f}, {1, 0}},
                               {{2.5f, 2.2f}, {2, 2}},
                               {{-3.2f, 1.5f}, {-3, 0}}}) {
    CAPTURE(finger.x);
    // Each case starts from the table's current place, so the expected moves are relative and
    // don't add up.
    Vector3 before = table->transform().localPosition(), press(3, 0, 4);
    table->Bind(press);
    // The finger's way is multiplied by the tile's size and the result divided by it, so that both
    // columns of the table can be written in tiles.
    Vector3 way = (table->Moving(press + Vector3(finger.x, 0, finger.y) * tile) - before) / tile;
    // Height is left out of the comparison, so it doesn't matter here if the piece is lifted while
    // it moves.
    CHECK((Vector2{way.x, way.z} - moved).length() < 0.01f);
  }
}

TEST_CASE("in build mode a drag moves the piece, not the camera; at a wrong place it isn't put down") {
  HandledShop shop("handling");
  TouchRobot hand;
  Ref<MovingItem> table = shop.Body("table_1");
  const MapItemWrapper& item = *shop.screen().GetVisualShopItem("table_1")->data();
  bool isWrong = false;
  std::vector<std::string> chosen;
  // The test, not ShopItemsPresenter, handles these events. If `isWrong`, furniture can't stay where it is.
  shop.touches().onEndPrecessSelect.Clear();
  shop.touches().onSelectedShopItem.Clear();
  // The flag is captured by reference and read when the event comes, so its value at the end of a
  // drag decides about that drag.
  Subscription verdict = shop.touches().onEndPrecessSelect.Add(
      [&](const auto&) { shop.touches().SetVerdictPositionOnSelected(isWrong); });
  // The event also comes with a null piece when the selection is cleared, and this is written down
  // as "none".
  Subscription choice = shop.touches().onSelectedShopItem.Add(
      [&](const Ref<VisualMapItem>& piece) { chosen.push_back(piece ? piece->data()->id : "none"); });
  // The drag starts at the table's current place, and a tile counts as 0.65 units of the world: -3
  // tiles are 1.95 units to the left.
  auto drag = [&](float tiles) {
    Vector3 from = table->transform().position();
    hand.Drag(shop.OnScreen(from), shop.OnScreen(from + Vector3::Right() * tiles * 0.65f), 0.6f);
  };

  shop.Enter(ShopScreenMode::Build);
  Vector2 anchor = item.anchor_position;
  // The collider's size is remembered because it must be the same again once the piece has been
  // put down.
  Vector3 eye = shop.Eye(), reach = table->object().GetInChildren<BoxCollider>()->size;
  drag(-3);
  CHECK(item.anchor_position == anchor - Vector2{3, 0});
  CHECK(shop.Eye() == eye);
  // The piece wasn't selected before the drag, so the drag itself must select it, and exactly
  // once.
  CHECK(chosen == std::vector<std::string>{"table_1"});
  CHECK(table->currentAnimation() == Animation::Down);
  CHECK(table->object().GetInChildren<BoxCollider>()->size == reach);
  shop.Play("shot held");

  isWrong = true;
  // After the refusal the piece must still hang in the air three seconds later; it comes down only
  // when it is reverted below.
  drag(2);
  shop.Play("wait 3 \n shot wrong");
  CHECK(table->currentAnimation() == Animation::Flying);
  CHECK(table->object().Find("item")->transform().localPosition().y > 0.2f);
  shop.screen().RevertMapItem(shop.screen().GetVisualShopItem("table_1")->data());
  shop.Play("wait 1");
  CHECK(table->object().Find("item")->transform().localPosition().y == 0);

  // Only a short press on the floor clears the selection.
  Vector2 floor = shop.OnScreen({13.9f, 0, 6.6f});
  chosen.clear();
  hand.Hold(floor, 1.2f);
  CHECK(chosen.empty());
  hand.Tap(floor);
  CHECK(chosen == std::vector<std::string>{"none"});

  // The arrows are children of the selected piece, so they show whether it is selected. Leaving
  // build mode must remove them.
  hand.Tap(table);
  CHECK(table->object().GetInChildren<SelectedItemArrowsView>());
  shop.Enter(ShopScreenMode::Shop);
  CHECK_FALSE(table->object().GetInChildren<SelectedItemArrowsView>());
}

TEST_CASE_FIXTURE(HandledShop, "the effect of a tap on furniture depends on the mode") {
  std::string heard;
  touches().onClickShopItem.Clear();
  touches().onSelectedShopItem.Clear();
  Subscription click = touches().onClickShopItem.Add([&](const auto&) { heard = "click"; });
  Subscription select = touches().onSelectedShopItem.Add([&](const auto&) { heard = "select"; });
  using enum ShopScreenMode;
  // An empty string means that neither event may come in this mode.
  for (auto [mode, expected] : {std::pair{Shop, "click"}, {Build, "select"}, {Expand, ""}, {Window, ""}}) {
    Enter(mode);
    // Cleared after the mode has changed, so that only the tap can fill it.
    heard.clear();
    RaycastForwarder::instance()->OnDrag.Raise({}, {}, nullptr);  // a drag whose end is never reported
    Play("tap table_1");
    CHECK(heard == expected);
  }
  // If a picture on the wall has no template, the scene shows a chest instead, which doesn't react to taps.
  Play("allow \"picture not found\"");
  Get<IInstantiateService>().InstantiateMapItem("picture", {})->transform().SetPosition({13.9f, 0, 6.6f});
  // The loop ended in a mode where even the table ignores taps. Back in Shop mode, where furniture
  // does react, silence proves something about the chest.
  Enter(Shop);
  heard.clear();
  Play("tap chest_t1");
  CHECK(heard == "");
  Enter(Surface);
  Play("expect no table_1");
}

TEST_CASE_FIXTURE(HandledShop,
                  "while the player tries out a piece, he can't move another one; a bin on trial is empty") {
  // Without this, the usual listeners would also react when the test selects the piece on trial.
  touches().onSelectedShopItem.Clear();
  Enter(ShopScreenMode::Build);
  auto bin = Get<IShopItemsManager>().GenerateNewMapItem(*Get<IMapItemLibrary>()["metal_bin"], {19, 11}, 0);
  Ref<VisualMapItem> trial = screen().CreateTrialMapItem(bin);
  CHECK_FALSE(trial->object().FindDeep("stateHalf")->Get<Renderer>()->isEnabled());
  // The trial piece has to be the selected one before the drag, as this is what must keep the
  // table in its place.
  touches().SelectItem(trial);

  Vector3 before = Body("table_1")->transform().position();
  Play("drag table_1 up 80");
  CHECK(Body("table_1")->transform().position() == before);
}

TEST_CASE("the sectors next to the shop are offered, and one under construction has a building site") {
  HandledShop shop("sectors");
  shop.Enter(ShopScreenMode::Expand);
  IShopBuilderManager& layout = shop.Get<IShopBuilderManager>();
  // The event is raised by hand to have the offers shown.
  layout.onUpdExtendedRegions.Raise();
  CameraManager::instance()->ChangeScreenMode(ShopScreenMode::Expand);
  // A third bubble but no fourth means that exactly three sectors are offered.
  shop.Play("expect ExpandBubbleWidget#3 \n expect no ExpandBubbleWidget#4 \n wait 1 \n shot offered");

  // Building in one sector must leave fewer than three offers and no second timer.
  layout.ExpandMapSoft(layout.extensionGrid().GetItems().at(4));
  shop.Play(
      "expect mapAreaExpandProgress* \n expect no ExpandBubbleWidget#3 \n expect no UpgradeTimerBubble#2 \n "
      "shot building");
  // Hiding the offers must not end the building work: its site is there again after a restart.
  shop.screen().HideExtensionRegions();
  shop.Play("expect no ExpandBubbleWidget \n restart \n expect mapAreaExpandProgress*");
}

TEST_CASE_FIXTURE(HandledShop,
                  "the mouse wheel zooms, also after a click, and turns the camera with the Control key") {
  TouchRobot hand;
  Ref<CameraManager> camera = CameraManager::instance();
  Vector2 floor = OnScreen({13.9f, 0, 6.6f});
  float distance = camera->distancePercent(), yaw = camera->MainCamera()->transform().euler().y;
  // The click comes before the wheel because a finished click must not block the zoom.
  hand.Click(floor);
  TheInput().MouseScroll({0, 2});
  hand.Frames(2);
  CHECK(camera->distancePercent() < distance - 0.05f);

  Vector3 center = camera->centerCameraTransform();
  TheInput().KeyDown(Key::leftControl);
  TheInput().MouseDown();
  // Step 0 puts the pointer on the starting point, and step 9 ends 90 pixels to the left of it. A
  // frame is played after each step, so the camera sees a movement and not one jump.
  for (int step = 0; step <= 9; ++step) {
    TheInput().MouseMove(floor - Vector2{10, 0} * float(step));
    hand.Frames();
  }
  CHECK(camera->MainCamera()->transform().euler().y < yaw - 20);
  // Control turns the camera around its center; a plain shift of the view would change this point.
  CHECK(camera->centerCameraTransform() == center);
}
