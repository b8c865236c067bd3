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

  // Another presenter takes over the window. The previous one must release it.
  Event<> onTaken;
  Ref<CustomerCounterInteractionWindow> GetWindow();

 private:
  IGUIManager& _guiManager;
  Ref<CustomerCounterInteractionWindow> _loadedWindow;
};

// The base of the presenters for deals at the counter. Each deal has its own presenter. After the deal, the
// presenter passes the window on to the next customer's presenter, or closes it. The code that creates a
// presenter must also move the camera to the customer, and select the customer's bubble.
class CounterPresenter : public Presenter {
 public:
  // The deal was made, or refused. The listener must remove the customer's bubble.
  Event<> onConfirm, onCancel;

 protected:
  using Bubbles = customers::CustomersTransactionBubbles;
  CounterPresenter(CustomerCounterInteractionWindowReuseContainer& windows, Bubbles& bubbles);

  // Adds a listener that Deinit removes. Otherwise this presenter would still react to the window after
  // passing it on to the next customer's presenter.
  template <class... Args>
  void Hear(Event<Args...>& event, std::type_identity_t<Delegate<Args...>> handler) {
    _subscriptions.push_back(event.Add(std::move(handler)));
  }
  void ShowWindow();
  virtual void OnShow() = 0;
  bool isAttached() const { return !_subscriptions.empty(); }

  // Removes the listeners that Hear has added.
  virtual void Deinit() { _subscriptions.clear(); }
  // Goes on to the next customer, or to the previous one if `left`. Skips customers without the `tag`, unless
  // it is empty. Closes the window if there is no other customer.
  void Rotate(bool left, const std::string& tag = {});
  void RealClose();
  // Called when the window is about to close, but not when it stays open for the next customer.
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
