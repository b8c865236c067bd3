#pragma once

#include <vector>

#include "engine/input/PointerEvent.h"
#include "engine/scene/Component.h"

namespace engine {

class InputModule;

// Sends the events of pointers and keys to the right objects. An input module on the same object handles the
// input once a frame.
class EventSystem : public Component {
 public:
  // The working event system that was enabled first, or none. Only this one handles input.
  static Ref<EventSystem> current();

  Ref<InputModule> currentInputModule() const;

  // ---- the selected object, which receives what is typed
  const Ref<SceneObject>& selected() const { return _selected; }
  void Select(const Ref<SceneObject>& object);

  // Whether arrow keys, enter and escape reach the selected object.
  bool sendsNavigation() const { return _sendNavigation; }
  // How many pixels a pointer must move before a drag begins.
  int dragThreshold() const { return _dragThreshold; }
  void SetDragThreshold(int pixels) { _dragThreshold = pixels; }

  // ---- raycasts
  // All objects at this point, the topmost first.
  std::vector<RaycastHit> RaycastAll(const PointerEvent& event) const;
  std::vector<RaycastHit> RaycastAll(Vector2 screenPoint) const;
  bool IsPointerOver(int pointerId = PointerEvent::Mouse) const;

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  void Process();

  SETTING(bool, _sendNavigation, true);
  SETTING(int, _dragThreshold, 10);
  Ref<SceneObject> _selected;
  bool _selecting = false;
};

}  // namespace engine
