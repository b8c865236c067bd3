#pragma once

#include <map>
#include <memory>

#include "engine/input/PointerHandlers.h"

namespace engine {

class EventSystem;
struct Touch;

// Turns fingers, mouse and keys into events for the objects under them. A derived module may change the order
// of the pass or a step of it, and use the other steps as they are.
class InputModule : public Component {
 public:
  using Pointers = std::map<int, std::shared_ptr<PointerEvent>>;

  // Handles all input of a frame.
  virtual void Process();
  // The pointers that are there now, by finger; the mouse is -1.
  const Pointers& pointers() const { return _pointers; }
  virtual bool IsPointerOver(int pointerId) const;

  // ---- many people tap twice on what they want. When the first tap has brought something else under the
  // finger, the second does nothing. A third one counts again: that player is in a hurry.
  bool IsSecondTap(Vector2 point) const;
  // Whether the last tap was here, a moment ago, or on the same button, if that has changed its meaning
  // since.
  bool IsNearTap(Vector2 point) const;
  // What was tapped last is still there, but means something else from now on.
  static void RenewTapped();
  // The same for a question about money: even for a player who goes on tapping, the next tap does nothing, so
  // that he can't say yes by accident.
  static void AskTapped();
  // Lets the next tap through, wherever it is: nothing that the last one brought needs protection.
  static void ForgetTap();

 protected:
  EventSystem& eventSystem() const;

  // ---- the parts of a pass
  // These send the selected object the frame, the arrow keys, and enter and escape. True when it has used the
  // event.
  bool SendUpdate();
  bool SendMove();
  bool SendSubmit();
  // False when no finger touches the screen.
  bool ProcessTouches();
  void ProcessMouse();

  // ---- the steps for one pointer
  // The finger's event, brought up to date with what lies under it now; made when the finger is new.
  PointerEvent& TouchEvent(const Touch& touch, bool& pressed, bool& released);
  void RemovePointer(const PointerEvent& event);
  // Press, release and click. Only the first finger clicks, and the mouse: two may pinch.
  void ProcessPress(PointerEvent& event, bool pressed, bool released);
  // Sends enter and exit events.
  void ProcessMove(PointerEvent& event) { SetEntered(event, event.hit.object); }
  // Begins a drag once the pointer has left the threshold, and goes on with it.
  void ProcessDrag(PointerEvent& event);
  // Leaves the objects that the pointer is over, and enters `object` with all its ancestors; none leaves all.
  void SetEntered(PointerEvent& event, const Ref<SceneObject>& object);
  // Deselects the selected object when something else was pressed.
  void DeselectIfChanged(const Ref<SceneObject>& pressed);

 private:
  void Refresh(PointerEvent& event, Vector2 position);

  Pointers _pointers;
  Pointers _lifted;  // a finger that comes back soon may double-click
};

}  // namespace engine
