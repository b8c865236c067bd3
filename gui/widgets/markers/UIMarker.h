#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The place on a control where its marker appears.
class UIMarkerAnchor final : public UIElement {
 public:
  Ref<RectTransform> anchor() const { return &rectTransform(); }
};

// A sign that stays on a control, but is drawn above everything else in the window, so that masks and greying
// don't affect the sign.
class UIMarker : public UIElement {
 public:
  void Init(const Ref<RectTransform>& target);
  const Ref<RectTransform>& anchor() const { return _target; }
  void UpdateSize();
  void UpdatePosition();
  void Hide() { object().Destroy(); }

 private:
  void LateFrame() override { UpdatePosition(); }

  Ref<RectTransform> _target;
};

// The padlock on a tab or an entry of a menu.
class TabLockedMarker final : public UIMarker {
 public:
  void SetLock(bool isLocked) { object().SetActive(isLocked); }
  void ShakeLockIcon();
};

}  // namespace gui
