/*
 * Turns the SDL events of a window into calls to the game's input. Take sorts an event by its
 * type, and touches go on to TakeFinger, which looks up the finger's index in _fingers.
 * CancelFingers empties the same list, so later moves of a cancelled finger find no entry and are
 * dropped until it touches the screen anew.
 */
#include "engine/render/WindowInput.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <utility>

#include "engine/device/Screen.h"
#include "engine/input/Input.h"

namespace engine {
namespace {

// Converts a position in the window (from 0 to 1, beginning at the upper left corner) to pixels, beginning at
// the lower left corner.
Vector2 ToScreen(float x, float y) { return {x * TheScreen().size().x, (1 - y) * TheScreen().size().y}; }

Key KeyOf(SDL_Keycode code) {
  switch (code) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
      return Key::escape;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
      return Key::enter;
    case SDLK_BACKSPACE:
      return Key::backspace;
    case SDLK_TAB:
      return Key::tab;
    case SDLK_SPACE:
      return Key::space;
    case SDLK_LEFT:
      return Key::left;
    case SDLK_RIGHT:
      return Key::right;
    case SDLK_UP:
      return Key::up;
    case SDLK_DOWN:
      return Key::down;
    case SDLK_LCTRL:
      return Key::leftControl;
    default:
      return Key::other;
  }
}

}  // namespace

// A new finger takes the first index whose value is 0. With {5, 0, 9}, a finger that SDL calls 6
// is stored as 7 at index 1; with {5, 9} it is appended at index 2.
void WindowInput::TakeFinger(const SDL_TouchFingerEvent& event) {
  const bool isNew = event.type == SDL_FINGERDOWN;
  const int64_t finger = event.fingerId + 1;
  auto place = std::ranges::find(_fingers, isNew ? 0 : finger);
  if (place == _fingers.end()) {
    if (!isNew) return;  // a finger that was cancelled, but is still on the screen
    place = _fingers.insert(place, 0);
  }
  const int number = int(place - _fingers.begin());
  const Vector2 position = ToScreen(event.x, event.y);
  *place = event.type == SDL_FINGERUP ? 0 : finger;
  if (isNew)
    TheInput().TouchDown(number, position);
  else if (event.type == SDL_FINGERMOTION)
    TheInput().TouchMove(number, position);
  else
    TheInput().TouchUp(number);
}

void WindowInput::CancelFingers() {
  // The index counts free places too, because it is the number under which the game knows the
  // finger.
  for (int i = 0; int64_t finger : std::exchange(_fingers, {})) {
    if (finger) TheInput().TouchUp(i, true);
    ++i;
  }
}

void WindowInput::Take(const SDL_Event& event, SDL_Window* window) {
  Input& input = TheInput();
  int width = 1, height = 1;
  // Mouse positions count in the window's units, while finger positions already are fractions.
  // Dividing by the window's size gives ToScreen the same kind of value: 400 in a window 800 wide
  // is 0.5, the middle of the screen, however many pixels that has.
  SDL_GetWindowSize(window, &width, &height);
  switch (event.type) {
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
      return TakeFinger(event.tfinger);
    case SDL_MOUSEMOTION:
      return input.MouseMove(
          ToScreen(float(event.motion.x) / float(width), float(event.motion.y) / float(height)));
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button == SDL_BUTTON_LEFT) input.MouseDown();
      return;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT) input.MouseUp();
      return;
    case SDL_MOUSEWHEEL:
      return input.MouseScroll({event.wheel.preciseX, event.wheel.preciseY});
    case SDL_KEYDOWN:
      return input.KeyDown(KeyOf(event.key.keysym.sym));
    case SDL_KEYUP:
      return input.KeyUp(KeyOf(event.key.keysym.sym));
    case SDL_TEXTINPUT:
      return input.Type(event.text.text);
    default:
      return;
  }
}

}  // namespace engine
