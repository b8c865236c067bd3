/*
 * Runs a view's life: the engine callbacks mark it started or destroyed and raise its events,
 * while Show, Hide and Close change its visibility, through a CanvasGroup for high-priority views
 * and by switching the SceneObject for others.
 */
#include "gui/core/GUIView.h"

#include "engine/ui/Canvas.h"
#include "gui/controls/GUIUtils.h"
#include "libs/base/MainThread.h"

namespace gui {

void GUIView::Created() {
  SetUpWindow();
  OnCreated();
}

void GUIView::Started() {
  CatchAndLog("the start of a view", [this] { OnStarted(); });
  _isStarted = true;
  TryReady();
}

void GUIView::Destroyed() {
  _isDestroyed = true;
  CatchAndLog("the end of a view", [this] { OnDestroyed(); });
  onClosed.Raise();
  onClosed.Clear();
}

void GUIView::Show() {
  _isHidden = false;
  SetSeen(true);
}

void GUIView::Hide() {
  _isHidden = true;
  SetSeen(false);
}

void GUIView::Close() {
  if (!isAlive() || _isPoolObject) return;
  if (_isHighPriority) return GUIView::Hide();
  object().SetActive(false);
  MainThread::Post([closed = Ref(&object())] {
    if (closed) closed->Destroy();
  });
}

void GUIView::SetSeen(bool seen) {
  if (_isHighPriority)
    CanvasGroupExtension::Show(object().GetOrAdd<CanvasGroup>(), seen);
  else
    object().SetActive(seen);
}

void GUIView::TryReady() {
  if (!isReady()) return;
  // If a one-time action calls TryReady again, the flag keeps the inner call from raising
  // onReadyOnce a second time before the list is cleared.
  if (!std::exchange(_isTellingReady, true)) {
    onReadyOnce.Raise();
    onReadyOnce.Clear();
    _isTellingReady = false;
  }
  onReady.Raise();
}

void GUIView::ifOrOnReadyOnce(Delegate<> action) {
  if (isReady()) return action();
  onReadyOnce.Add(std::move(action)).Keep();
}

}  // namespace gui
