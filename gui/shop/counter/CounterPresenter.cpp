/*
 * Hands one shared window from deal to deal. A new presenter takes the window in its constructor,
 * which makes the previous one drop its listeners and its reference. Rotate clicks the next
 * customer's bubble and closes the window if no presenter took it over, while RealClose closes it
 * at once. Listeners are removed before the window closes, so that its onClosing can't start a
 * second close.
 */
#include "gui/shop/counter/CounterPresenter.h"

#include <algorithm>

#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/scene/camera/CameraManager.h"

namespace shop_gui {

Ref<CustomerCounterInteractionWindow> CustomerCounterInteractionWindowReuseContainer::GetWindow() {
  // Raised before the new presenter subscribes, so it reaches the previous holder but not the new
  // one.
  onTaken.Raise();
  if (!_loadedWindow || _loadedWindow->isClosing())
    _loadedWindow = _guiManager.LoadWindow<CustomerCounterInteractionWindow>();
  return _loadedWindow;
}

CounterPresenter::CounterPresenter(CustomerCounterInteractionWindowReuseContainer& windows, Bubbles& bubbles)
    : _bubbles(bubbles), _window(windows.GetWindow()) {
  LiveWith(_window);
  Hear(windows.onTaken, {this, [this] {
                           Deinit();
                           LetGoOf(std::exchange(_window, {}));
                         }});
  Hear(bubbles.onBubblesCountChanged, {this, &CounterPresenter::OnCustomerCountChanged});
  Hear(_window->OnWait, {this, &CounterPresenter::RealClose});
  Hear(_window->OnLeft, {this, [this] { Rotate(true); }});
  Hear(_window->OnRight, {this, [this] { Rotate(false); }});
  Hear(_window->onShow, {this, &CounterPresenter::OnShow});
  // The window also closes when the player taps beside it, and at a reconnect.
  Hear(_window->onClosing, {this, &CounterPresenter::RealClose});
}

void CounterPresenter::ShowWindow() {
  _window->SetRightLeftButtonsState(_bubbles.TransactionsCount() > 1);
  // Must be read before Show. A window that was handed over is already on screen, so OnShow is
  // called directly for the new deal instead of waiting for onShow.
  bool isHandedOver = _window->isShowed();
  _window->Show();
  if (isHandedOver) OnShow();
}

void CounterPresenter::OnCustomerCountChanged() {
  // The server may remove the customer during the deal.
  if (!std::ranges::count(_bubbles.customersBubbles(), _bubbles.currentBubble())) return RealClose();
  _window->SetRightLeftButtonsState(_bubbles.TransactionsCount() > 1);
}

void CounterPresenter::Rotate(bool left, const std::string& tag) {
  Bubbles::Bubble next = left ? _bubbles.TryGetPrevious(tag) : _bubbles.TryGetNext(tag);
  if (!next) return RealClose();
  // Keeps the window within reach, because CloseWithReuse empties _window.
  Ref<CustomerCounterInteractionWindow> window = _window;
  CloseWithReuse();
  next->FireClick();
  // If OnWait has a listener, the next customer's presenter has taken over the window.
  if (!window->OnWait.empty()) return;
  FlyBack();
  window->Close();
}

void CounterPresenter::CloseWithReuse() {
  Deinit();
  LetGoOf(std::exchange(_window, {}));
  _bubbles.SetVisualState(true);
}

void CounterPresenter::RealClose() {
  Ref<CustomerCounterInteractionWindow> window = _window;
  // Null once the window has been passed on or closed, so a repeated call does nothing.
  if (!window) return;
  FlyBack();
  CloseWithReuse();
  window->Close();
}

void CounterPresenter::FlyBack() {
  OnRealClose();
  if (auto camera = scene::CameraManager::instance()) camera->AnimateFlowFromBubble();
}

}  // namespace shop_gui
