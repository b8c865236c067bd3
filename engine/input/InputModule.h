#pragma once

#include <map>
#include <memory>

#include "engine/input/PointerHandlers.h"

namespace engine {

class EventSystem;
struct Touch;

// Turns the input of fingers, mouse and keys into events for objects. A derived class may override Process to
// change the steps or their order.
class InputModule : public Component {
 public:
  using Pointers = std::map<int, std::shared_ptr<PointerEvent>>;

  // Handles all input of a frame.
  virtual void Process();
  // The current pointers by their PointerEvent::pointerId.
  const Pointers& pointers() const { return _pointers; }
  virtual bool IsPointerOver(int pointerId) const;

  // ---- protection against double taps. If the first tap has brought another object under the finger, a
  // quick second tap does nothing. A third tap counts again, because the player is tapping fast on purpose.
  // Whether a tap at `point` would be ignored as a quick second tap.
  bool IsSecondTap(Vector2 point) const;
  // Whether the last tap was near `point`, and less than about a second ago. After RenewTapped, `point` may
  // also be anywhere on the tapped button.
  bool IsNearTap(Vector2 point) const;
  // Call this when a tap has changed what its button does. A quick second tap is then ignored.
  static void RenewTapped();
  // Call this when a tap has opened an important question, for example about money. A quick next tap in the
  // same place is then ignored, so that the player can't confirm by accident.
  static void AskTapped();
  // Keeps the next tap from being ignored as a second one.
  static void ForgetTap();

 protected:
  EventSystem& eventSystem() const;

  // ---- the parts of Process
  // These send an event to the selected object, and return true if the object has set SelectionEvent::used.
  bool SendUpdate();  // every frame
  bool SendMove();    // for arrow keys
  bool SendSubmit();  // for enter and escape
  // Returns false if no finger touches the screen.
  bool ProcessTouches();
  void ProcessMouse();

  // ---- the steps for one pointer
  // Updates and returns the finger's event, or creates one for a new finger. `pressed` and `released` tell
  // whether it has touched or left the screen in this frame.
  PointerEvent& TouchEvent(const Touch& touch, bool& pressed, bool& released);
  void RemovePointer(const PointerEvent& event);
  // Handles press, release and click. Only the mouse and the first finger can click.
  void ProcessPress(PointerEvent& event, bool pressed, bool released);
  // Sends enter and exit events.
  void ProcessMove(PointerEvent& event) { SetEntered(event, event.hit.object); }
  // Begins a drag once the pointer has moved beyond the threshold, and continues it.
  void ProcessDrag(PointerEvent& event);
  // Notifies the objects that the pointer has entered or left. `object` is under the pointer now, or none.
  // Its ancestors are entered, too.
  void SetEntered(PointerEvent& event, const Ref<SceneObject>& object);
  // Deselects the selected object if another object was pressed.
  void DeselectIfChanged(const Ref<SceneObject>& pressed);

 private:
  void Refresh(PointerEvent& event, Vector2 position);

  Pointers _pointers;
  Pointers _lifted;  // events of lifted fingers, kept to recognise double clicks
};

}  // namespace engine
