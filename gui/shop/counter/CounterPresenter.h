#pragma once

#include "gui/core/Presenter.h"
#include "gui/shop/counter/CustomerCounterInteractionWindow.h"

namespace customers {
class CustomersTransactionBubbles;
}

namespace shop_gui {

// Holds the one window of the counter, from the first deal until a presenter closes it.
class CustomerCounterInteractionWindowReuseContainer final {
 public:
  explicit CustomerCounterInteractionWindowReuseContainer(IGUIManager& guiManager)
      : _guiManager(guiManager) {}

  Event<> onTaken;  // the presenter that had the window must drop it
  Ref<CustomerCounterInteractionWindow> GetWindow();

 private:
  IGUIManager& _guiManager;
  Ref<CustomerCounterInteractionWindow> _loadedWindow;
};

// What all deals at the counter share. Each has its own presenter, which takes the window over from the one
// before, and hands it on to the next customer's or closes it. The code that makes a presenter must also fly
// the camera to the customer, and make his bubble the current one.
class CounterPresenter : public Presenter {
 public:
  Event<> onConfirm, onCancel;  // the deal is made, or refused; the listener removes the bubble

 protected:
  using Bubbles = customers::CustomersTransactionBubbles;
  CounterPresenter(CustomerCounterInteractionWindowReuseContainer& windows, Bubbles& bubbles);

  // Listens to an event until Deinit. That is needed because a presenter lives to the end of the frame, when
  // the next one has the window already.
  template <class... Args>
  void Hear(Event<Args...>& event, std::type_identity_t<Delegate<Args...>> handler) {
    _subscriptions.push_back(event.Add(std::move(handler)));
  }
  void ShowWindow();
  virtual void OnShow() = 0;
  bool isAttached() const { return !_subscriptions.empty(); }

  // Removes the listeners that Hear has added.
  virtual void Deinit() { _subscriptions.clear(); }
  // Goes to the next customer among the bubbles of this tag, or among all. Without another customer the
  // window closes.
  void Rotate(bool left, const std::string& tag = {});
  void RealClose();
  // Called when the window closes for good, before the camera flies back.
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
