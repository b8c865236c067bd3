// Tests whether tours, which play the game by script, touch what they name, and fail when they should.
#include "demo/tour/Tour.h"

#include "core/input/RaycastForwarder.h"
#include "engine/device/FileRoot.h"
#include "engine/render/Camera.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Controls.h"
#include "game/economy/ICounterService.h"
#include "gui/core/canvas/UIBlocker.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "tests/support/PlayedGame.h"

using namespace demo;

namespace {

// Returns a member of a JSON object, without the braces around it; doubled braces stand for
// literal ones in Format. Positions are in units from the middle of the screen, with y going up,
// while scripts count pixels from the top. A pixel is two units, so y = 600 is 300 pixels above
// the middle, at 480 - 300 = 180.
std::string Place(int x, int y) {
  return Format(R"("RectTransform": {{ "sizeDelta": [200, 100], "anchoredPosition": [{0}, {1}] }})", x, y);
}

// The text is on a child, `label`, and the Button on its parent, so a target named by its text has
// to lead to the button around it. `settings` is put into the Button's JSON as it is.
std::string ButtonAt(int x, int y, const char* text, const char* settings = "") {
  return Format(
      R"({{ {0}, "Image": {{}}, "Button": {{ {2} }}, "/label": {{ "Text": {{ "text": "{1}" }} }} }})",
      Place(x, y), text, settings);
}

// A scene with one object for each kind of trouble. Two rows share the names `name` and `buy`,
// which makes `buy` ambiguous. `lid` comes after `under` at the same place and so covers it,
// `away` is outside of the screen, and `off` can't be pressed.
struct Buttons : PlayedGame {
  Buttons() {
    auto label = [](int x, int y, const char* text) {
      return Format(R"({{ {0}, "Text": {{ "text": "{1}" }} }})", Place(x, y), text);
    };
    Play(
        R"(show { "arrange": false, "RectTransform": {}, "/sword": { "RectTransform": {} }, "/axe": { "RectTransform": {} },)"
        "\"/sword/name\":" +
        label(-300, 600, "Rusty sword") + ",\"/sword/buy\":" + ButtonAt(0, 600, "250") +
        ",\"/axe/name\":" + label(-300, 400, "Axe") + ",\"/axe/buy\":" + ButtonAt(0, 400, "90") +
        ",\"/under\":" + ButtonAt(0, 0, "Under") + ",\"/lid\":{" + Place(0, 0) + ",\"Image\":{}}" +
        ",\"/away\":" + ButtonAt(5000, 0, "Away") +
        ",\"/off\":" + ButtonAt(0, -300, "Off", "\"interactable\": false") + "}");
    // Both price buttons are called `buy`, so the parent's name is noted, which tells `sword` from
    // `axe`.
    for (const Ref<Button>& button : SceneObject::FindByName("Showcase")->GetAllInChildren<Button>())
      clicks.push_back(button->onClick.Add([this, button] { tapped += button->object().parent()->name(); }));
  }
  // Returns why the steps failed, or `none` if they succeeded. Exceptions of other types pass
  // through and fail the test.
  std::string Failure(const std::string& steps) {
    try {
      Play(steps);
    } catch (const TourError& error) {
      return error.message();
    }
    return "none";
  }
  std::vector<Subscription> clicks;
  std::string tapped;
};

TEST_CASE_FIXTURE(Buttons, "a tour can name a target by its path, text, number or neighbour") {
  // The hold at 270,180 lands on the sword's button. The drag leaves the axe's button, which is 50
  // pixels high, before the finger is lifted, so no click is expected.
  const std::pair<const char*, const char*> cases[] = {
      {"tap axe/buy", "axe"},        {"tap Showcase/sw*/Button", "sword"}, {"tap \"90\" # a comment", "axe"},
      {"tap buy#2", "axe"},          {"tap buy near \"Rusty\"", "sword"},  {"hold 270,180 2", "sword"},
      {"drag axe/buy down 200", ""},
  };
  for (auto [step, wanted] : cases) {
    CAPTURE(step);
    Play(step);
    CHECK(std::exchange(tapped, "") == wanted);
  }
}

TEST_CASE_FIXTURE(Buttons, "a tour fails at a wrong step, and says why") {
  const std::pair<const char*, const char*> cases[] = {
      {"\n\ntap nothing", "Play:3: tap nothing\nnothing isn't on the screen"},
      {"tap buy", "could be any of these"},
      {"tap \"Under\"", "is covered by"},
      {"tap away", "is off the screen"},
      {"tap off", "is switched off"},
      {"expect \"25\"", "\"250\""},
      {"expect no Showcase/lid", "There is Showcase/"},
      {"expect sent xserver.game_start", "Since the last move"},
      {"say xclient.nonsense", "Parser for message xclient.nonsense is not found"},
      {"allow \"nonsense\"\n say xclient.nonsense", "none"},
      {"wait soon", "not soon"},
      {"tap axe/buy twice", "What does twice mean"},
      {"say xclient.sync.end {", "never closed"},
      {"dance", "no such step"},
      {"given {\"sync\": {}}", "before the game starts"},
  };
  for (auto [steps, why] : cases) {
    std::string failure = Failure(steps);
    CAPTURE(failure);
    CHECK(failure.find(why) != std::string::npos);
  }
  // Of all these steps, only `tap axe/buy twice` presses a button: the tap is done before the
  // leftover word is refused.
  CHECK(tapped == "axe");

  Ref<SceneObject> lid = SceneObject::FindByName("Showcase")->FindDeep("lid");
  // A lid larger than the screen, moved in front of its siblings, leaves `wander` nothing to tap.
  // This comes last, as it would spoil the steps above.
  lid->transform().rect()->SetSize({5000, 5000});
  lid->SetAsLastSibling();
  CHECK(Failure("wander 1 5").find("Input is blocked") != std::string::npos);
}

TEST_CASE_FIXTURE(Buttons, "a failed `wander` prints the tap that has caused it") {
  Ref<Button> trap = SceneObject::FindByName("Showcase")->FindDeep("axe")->GetInChildren<Button>();
  // A logged error fails the step that is running, so a tap on the axe's button ends the tour.
  clicks.push_back(trap->onClick.Add([] { CustomLog::LogError("a trap"); }));
  std::string failure = Failure("wander 3 200");
  CAPTURE(failure);
  // The test stops here without this failure, because the message would then hold no step to
  // repeat.
  REQUIRE(failure.find("a trap") != std::string::npos);
  // The last line of the message is a step in itself, and must spring the trap again when played
  // alone. Trim removes a final line break, which would leave an empty last line.
  std::vector<std::string> lines = Split(Trim(failure), '\n');
  CHECK(Failure(lines.back()).find("a trap") != std::string::npos);
}

TEST_CASE("a `shot` takes a picture at once, and looks for flaws on the screen") {
  PlayedGame game("screen 300 400", "inspection");
  auto picture = [](const char* name) { return FileRoot("build/tours/inspection").Read(name).value(); };
  // The label is shown after the last `shot` of this script, so its missing text goes unnoticed
  // until the next script takes a picture.
  game.Play(R"(shot before
               show { "use": "dim" }
               shot after now
               show { "use": "label", "size": [900, 100], "text": "[no/such/key]" })");
  CHECK(picture("before.png") != picture("after.png"));
  CHECK_THROWS_WITH(game.Play("shot key"), doctest::Contains("a key without a text"));
  game.Play("allow no/such/key \n inspect");
}

TEST_CASE_FIXTURE(PlayedGame, "a tour fails if the screen stays blocked, or if the game has quit") {
  Play(
      "open MessageDialogWindow \n tap cancelButton \n expect no MessageDialogWindow \n open "
      "MessageDialogWindow");
  // The block lasts longer than the 15 seconds that the first wait allows. The second wait gives
  // no limit and gets past the end of the block.
  gui::UIBlocker::BlockFor(&client(), 30);
  CHECK_THROWS_WITH(Play("until input 15"), doctest::Contains("Input is blocked"));
  Play("until input");
  TheFrameLoop().Quit();
  CHECK_THROWS_WITH(Play("wait 1"), doctest::Contains("The game has quit"));
  // Leaves the fixture with a running game again.
  Play("restart");
}

TEST_CASE_FIXTURE(PlayedGame, "objects in the world are tapped where their colliders are visible") {
  // Seen from `eye` at z = -10, the thin post at -4 hides the middle of the barrel, so the tap has
  // to find a visible spot beside it. The mouse is a cube of 1 unit behind the barrel's 3, and is
  // hidden completely.
  Play(R"(show { "/eye": { "Camera": {}, "PhysicsRaycaster3D": {}, "position": [100, 0, -10] },
                 "/barrel": { "position": [100, 0, 0], "BoxCollider": { "size": [3, 3, 3] }, "RayCastRouter": {} },
                 "/mouse": { "position": [100, 0, 3], "BoxCollider": {} },
                 "/post": { "position": [100, 0, -4], "BoxCollider": { "size": [0.2, 9, 0.2] } } })");
  // Without canvases and other cameras, a tap can reach the colliders through `eye` alone.
  for (const Ref<Canvas>& canvas : SceneObject::FindAll<Canvas>()) canvas->object().SetActive(false);
  for (const Ref<Camera>& camera : SceneObject::FindAll<Camera>())
    camera->object().SetActive(camera->object().name() == "eye");
  std::string touched;
  Subscription listening = core::RaycastForwarder::instance()->OnClick.Add(
      [&](const Ref<SceneObject>& object, core::RouterType) { touched += object->name(); });
  Play("tap Showcase/barrel");
  CHECK(touched == "barrel");
  CHECK_THROWS_WITH(Play("tap mouse"), doctest::Contains("is covered by"));
}

TEST_CASE_FIXTURE(PlayedGame,
                  "a tour can send a message, and set the clock ahead without breaking the connection") {
  double before = TheClock().utcNow();
  // The wait gives a broken connection time to show: a new session would send xserver.game_start.
  Play(R"(jump 2h
          say xclient.sync.counters {
            "counters": {"hired_heroes": {"s": "12"}} }
          wait 30
          expect no sent xserver.game_start)");
  CHECK(Get<economy::ICounterService>().GetCounter("hired_heroes") == 12);
  // Two hours and the wait make 7200 + 30 seconds. The tolerance of about 7 seconds covers the
  // time that the steps themselves take.
  CHECK(TheClock().utcNow() - before == doctest::Approx(7230).epsilon(0.001));
}

}  // namespace
