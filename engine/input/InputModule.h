#pragma once

#include <map>
#include <memory>

#include "engine/input/PointerHandlers.h"

namespace engine {

class EventSystem;
struct Touch;

// Turns fingers, mouse and keys into events for the objects under them. A derived module may override Process
// and call the steps in another order, or replace some of them.
class InputModule : public Component {
 public:
  using Pointers = std::map<int, std::shared_ptr<PointerEvent>>;

  // Handles all input of a frame.
  virtual void Process();
  // The current pointers by the finger's number; the mouse is -1.
  const Pointers& pointers() const { return _pointers; }
  virtual bool IsPointerOver(int pointerId) const;

  // ---- protection against double taps. If the first tap has brought another object under the finger, a
  // quick second tap does nothing. A third tap counts again, because the player is tapping fast on purpose.
  bool IsSecondTap(Vector2 point) const;
  // Whether the last tap was a moment ago and near this point. If the tapped button now does something else,
  // every point on it counts as near.
  bool IsNearTap(Vector2 point) const;
  // Call this when the button that was tapped last stays there, but now does something else.
  static void RenewTapped();
  // Call this when a tap has opened an important question, for example about money. Even if the player is
  // tapping fast, his next tap there does nothing, so he can't confirm by accident.
  static void AskTapped();
  // Makes the next tap count, wherever it is.
  static void ForgetTap();

 protected:
  EventSystem& eventSystem() const;

  // ---- the parts of Process
  // These send an event to the selected object, and return true when the object has used it.
  bool SendUpdate();  // every frame
  bool SendMove();    // for arrow keys
  bool SendSubmit();  // for enter and escape
  // False when no finger touches the screen.
  bool ProcessTouches();
  void ProcessMouse();

  // ---- the steps for one pointer
  // Returns the finger's event after updating its position and what lies under it. Makes one for a new
  // finger.
  PointerEvent& TouchEvent(const Touch& touch, bool& pressed, bool& released);
  void RemovePointer(const PointerEvent& event);
  // Handles press, release and click. Only the mouse and the first finger can click.
  void ProcessPress(PointerEvent& event, bool pressed, bool released);
  // Sends enter and exit events.
  void ProcessMove(PointerEvent& event) { SetEntered(event, event.hit.object); }
  // Begins a drag once the pointer has moved beyond the threshold, and continues it.
  void ProcessDrag(PointerEvent& event);
  // Sends exit events to the objects that the pointer has left, and enter events to `object` and its
  // ancestors. If `object` is none, the pointer leaves all objects.
  void SetEntered(PointerEvent& event, const Ref<SceneObject>& object);
  // Deselects the selected object when something else was pressed.
  void DeselectIfChanged(const Ref<SceneObject>& pressed);

 private:
  void Refresh(PointerEvent& event, Vector2 position);

  Pointers _pointers;
  Pointers _lifted;  // events of lifted fingers, kept to recognise double clicks
};

}  // namespace engine
