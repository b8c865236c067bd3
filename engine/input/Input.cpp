/*
 * Turns input events, which can arrive at any time, into a state that changes once a frame. The
 * event functions only append to `_waiting`; Step clears what belonged to the last frame and then
 * applies the events in order. Apply refuses an event that would hide an earlier one from code
 * that looks once a frame. A finger that goes down and up within a frame is thus `began` in the
 * first frame, `ended` in the second, and gone in the third.
 */
#include "engine/input/Input.h"

#include <algorithm>

#include "engine/scene/FrameLoop.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

Input& TheInput() { return ResettableSingleton<Input>(); }

Input::Input() { TheFrameLoop().at(FramePhase::deliveries).Add(this, &Input::Step); }

// ---- events

void Input::TouchDown(int finger, Vector2 position) {
  _waiting.push_back({.kind = Happening::Kind::touchDown, .number = finger, .position = position});
}
void Input::TouchMove(int finger, Vector2 position) {
  _waiting.push_back({.kind = Happening::Kind::touchMove, .number = finger, .position = position});
}
void Input::TouchUp(int finger, bool canceled) {
  _waiting.push_back({.kind = Happening::Kind::touchUp, .number = finger, .canceled = canceled});
}
void Input::MouseMove(Vector2 position) {
  _waiting.push_back({.kind = Happening::Kind::mouseMove, .position = position});
}
void Input::MouseDown() { _waiting.push_back({.kind = Happening::Kind::mouseDown}); }
void Input::MouseUp() { _waiting.push_back({.kind = Happening::Kind::mouseUp}); }
void Input::MouseScroll(Vector2 lines) {
  _waiting.push_back({.kind = Happening::Kind::scroll, .position = lines});
}
void Input::KeyDown(Key key) { _waiting.push_back({.kind = Happening::Kind::keyDown, .number = int(key)}); }
void Input::KeyUp(Key key) { _waiting.push_back({.kind = Happening::Kind::keyUp, .number = int(key)}); }
void Input::Type(std::string_view text) {
  _waiting.push_back({.kind = Happening::Kind::text, .text = std::string(text)});
}

// ---- the update in each frame

void Input::Step() {
  // Lifted fingers have been visible for a frame by now. Removing them before the events are
  // applied lets a new touch reuse the finger's number.
  std::erase_if(_touches, [](const Touch& touch) {
    return touch.phase == TouchPhase::ended || touch.phase == TouchPhase::canceled;
  });
  for (Touch& touch : _touches) {
    // Apply accepts a lift only in this phase, so without the reset a finger could never be
    // lifted.
    touch.phase = TouchPhase::stationary;
    touch.delta = {};
  }
  _mouseWentDown = _mouseWentUp = _mouseMoved = false;
  _mouseScroll = {};
  _wentDown.clear();
  _struck.clear();
  _typed.clear();
  // Taken over only here, so a key that ends the writing doesn't also count for WentDown in the
  // same frame.
  _writing = _willWrite;

  // If an event has to wait for the next frame, all later events wait too.
  size_t done = 0;
  while (done < _waiting.size() && Apply(_waiting[done])) ++done;
  _waiting.erase(_waiting.begin(), _waiting.begin() + ptrdiff_t(done));
}

Touch* Input::Find(int finger) {
  auto touch = std::ranges::find(_touches, finger, &Touch::fingerId);
  return touch == _touches.end() ? nullptr : &*touch;
}

// Returns false when the event has to wait for the next frame.
bool Input::Apply(const Happening& happening) {
  using Kind = Happening::Kind;
  // Relies on the three touch kinds coming first in Kind.
  Touch* touch = happening.kind <= Kind::touchUp ? Find(happening.number) : nullptr;
  const auto key = Key(happening.number);
  // A phone sends a key for each letter of a text that it inserts. The text needn't wait for them.
  const bool isLetter = key == Key::other || key == Key::space;
  switch (happening.kind) {
    case Kind::touchDown:
      if (touch) return false;  // the event waits until the finger's previous touch has left the list
      _touches.push_back({.fingerId = happening.number, .position = happening.position});
      return true;
    case Kind::touchMove:
      // Moves and lifts of an unknown finger are dropped. Returning false would block the queue
      // forever.
      if (!touch) return true;
      if (touch->phase != TouchPhase::stationary && touch->phase != TouchPhase::moved) return false;
      touch->phase = TouchPhase::moved;
      // Several moves in a frame add up: from 10 to 14 and then 19 gives 4 + 5 = 9.
      touch->delta += happening.position - touch->position;
      touch->position = happening.position;
      return true;
    case Kind::touchUp:
      if (!touch) return true;
      // Also waits after a move in this frame, so that the last movement is seen before the lift.
      if (touch->phase != TouchPhase::stationary) return false;
      touch->phase = happening.canceled ? TouchPhase::canceled : TouchPhase::ended;
      return true;
    case Kind::mouseMove:
      // Keeps the pointer where the button was pressed or released for the rest of that frame.
      if (_mouseWentDown || _mouseWentUp) return false;
      _mousePresent = _mouseMoved = true;
      _mousePosition = happening.position;
      return true;
    case Kind::mouseDown:
      if (_mouseWentUp) return false;
      _mousePresent = _mouseHeld = _mouseWentDown = true;
      return true;
    case Kind::mouseUp:
      // After a move, the release waits, so that a drag sees its last position with the button
      // still held.
      if (_mouseWentDown || _mouseMoved) return false;
      // A release without a press before it isn't reported.
      _mouseWentUp = _mouseHeld;
      _mouseHeld = false;
      return true;
    case Kind::scroll:
      _mouseScroll += happening.position;
      return true;
    case Kind::keyDown:
      // Backspace must delete what was typed before it.
      if (!isLetter && !_typed.empty()) return false;
      // Each repeat of a held key counts as struck, but only the first press gets into
      // `_wentDown`, because insert reports whether the key was new.
      _struck.insert(key);
      if (_held.insert(key).second) _wentDown.insert(key);
      return true;
    case Kind::keyUp:
      // The key stays held for the whole frame in which it went down, so that IsHeld can see even
      // a short press.
      if (!isLetter && _wentDown.contains(key)) return false;
      _held.erase(key);
      return true;
    case Kind::text:
      _typed += happening.text;
      return true;
  }
  return true;
}

}  // namespace engine
