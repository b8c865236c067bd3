#include "engine/ui/controls/Controls.h"

#include <SDL2/SDL.h>
#include <doctest/doctest.h>

#include <algorithm>
#include <cmath>

#include "engine/device/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/input/InputModule.h"
#include "engine/input/TouchRobot.h"
#include "engine/render/WindowInput.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/ScrollView.h"
#include "libs/base/Errors.h"
#include "tests/support/ExpectErrors.h"

using namespace engine;

namespace {

// A canvas of 1000 by 1000 pixels. A control of the type Control is in the lower left corner.
template <class Control>
struct StageWith {
  StageWith(Vector2 size) {
    TheScreen().SetSize(1000, 1000);
    Ref<SceneObject> system = SceneObject::Create("events");
    system->Add<EventSystem>();
    system->Add<InputModule>();
    canvas = SceneObject::Create("canvas");
    canvas->Add<Canvas>();
    Ref<SceneObject> object = SceneObject::Create("control", canvas);
    object->Add<Image>();
    control = object->Add<Control>();
    control->rectTransform().SetAnchors({0, 0}, {0, 0});
    control->rectTransform().SetPivot({0, 0});
    control->rectTransform().SetAnchoredPosition({0, 0});
    control->rectTransform().SetSizeDelta(size);
  }
  Ref<SceneObject> canvas;
  Ref<Control> control;
  TouchRobot hand;
  std::string heard;
};

}  // namespace

TEST_CASE("a button calls all its listeners, even if one fails") {
  ExpectErrors expected("InvalidOperationError: no");
  StageWith<Button> stage({200, 100});
  Subscription first = stage.control->onClick.Add([&] { stage.heard += "1"; });
  Subscription bad = stage.control->onClick.Add([] { throw InvalidOperationError("no"); });
  Subscription last = stage.control->onClick.Add([&] { stage.heard += "2"; });
  stage.hand.Tap(stage.control);
  CHECK(stage.heard == "12");
  stage.control->SetInteractable(false);
  stage.hand.Tap(stage.control);
  CHECK(stage.heard == "12");
  stage.control->Click();  // code can click a button that ignores taps
  CHECK(stage.heard == "1212");
  stage.control->SetInteractable(true);
  stage.canvas->Add<CanvasGroup>()->SetInteractable(false);
  stage.hand.Tap(stage.control);
  CHECK(stage.heard == "1212");
  stage.canvas->Get<CanvasGroup>()->SetInteractable(true);
  stage.hand.Tap(stage.control);
  TheInput().KeyDown(Key::enter);  // the button was tapped last, so the key clicks it
  stage.hand.Frames();
  CHECK(stage.heard == "12121212");
  TheInput().KeyDown(Key::enter);  // a held key doesn't click again
  stage.hand.Frames();
  TheInput().KeyUp(Key::enter);
  CHECK(stage.heard == "12121212");
  stage.control->onClick.Clear();
  stage.hand.Tap(stage.control);
  CHECK(stage.heard == "12121212");
}

TEST_CASE("toggles and sliders can be set by hand, by code, and without an event") {
  StageWith<Toggle> stage({100, 100});
  Subscription heard = stage.control->onValueChanged.Add([&](bool on) { stage.heard += on ? "+" : "-"; });
  stage.hand.Tap(stage.control);
  stage.control->SetIsOn(false);
  stage.control->SetIsOn(false);
  stage.control->SetIsOnSilently(true);
  CHECK(stage.control->isOn());
  CHECK(stage.heard == "+-");

  StageWith<Slider> other({1000, 100});
  Ref<Slider> slider = other.control;
  stage.canvas->Destroy();
  float told = -1;
  Subscription listening = slider->onValueChanged.Add([&](float value) { told = value; });
  other.hand.Tap({250, 50});
  CHECK(told == 0.25f);
  other.hand.Drag({250, 50}, {2000, 50});
  CHECK(told == 1);
  slider->SetValueSilently(0.5f);
  CHECK(told == 1);
  slider->SetRange(0, 10);
  slider->SetWholeNumbers(true);
  other.hand.Tap({640, 50});
  CHECK(told == 6);
}

