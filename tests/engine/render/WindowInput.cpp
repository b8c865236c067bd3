#include <SDL2/SDL.h>
#include <doctest/doctest.h>

#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/render/WindowInput.h"
#include "engine/scene/FrameLoop.h"

using namespace engine;

TEST_CASE("fingers on a window are numbered from 0") {
  TheScreen().SetSize(200, 100);
  TheInput();
  WindowInput window;
  auto touch = [&](uint32_t type, int64_t finger, float x, float y) {
    SDL_Event event{.tfinger = {.type = type, .fingerId = finger, .x = x, .y = y}};
    window.Take(event, nullptr);
  };
  touch(SDL_FINGERDOWN, 70, 0.5f, 0.25f);
  touch(SDL_FINGERDOWN, 0, 1, 1);
  TheFrameLoop().Step();
  REQUIRE(TheInput().touches().size() == 2);
  CHECK(TheInput().touches()[0].fingerId == 0);
  CHECK(TheInput().touches()[0].position == Vector2{100, 75});
  CHECK(TheInput().touches()[1].fingerId == 1);
  CHECK(TheInput().touches()[1].position == Vector2{200, 0});

  // When the first finger is lifted, the second finger keeps its number 1. The next finger gets the number 0.
  touch(SDL_FINGERUP, 70, 0, 0);
  touch(SDL_FINGERMOTION, 0, 0.5f, 0.5f);
  TheFrameLoop().Step();
  touch(SDL_FINGERDOWN, 71, 0, 0);
  TheFrameLoop().Step();
  REQUIRE(TheInput().touches().size() == 2);
  CHECK(TheInput().touches()[0].fingerId == 1);
  CHECK(TheInput().touches()[0].position == Vector2{100, 50});
  CHECK(TheInput().touches()[1].fingerId == 0);

  // If the window loses the focus, all touches are cancelled. Later events of these fingers are ignored.
  window.CancelFingers();
  TheFrameLoop().Step();
  CHECK(TheInput().touches()[0].phase == TouchPhase::canceled);
  touch(SDL_FINGERMOTION, 71, 0.5f, 0.5f);
  touch(SDL_FINGERDOWN, 72, 0, 0);
  touch(SDL_FINGERUP, 71, 0, 0);
  TheFrameLoop().Step();
  REQUIRE(TheInput().touches().size() == 1);
  CHECK(TheInput().touches()[0].fingerId == 0);
}
