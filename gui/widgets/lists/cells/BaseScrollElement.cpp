#include "gui/widgets/lists/cells/BaseScrollElement.h"

#include <utility>

#include "core/assets/GODestroyCatcher.h"
#include "engine/ui/Layout.h"
#include "gui/widgets/lists/ICarouselView.h"

namespace gui {

void BaseScrollElement::OnCreate(const Ref<ICarouselView>& containerView, int index) {
  _containerView = containerView;
  _index = index;
}

void BaseScrollElement::OnDispose() {
  _containerView = nullptr;
  _index = 0;
  _size = 0;
  _isLaidOut = false;
  ReleaseResources();
}

void BaseScrollElement::OnDestroyed() {
  ReleaseResources();
  _destroyed = true;
}

void BaseScrollElement::ReleaseResources() {
  if (_destroyed) return;
  if (Ref<GODestroyCatcher> catcher = object().Get<GODestroyCatcher>()) catcher->OnPoolRelease();
  OnClearResources();
}

void BaseScrollElement::LateUpdateHandler() {
  if (!_containerView) return;
  // The layout is updated at once, because a reused row would otherwise report the height of the item it
  // showed before.
  if (!std::exchange(_isLaidOut, true) && object().Get<SizeFitter>()) RebuildLayout(object());
  float size = _containerView->isHorizontal() ? rectTransform().width() : rectTransform().height();
  if (!Approximately(size, std::exchange(_size, size))) _containerView->OnElementSizeChanged(_index, size);
  if (_containerView) UpdatePosition();  // the list may have released this element because of the new size
}

int BaseScrollElement::direction() const {
  return _containerView->isHorizontal() ? _containerView->directionValue()
                                        : -_containerView->directionValue();
}

void BaseScrollElement::UpdatePosition() {
  UpdatePositionFromLine(_position, direction(), _containerView->isHorizontal());
}

// `position` is the element's distance from the edge of the viewport at which the list begins.
void BaseScrollElement::UpdatePositionFromLine(float position, int direction, bool isHorizontal) {
  RectTransform& rect = rectTransform();
  auto along = [&](Vector2 both, float value) {
    (isHorizontal ? both.x : both.y) = value;
    return both;
  };
  float edge = direction > 0 ? 0 : 1;
  rect.SetAnchors(along(rect.anchorMin(), edge), along(rect.anchorMax(), edge));
  rect.SetPivot(along(rect.pivot(), edge));
  rect.SetAnchoredPosition(along({rect.anchoredPosition().x, 0}, float(direction) * position));
}

}  // namespace gui