TEST_CASE("a text field accepts only allowed characters, and reports each change") {
  StageWith<InputField> stage({400, 100});
  Ref<InputField> field = stage.control;
  std::string changes, ends;
  Subscription changing = field->onValueChanged.Add([&](const std::string& text) { changes += text + ";"; });
  Subscription ending = field->onEndEdit.Add([&](const std::string& text) { ends += text + ";"; });
  field->SetCharacterLimit(5);
  // Refuses commas, and a space at the beginning.
  field->SetFilter([](const std::string&, int index, char32_t letter) {
    return letter == ',' || (index == 0 && letter == ' ') ? 0 : letter;
  });

  stage.hand.Type("lost");
  stage.hand.Tap(field);
  CHECK(field->isFocused());
  stage.hand.Type(" A,n");
  // After the "ä" there is room for one letter. The emoji counts as two, so it is dropped with the "x".
  stage.hand.Type("nä😀x");
  CHECK(field->text() == "Annä");
  for (int i = 0; i < 2; ++i) {
    TheInput().KeyDown(Key::backspace);  // without KeyUp(), like a held key
    stage.hand.Frames();
  }
  stage.hand.Type("n");
  stage.hand.Press(Key::enter);
  CHECK(!field->isFocused());
  CHECK(field->editResult() == EditResult::done);
  CHECK(changes == "An;Annä;Ann;An;Ann;");
  CHECK(ends == "Ann;");

  stage.hand.Tap(field);
  stage.hand.Type("e");
  // The escape key only ends the edit. Other code, which might close a window, doesn't get it.
  TheInput().KeyDown(Key::escape);
  stage.hand.Frames();
  CHECK(!TheInput().WentDown(Key::escape));
  TheInput().KeyUp(Key::escape);
  stage.hand.Frames();
  CHECK(field->text() == "Ann");
  CHECK(field->editResult() == EditResult::canceled);
  stage.hand.Tap(field);
  stage.hand.Tap({900, 900});
  CHECK(field->editResult() == EditResult::lostFocus);
  CHECK(ends == "Ann;Ann;Ann;");
  changes.clear();
  field->SetTextSilently("Bob");
  field->SetText("Bob");
  CHECK(changes == "");
  field->SetText("Bo");
  CHECK(changes == "Bo;");

  // A phone's keyboard corrects words, so text and keys may come in the same frame.
  stage.hand.Tap(field);
  TheInput().Type("d");
  TheInput().KeyDown(Key::backspace);
  TheInput().KeyUp(Key::backspace);
  TheInput().Type("b");
  stage.hand.Frames(3);
  CHECK(field->text() == "Bob");

  // For a whole word, or a pasted text, it also sends a key for each letter.
  for (Key letter : {Key::other, Key::space, Key::other}) {
    TheInput().KeyDown(letter);
    TheInput().KeyUp(letter);
  }
  TheInput().Type("by");
  stage.hand.Frames();
  CHECK(field->text() == "Bobby");
}

namespace {

// A list of 400 by 400 pixels, whose content is 1200 pixels high. At first the list shows the top of the
// content.
struct List : StageWith<ScrollView> {
  List() : StageWith<ScrollView>({400, 400}) {
    Ref<SceneObject> object = SceneObject::Create("content", &control->object());
    content = object->Add<RectTransform>();
    content->SetAnchors({0, 1}, {1, 1});
    content->SetPivot({0, 1});
    content->SetAnchoredPosition({0, 0});
    content->SetSizeDelta({0, 1200});
    control->SetContent(content);
    hand.Frames(2);
  }
  Ref<RectTransform> content;
};

// Adds a button that covers the list's whole content.
Ref<Button> Row(List& list) {
  Ref<SceneObject> row = SceneObject::Create("row", &list.content->object());
  row->Add<Image>()->rectTransform().Fill();
  return row->Add<Button>();
}

}  // namespace

TEST_CASE("a list is dragged, flung and stopped") {
  List list;
  int changes = 0;
  Subscription listening = list.control->onValueChanged.Add([&](Vector2) { ++changes; });
  list.hand.Frames(10);
  CHECK(changes == 0);
  CHECK(list.control->verticalNormalizedPosition() == 1);

  list.hand.Drag({200, 100}, {200, 300});
  // The list moves less than the finger, because a drag begins after some pixels.
  CHECK(list.content->anchoredPosition().y == doctest::Approx(200).epsilon(0.1));
  CHECK(list.content->anchoredPosition().x == 0);
  CHECK(changes > 0);
  list.hand.Frames(60);
  float rest = list.content->anchoredPosition().y;
  changes = 0;
  list.hand.Frames(10);
  CHECK(changes == 0);

  list.hand.Fling({200, 100}, {200, 200});
  CHECK(list.control->velocity().y > 100);
  list.hand.Frames(20);
  float flung = list.content->anchoredPosition().y;
  CHECK(flung > rest + 120);
  list.hand.Hold({200, 200}, 0.1f);  // a finger stops the list
  CHECK(list.control->velocity() == Vector2());

  // A list that is flung beyond its end comes back.
  list.control->SetVelocity({0, 5000});
  list.hand.Frames(15);
  CHECK(list.content->anchoredPosition().y > 800);
  list.hand.Frames(120);
  CHECK(list.content->anchoredPosition().y == doctest::Approx(800).epsilon(0.001));
  CHECK(list.control->verticalNormalizedPosition() == doctest::Approx(0).epsilon(0.001));
  // A clamped list never goes beyond its end.
  list.control->SetMovement(ScrollMovement::clamped);
  list.control->SetVelocity({0, -50000});
  list.hand.Frames(1);
  CHECK(list.content->anchoredPosition().y == doctest::Approx(0).epsilon(0.001));
}

