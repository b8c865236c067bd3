/*
 * Checks how the player moves between areas, and what the HUD does with its navigation menu,
 * camera button and side bar on the way. The cases with HudGame bind buttons or add widgets
 * themselves and send the commands that windows would send. The two longer journeys use the game's
 * real windows, and compare the current window and the number of visible screens after a change.
 */
#include "core/scenes/ISceneController.h"
#include "gui/hud/navigation/AreaWindow.h"
#include "gui/hud/navigation/NavigationButtonWidget.h"
#include "gui/hud/sidebar/BaseSidebarElement.h"
#include "tests/play/hud/HudGame.h"

using namespace gui;

TEST_CASE_FIXTURE(HudGame, "the navigation menu opens by its button, if the window allows it") {
  Ref<AskingWindow> window = Open(TopBarMode::allowNavigation);
  Ref<NavigationButtonWidget> button = window->object().GetInChildren<NavigationButtonWidget>();
  // The same button is bound twice on purpose. If each binding reacted to a tap, the menu would
  // open and close again at once.
  for (int twice = 0; twice < 2; ++twice)
    Dispatch(BindNavigationMenuTrigger{.navigationAreaType = NavigationAreaType::City,
                                       .navigationMenuButton = button});
  Play(R"(tap navigation
          expect areas/shop
          expect no areas/city
          tap navigation
          expect no areas)");
  // Once the menu is closed, the button has to be under its own window again.
  CHECK(button->object().IsBelow(window->object()));

  // The button is still there, but the topmost window no longer allows navigation, so a tap must
  // do nothing.
  Dispatch(OpenWindowTrigger{.topBarMode = TopBarMode::hard});
  Play("tap navigation \n wait 0.5 \n expect no areas");

  Dispatch(OpenWindowTrigger{.topBarMode = TopBarMode::allowNavigation});
  std::vector<SceneType> entered;
  Subscription listening =
      Get<ISceneController>().onSceneChanged.Add([&](SceneType scene) { entered.push_back(scene); });
  Play("tap navigation \n tap areas/shop/buttonProxy \n expect no areas");
  // The list must hold exactly one scene: a second entry would mean that one tap changed the scene
  // twice.
  CHECK(entered == std::vector{SceneType::shopScene});
}

TEST_CASE("the player can go from each area to every other one, and always sees one screen") {
  struct Place {
    std::string area, screen;
  };
  const Place places[] = {{"shop", "ShopGuiWindow"},
                          {"city", "CityGuiWindow"},
                          {"guild", "GuildGuiWindow"},
                          {"runner", "RunGameGuiWindow"},
                          {"globalMap", "GlobalMapWindow"}};
  // The choice is made before the game is created, because its starting script depends on it. The
  // case runs once for each subcase.
  bool hasGuild = false;
  SUBCASE("with a guild") { hasGuild = true; }
  SUBCASE("without a guild") {}
  demo::PlayedGame game(
      std::string("as veteran \n") +
      (hasGuild ? R"(given {"data": {"beginsInGuild": {"id": 11, "rank": "member"}}})" : "") +
      R"(
      given {"sync": {"xclient.sync.outposts": {"outposts": {
        "outpost_1": {"id": "outpost_1", "status": "open", "is_worked": 1}}}}})");
  auto& windows = game.Get<IGUIManager>();
  // Opening and closing the menu proves that the new screen's button works. Screens that were left
  // may still be loaded, so only the visible ones are counted.
  auto arrived = [&] {
    game.Play("tap navigationButton \n expect areas \n key back \n expect no areas");
    CHECK(std::ranges::count_if(windows.GetAllWindows<AreaWindow>(),
                                [](const auto& screen) { return screen->isShowed(); }) == 1);
  };
  auto go = [&](const Place& place) {
    CAPTURE(place.area);
    // The menu doesn't list the area where the player already is, so there would be nothing to
    // tap.
    if (windows.currentWindow()->name() == place.screen) return;
    game.Play("tap navigationButton \n tap areas/" + place.area + "/buttonProxy");
    bool isTurnedAway = place.area == "guild" && !hasGuild;
    if (isTurnedAway) game.Play("expect GuildSearchWindow \n key back");
    arrived();
    // The two sides must differ: a player with a guild has to reach its screen, and one without
    // must not, because he was sent to the search for guilds and back.
    CHECK((windows.currentWindow()->name() == place.screen) != isTurnedAway);
  };
  // Goes from each place to every other place.
  for (size_t i = 0; i < std::size(places); ++i) {
    go(places[i]);
    for (size_t j = i + 1; j < std::size(places); ++j) go(places[j]), go(places[i]);
  }
  // Leaves the map through an outpost, which the starting data has opened, and returns by the
  // outpost's own button. Navigation must still work after this detour.
  game.Play("tap wayPointViews2/wayPointButton \n tap OutpostGuiWindow/mapButton");
  arrived();
  go(places[2]);
}

