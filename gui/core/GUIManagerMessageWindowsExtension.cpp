/*
 * Runs the popup queue. Enqueue puts a window into _waiting and listens to its events, and
 * TickTack moves the most urgent one to the end of _messagesDequeued and shows it. Closing or
 * destroying a popup removes it and can bring back the one it interrupted. When none is left, the
 * screen goes back to the manager's current window.
 */
#include "gui/core/GUIManagerMessageWindowsExtension.h"

#include <algorithm>

#include "gui/core/GUIDialog.h"

namespace gui {

Ref<GUIDialog> GUIManagerMessageWindowsExtension::currentWindow() const {
  return _messagesDequeued.empty() ? nullptr : _messagesDequeued.back();
}

void GUIManagerMessageWindowsExtension::Enqueue(const Ref<GUIDialog>& window, MessagePriority priority) {
  window->SetMessagePriority(priority);
  _waiting.emplace(priority, window);
  window->onShow.Add(this, [this, window] { OnShow(*window); });
  window->onClosing.Add(this, [this, window] { Remove(*window); });
  window->onClosed.Add(this, [this, window] { OnClosed(*window); });
}

void GUIManagerMessageWindowsExtension::TickTack() {
  if (!_startHandlingMessages || !CanShowNextMessage()) return;
  Ref<GUIDialog> next = Dequeue();
  if (!next) return;
  // Goes in before Show, because OnShow expects the new popup to be last and hides the one before
  // it.
  _messagesDequeued.push_back(next);
  next->object().SetAsLastSibling();  // above the popup that it interrupts
  if (!next->isShowed()) next->Show();
}

bool GUIManagerMessageWindowsExtension::CanShowNextMessage() const {
  if (_waiting.empty()) return false;
  Ref<GUIDialog> current = currentWindow();
  // A lower value is more urgent, and equals don't interrupt: over a visible popup of priority 3,
  // a waiting 2 may be shown but another 3 must wait.
  return !current || _waiting.begin()->first < current->messagePriority();
}

Ref<GUIDialog> GUIManagerMessageWindowsExtension::Dequeue() {
  // Needs a non-empty queue. A multimap keeps equal keys in insertion order, so popups of one
  // priority leave in the order they were queued.
  return _waiting.extract(_waiting.begin()).mapped();
}

void GUIManagerMessageWindowsExtension::OnShow(GUIDialog& window) {
  if (size_t count = _messagesDequeued.size(); count >= 2 && window.hidePrevious())
    if (Ref<GUIDialog> interrupted = _messagesDequeued[count - 2]; isLoaded(interrupted)) interrupted->Hide();
  _manager.UpdateUIMode(&window, true, false);
  if (_waiting.empty()) SetMessageMode(true);
  onWindowChanged.Raise();
}

// Called when a popup begins to close, and when it is destroyed, which may happen without closing.
void GUIManagerMessageWindowsExtension::Remove(const GUIDialog& window) {
  size_t removed = std::erase(_messagesDequeued, &window) +
                   std::erase_if(_waiting, [&](const auto& entry) { return entry.second == &window; });
  // Both onClosing and onClosed lead here, so the second call finds nothing and stops.
  if (removed == 0) return;
  Ref<GUIDialog> current = currentWindow();
  if (!current && _waiting.empty()) {
    SetMessageMode(false);
    _manager.UpdateUIMode(_manager.currentWindow(), false, true);
  } else if (current && !current->isActive() && !CanShowNextMessage()) {
    // If 1 interrupted 3 and a 2 is waiting, closing 1 leaves 3 hidden, because the next tick
    // shows 2.
    current->Show();
  }
}

void GUIManagerMessageWindowsExtension::OnClosed(const GUIDialog& window) {
  Remove(window);
  if (Ref<GUIDialog> current = currentWindow()) _manager.UpdateUIMode(current, true, false);
  onWindowChanged.Raise();
}

void GUIManagerMessageWindowsExtension::SetMessageMode(bool on) {
  _manager.SetCanvasAlpha(on ? 0 : 1);
  if (std::exchange(_showMessage, on) != on) showMessageFlagChanged.Raise(on);
}

// The last loop walks a copy, because closing a popup calls Remove, which erases from
// _messagesDequeued.
void GUIManagerMessageWindowsExtension::Reset() {
  auto closesSoftly = [](const auto& entry) { return !entry.second || !entry.second->isHardClose(); };
  while (std::ranges::any_of(_waiting, closesSoftly))
    if (Ref<GUIDialog> window = Dequeue()) window->CloseWith({});
  // If the visible popup, the last one, closed first, the one before it would be shown again.
  for (const Ref<GUIDialog>& window : std::vector(_messagesDequeued))
    if (window) window->CloseWith({});
  _messagesDequeued.clear();
  SetMessageMode(false);
}

}  // namespace gui