TEST_CASE("a flick moves a list equally far, whatever its timing between the frames") {
  // A flung list's speed is multiplied by `rate` each second.
  constexpr float seconds = 0.05f, way = 150, rate = 0.135f;
  float meant = way + way / seconds / -std::log(rate);
  for (float frame : {1 / 30.0f, 1 / 60.0f})
    for (float late : {0.1f, 0.35f, 0.6f, 0.85f}) {
      CAPTURE(frame);
      CAPTURE(late);
      List list;
      list.content->SetSizeDelta({0, 10000});
      list.hand.Frames(2);
      int clicks = 0;
      Subscription clicked = Row(list)->onClick.Add([&] { ++clicks; });

      // The screen reports the finger 120 times a second.
      WindowInput window;
      auto tell = [&](uint32_t type, float part) {
        SDL_Event event{.tfinger = {.type = type, .x = 0.2f, .y = 0.9f - way / 1000 * part}};
        window.Take(event, nullptr);
      };
      float now = 0, begin = late * frame;
      auto runUntil = [&](float time) {
        for (; now + frame < time; now += frame) TheFrameLoop().Step(frame);
      };
      runUntil(begin);
      tell(SDL_FINGERDOWN, 0);
      for (float t = 1 / 120.0f; t < seconds; t += 1 / 120.0f) {
        runUntil(begin + t);
        tell(SDL_FINGERMOTION, t / seconds);
      }
      runUntil(begin + seconds);
      tell(SDL_FINGERMOTION, 1);
      tell(SDL_FINGERUP, 1);
      runUntil(4);
      CHECK(list.content->anchoredPosition().y > 0.6f * meant);
      CHECK(list.content->anchoredPosition().y < 1.5f * meant);
      CHECK(clicks == 0);
      list.canvas->DestroyNow();
    }
}

TEST_CASE("a touch that stops a list isn't a tap, and a second finger doesn't move the list") {
  List list;
  int clicks = 0;
  Subscription clicked = Row(list)->onClick.Add([&] { ++clicks; });
  list.control->SetVelocity({0, 500});
  list.hand.Frames(5);
  list.hand.Tap({200, 100});
  CHECK(list.control->velocity() == Vector2());
  CHECK(clicks == 0);
  list.hand.Tap({200, 100});
  CHECK(clicks == 1);

  float before = list.content->anchoredPosition().y;
  TheInput().TouchDown(0, {200, 100});
  TheInput().TouchDown(1, {200, 300});
  list.hand.Frames();
  for (int i = 1; i <= 5; ++i) {
    TheInput().TouchMove(0, {200, 100 + 20 * float(i)});
    TheInput().TouchMove(1, {200, 300 - 20 * float(i)});
    list.hand.Frames();
  }
  TheInput().TouchUp(1);
  list.hand.Frames(2);
  CHECK(list.content->anchoredPosition().y == doctest::Approx(before + 100));
  TheInput().TouchUp(0);
  list.hand.Frames();
}

TEST_CASE("how far a list moves beyond its end doesn't depend on the frame rate") {
  float furthest[2] = {0, 0};
  for (int slow : {0, 1}) {
    List list;
    list.control->SetVelocity({0, 5000});
    for (int i = 0; i < 30; ++i) {
      TheFrameLoop().Step(slow ? 1 / 30.0 : 1 / 240.0, slow ? 1 : 8);
      furthest[slow] = std::max(furthest[slow], list.content->anchoredPosition().y - 800);
    }
    list.canvas->DestroyNow();
  }
  CHECK(furthest[0] > 50);
  CHECK(furthest[1] == doctest::Approx(furthest[0]).epsilon(0.1));
}

TEST_CASE("code can move a list") {
  List list;
  list.control->SetVerticalNormalizedPosition(0.25f);
  CHECK(list.content->anchoredPosition() == Vector2{0, 600});
  list.control->SetVelocity({0, 100});
  list.control->SetVerticalNormalizedPosition(1);
  CHECK(list.control->velocity() == Vector2());

  // If code shifts the content during a drag, the drag continues from the new position.
  TheInput().TouchDown(0, {200, 100});
  list.hand.Frames();
  TheInput().TouchMove(0, {200, 150});
  list.hand.Frames();
  list.control->ShiftContent(Vector2{0, 400} - list.content->anchoredPosition());
  TheInput().TouchMove(0, {200, 160});
  list.hand.Frames();
  CHECK(list.content->anchoredPosition().y == doctest::Approx(410));
  TheInput().TouchUp(0);
  list.hand.Frames();

  // A clamped list doesn't move if its content is shorter than the list.
  list.content->SetSizeDelta({0, 100});
  list.content->SetAnchoredPosition({0, 0});
  list.control->StopMovement();
  list.control->SetMovement(ScrollMovement::clamped);
  list.hand.Drag({200, 100}, {200, 300});
  CHECK(list.content->anchoredPosition().y == 0);

  // A disabled list doesn't scroll.
  list.content->SetSizeDelta({0, 1200});
  list.control->SetEnabled(false);
  list.hand.Drag({200, 100}, {200, 300});
  CHECK(list.content->anchoredPosition().y == 0);
}
