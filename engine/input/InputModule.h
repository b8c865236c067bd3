#pragma once

#include <map>
#include <memory>

#include "engine/input/Handlers.h"

namespace engine {

class EventSystem;
struct Touch;

// Turns fingers, mouse and keys into notices for the objects under them. Overriding modules change the order
// of the pass or a step of it, and use the others as they are.
class InputModule : public Component {
 public:
  using Pointers = std::map<int, std::shared_ptr<PointerEvent>>;

  // One pass, in each frame.
  virtual void Process();
  // Those that are there now, by finger; the mouse is -1.
  const Pointers& pointers() const { return _pointers; }
  virtual bool IsPointerOver(int pointerId) const;

  // ---- many people tap twice on what they want. Where the first tap has brought something else under the
  // finger, the second does nothing. Who taps on is in a hurry, and isn't held up.
  bool IsSecondTap(Vector2 point) const;
  // The last tap was here, a moment ago; also anywhere on a button that means something else since.
  bool IsNearTap(Vector2 point) const;
  // What was tapped last is still there, but means something else from now on.
  static void RenewTapped();
  // The same, and it asks for money: also who taps on has a tap that does nothing before one says yes.
  static void AskTapped();
  // The last tap has brought nothing that the next one must not reach.
  static void ForgetTap();

 protected:
  EventSystem& eventSystem() const;

  // ---- the parts of a pass
  // Tell the selected object of this frame, of arrow keys, of enter and escape. True when it used that.
  bool SendUpdate();
  bool SendMove();
  bool SendSubmit();
  // False when no finger touches the screen.
  bool ProcessTouches();
  void ProcessMouse();

  // ---- the steps for one pointer
  // Its event, brought up to date with what lies under it now; made when the finger is new.
  PointerEvent& TouchEvent(const Touch& touch, bool& pressed, bool& released);
  void RemovePointer(const PointerEvent& event);
  // Press, release and click. Only the first finger clicks, and the mouse: two may pinch.
  void ProcessPress(PointerEvent& event, bool pressed, bool released);
  // Enter and exit.
  void ProcessMove(PointerEvent& event) { SetEntered(event, event.hit.object); }
  // Begins a drag once the pointer has left the threshold, and goes on with it.
  void ProcessDrag(PointerEvent& event);
  // Leaves what it is over and enters `object` with all its ancestors; none leaves all.
  void SetEntered(PointerEvent& event, const Ref<SceneObject>& object);
  // Something else was pressed than what is selected.
  void DeselectIfChanged(const Ref<SceneObject>& pressed);

 private:
  void Refresh(PointerEvent& event, Vector2 position);

  Pointers _pointers;
  Pointers _lifted;  // a finger that comes back soon may double-click
};

}  // namespace engine
