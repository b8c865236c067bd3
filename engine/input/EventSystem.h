#pragma once

#include <vector>

#include "engine/input/PointerEvent.h"
#include "engine/scene/Component.h"

namespace engine {

class InputModule;

// Knows the selected object, and finds those under a pointer. Each frame, it lets the InputModule on the same
// object handle the input.
class EventSystem : public Component {
 public:
  // The event system that handles input, or none. Of several, it is the one that was switched on first.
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

  // Return all objects under the pointer or point, the topmost first.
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