TEST_CASE("the windows of a place close when the player leaves it") {
  demo::PlayedGame game("as veteran");
  game.Play("tap charactersButton \n tap \"Hazel\" \n wait 1");
  // The scene is changed directly, with the roster and Hazel's card still open. A stack of one
  // window shows that neither has survived.
  game.Get<ISceneController>().ChangeScene(SceneType::cityScene);
  auto& windows = game.Get<IGUIManager>();
  CHECK(windows.currentWindow()->name() == "CityGuiWindow");
  CHECK(windows.currentWindowStackSize() == 1);
}

TEST_CASE_FIXTURE(HudGame, "the navigation button disappears with its screen, even while the menu is open") {
  Ref<AskingWindow> window = Open(TopBarMode::allowNavigation);
  Ref<NavigationButtonWidget> button = window->object().GetInChildren<NavigationButtonWidget>();
  Dispatch(BindNavigationMenuTrigger{.navigationMenuButton = button});
  Play("tap navigation \n expect areas");
  // The window is destroyed while the menu is using its button. The reference has to be empty at
  // the end, or the button would have stayed behind in the HUD.
  window->object().DestroyNow();
  Dispatch(OpenWindowTrigger());
  Play("wait 0.1 \n expect no areas");
  CHECK(!button);
}

TEST_CASE_FIXTURE(HudGame, "the button that resets the camera disappears after one tap") {
  Open(TopBarMode::hard);
  int resets = 0;
  Dispatch(ShowCameraResetTrigger{.onResetClick = [&] { ++resets; }});
  Play("tap cameraResetButton \n expect no cameraResetButton");
  CHECK(resets == 1);
}

TEST_CASE_FIXTURE(HudGame, "the side bar keeps its order, and closes its gaps") {
  // Counts how often the side bar prepares the widget for its first appearance, which must happen
  // once even if it is hidden and shown again.
  struct Widget final : BaseSidebarElement {
    SideBarControllerElementType type() const override { return kind; }
    void OnInitiallyEnableVisibility() override { ++bindings; }
    void OnVisibilityChanged(bool isVisible) override { isVisible ? Show() : Hide(); }
    SideBarControllerElementType kind = {};
    int bindings = 0;
  };
  auto show = [](SideBarControllerElementType kind, float height) {
    Ref<Widget> widget = SceneObject::Create("widget", Find("sidebarRoot"))->Add<Widget>();
    widget->kind = kind;
    widget->rectTransform().SetHeight(height);
    widget->SetVisibility(true);
    return widget;
  };
  using enum SideBarControllerElementType;
  // The offer is created first, but the siege has to stand above it: the order follows the type
  // and not the time of creation.
  Ref<Widget> offer = show(OfferWidget, 120), siege = show(DefenceWidget, 100);
  // Waits before it reads the position, so that the side bar can arrange its elements.
  auto offersPlace = [&] { return Play("wait 0.1"), offer->rectTransform().anchoredPosition().y; };

  siege->Show();
  // The offer lies below the siege's height of 100 and a distance of 58, which makes -158. With
  // the widget of height 50 further down, it is -(50 + 58) = -108.
  CHECK(offersPlace() == -158);
  siege->SetVisibility(false);
  CHECK(offersPlace() == 0);
  siege->SetVisibility(true);
  CHECK(siege->bindings == 1);
  // Destroyed without being hidden first, the widget must still give up its place.
  siege->object().DestroyNow();
  show(WagonGameWidget, 50);
  CHECK(offersPlace() == -108);
}
