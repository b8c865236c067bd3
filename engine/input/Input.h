#pragma once

#include <cstdint>
#include <set>
#include <string>
#include <vector>

#include "engine/Math.h"
#include "libs/base/Enums.h"
#include "libs/base/Ref.h"

namespace engine {

ENUM(TouchPhase, uint8_t, began, moved, stationary, ended, canceled)
ENUM(Key, uint8_t, escape, enter, backspace, tab, space, left, right, up, down, leftControl, other)

// A finger on the screen or a touchpad.
struct Touch {
  int fingerId = 0;  // the first finger is 0
  TouchPhase phase = TouchPhase::began;
  Vector2 position;       // pixels, from the lower left corner
  Vector2 delta;          // the movement since the previous frame
  bool indirect = false;  // true on a touchpad, false on the screen
};

// The state of fingers, mouse and keys. It changes once a frame, in FramePhase::deliveries.
class Input : public Tracked {
 public:
  Input();

  // ---- fingers, in the order in which they touched the screen. A lifted finger is listed for one more
  // frame, as `ended` or `canceled`.
  const std::vector<Touch>& touches() const { return _touches; }

  // ---- the mouse
  bool isMousePresent() const { return _mousePresent; }
  Vector2 mousePosition() const { return _mousePosition; }
  Vector2 mouseScroll() const { return _mouseScroll; }  // the lines scrolled in this frame
  bool isMouseHeld() const { return _mouseHeld; }       // the left button
  bool mouseWentDown() const { return _mouseWentDown; }
  bool mouseWentUp() const { return _mouseWentUp; }

  // ---- keys. Escape is also the device's back key. WentDown returns false while the player writes in a text
  // field.
  bool IsHeld(Key key) const { return _held.contains(key); }
  bool WentDown(Key key) const { return !_writing && _wentDown.contains(key); }
  // Whether a key or the left mouse button was pressed in this frame. Keys in a text field don't count.
  bool anyWentDown() const { return (!_writing && !_wentDown.empty()) || _mouseWentDown; }

  // ---- for text fields
  const std::string& typed() const { return _typed; }  // the text typed in this frame
  // Like WentDown, but also true while the player writes, and each time a held key repeats.
  bool WentDownWriting(Key key) const { return _struck.contains(key); }
  // Call this when the player begins or ends writing in a text field. From the next frame on, WentDown
  // returns false while the player writes.
  void SetWriting(bool writing) { _willWrite = writing; }
  bool isWriting() const { return _willWrite; }

  // ---- input events. The window or a test calls these functions. They take effect in the next
  // FramePhase::deliveries. If a finger, button or key is pressed and released in the same frame, the release
  // takes effect one frame later, except for the keys `other` and `space`. KeyDown may be called repeatedly
  // for a held key.
  void TouchDown(int fingerId, Vector2 position);
  void TouchMove(int fingerId, Vector2 position);
  void TouchUp(int fingerId, bool canceled = false);
  void MouseMove(Vector2 position);
  void MouseDown();
  void MouseUp();
  void MouseScroll(Vector2 lines);
  void KeyDown(Key key);
  void KeyUp(Key key);
  void Type(std::string_view text);

 private:
  struct Happening {
    enum class Kind : uint8_t {
      touchDown,
      touchMove,
      touchUp,
      mouseMove,
      mouseDown,
      mouseUp,
      scroll,
      keyDown,
      keyUp,
      text
    };
    Kind kind;
    int number = 0;  // the finger or key
    Vector2 position;
    bool canceled = false;
    std::string text;
  };
  void Step();
  bool Apply(const Happening& happening);
  Touch* Find(int fingerId);

  std::vector<Happening> _waiting;
  std::vector<Touch> _touches;
  bool _mousePresent = false, _mouseHeld = false, _mouseWentDown = false, _mouseWentUp = false;
  bool _mouseMoved = false;
  Vector2 _mousePosition, _mouseScroll;
  std::set<Key> _held, _wentDown, _struck;
  bool _writing = false, _willWrite = false;
  std::string _typed;
};

Input& TheInput();

}  // namespace engine
