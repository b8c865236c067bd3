/*
 * Lays a marker over its target: Init copies size, pivot and position, and later frames follow the
 * position alone.
 */
#include "gui/widgets/markers/UIMarker.h"

#include "gui/widgets/animation/AnimationHelper.h"

namespace gui {

void UIMarker::Init(const Ref<RectTransform>& target) {
  _target = target;
  UpdateSize();
  UpdatePosition();
}

void UIMarker::UpdateSize() {
  rectTransform().SetSizeDelta(_target->size());
  // The position is that of the pivot, so different pivots would shift the marker.
  rectTransform().SetPivot(_target->pivot());
}

void UIMarker::UpdatePosition() {
  if (_target) transform().SetPosition(_target->transform().position());
}

void TabLockedMarker::ShakeLockIcon() {
  if (anchor()) AnimationHelper::ShakeToLock(&anchor()->object());
}

}  // namespace gui
