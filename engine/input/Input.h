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

// A finger on the screen.
struct Touch {
  int fingerId = 0;  // the first finger is 0
  TouchPhase phase = TouchPhase::began;
  Vector2 position;       // pixels, from the lower left corner
  Vector2 delta;          // since the frame before
  bool indirect = false;  // on a separate touchpad, not on the screen
};

// The state of fingers, mouse and keys. It changes once a frame, in FramePhase::deliveries.
class Input : public Tracked {
 public:
  Input();

  // ---- fingers, in the order in which they touched the screen. A lifted finger is listed for one more
  // frame.
  const std::vector<Touch>& touches() const { return _touches; }

  // ---- the mouse
  bool isMousePresent() const { return _mousePresent; }
  Vector2 mousePosition() const { return _mousePosition; }
  Vector2 mouseScroll() const { return _mouseScroll; }  // in this frame
  bool isMouseHeld() const { return _mouseHeld; }       // the left button
  bool mouseWentDown() const { return _mouseWentDown; }
  bool mouseWentUp() const { return _mouseWentUp; }

  // ---- keys. Escape is also the device's back key. While the player writes, WentDown is false, because the
  // keys belong to the text field.
  bool IsHeld(Key key) const { return _held.contains(key); }
  bool WentDown(Key key) const { return !_writing && _wentDown.contains(key); }
  // Whether any key or the left mouse button went down.
  bool anyWentDown() const { return (!_writing && !_wentDown.empty()) || _mouseWentDown; }

  // ---- for text fields
  const std::string& typed() const { return _typed; }  // in this frame
  // Also true each time a held key repeats.
  bool WentDownWriting(Key key) const { return _struck.contains(key); }
  // Call this when the player begins or ends writing in a text field. WentDown changes in the next frame.
  void SetWriting(bool writing) { _willWrite = writing; }
  bool isWriting() const { return _willWrite; }

  // ---- events, reported by the window or by a test. They take effect in the next FramePhase::deliveries.
  // Each finger and button changes its state only once a frame, so a quick tap has its beginning and its end
  // in different frames. KeyDown may be called repeatedly for a held key.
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
