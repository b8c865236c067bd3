#pragma once

#include "gui/core/Presenter.h"
#include "gui/shop/counter/CustomerCounterInteractionWindow.h"

namespace customers {
class CustomersTransactionBubbles;
}

namespace shop_gui {

// Holds the counter's window. Successive deals share the same window, until a presenter closes it.
class CustomerCounterInteractionWindowReuseContainer final {
 public:
  explicit CustomerCounterInteractionWindowReuseContainer(IGUIManager& guiManager)
      : _guiManager(guiManager) {}

  Event<> onTaken;  // another presenter takes over the window, so the previous presenter must release it
  Ref<CustomerCounterInteractionWindow> GetWindow();

 private:
  IGUIManager& _guiManager;
  Ref<CustomerCounterInteractionWindow> _loadedWindow;
};

// The base of the presenters for deals at the counter. Each deal has its own presenter, which takes over the
// window from the previous one. Then it either passes the window on to the next customer's presenter, or
// closes it. The code that creates a presenter must also move the camera to the customer, and select the
// customer's bubble.
class CounterPresenter : public Presenter {
 public:
  Event<> onConfirm, onCancel;  // the deal was made, or refused; the listener removes the bubble

 protected:
  using Bubbles = customers::CustomersTransactionBubbles;
  CounterPresenter(CustomerCounterInteractionWindowReuseContainer& windows, Bubbles& bubbles);

  // Adds a listener that Deinit removes. This is necessary because a presenter exists until the end of the
  // frame, when the next presenter already uses the window.
  template <class... Args>
  void Hear(Event<Args...>& event, std::type_identity_t<Delegate<Args...>> handler) {
    _subscriptions.push_back(event.Add(std::move(handler)));
  }
  void ShowWindow();
  virtual void OnShow() = 0;
  bool isAttached() const { return !_subscriptions.empty(); }

  // Removes the listeners that Hear has added.
  virtual void Deinit() { _subscriptions.clear(); }
  // Goes on to the next customer. If `tag` isn't empty, skips customers without this tag. If there is no
  // other customer, the window closes.
  void Rotate(bool left, const std::string& tag = {});
  void RealClose();
  // Called when the window closes for good, before the camera moves back.
  virtual void OnRealClose() {}

  Bubbles& _bubbles;
  Ref<CustomerCounterInteractionWindow> _window;

 private:
  void CloseWithReuse();
  void FlyBack();
  void OnCustomerCountChanged();

  std::vector<Subscription> _subscriptions;
};

}  // namespace shop_gui
