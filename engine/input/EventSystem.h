#pragma once

#include <vector>

#include "engine/input/PointerEvent.h"
#include "engine/scene/Component.h"

namespace engine {

class InputModule;

// Sends what pointers and keys do to the objects they are meant for. There is one in a scene, with an input
// module on its object that does the work once a frame.
class EventSystem : public Component {
 public:
  // The event system that is enabled, or none.
  static Ref<EventSystem> current();

  Ref<InputModule> currentInputModule() const;

  // ---- the selected object: what is typed goes there
  const Ref<SceneObject>& selected() const { return _selected; }
  void Select(const Ref<SceneObject>& object);

  // Whether arrow keys, enter and escape reach the selected object.
  bool sendsNavigation() const { return _sendNavigation; }
  // Pixels that a pointer has to move before that is a drag.
  int dragThreshold() const { return _dragThreshold; }
  void SetDragThreshold(int pixels) { _dragThreshold = pixels; }

  // ---- what lies where
  // Everything, the topmost first.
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
