#pragma once

#include <algorithm>

#include "core/commands/IRKCommandServer.h"
#include "game/economy/prices/IPriceService.h"

namespace commands {
class IRKCommandDispatcher;
}

namespace economy {

// Sends purchases, and claims of free things, to the server. Check isUnderWay first, so that nothing is
// bought twice, even from different windows.
//
//   if (_purchases->isUnderWay("furniture")) return;
//   if (IPriceService::Refund refund = _prices.TryPay(price))
//     _purchases->Send("furniture", refund, RKBuyShopItemCommand{…});
class PendingPurchases final : public Tracked {
 public:
  PendingPurchases(IRKCommandServer& server, IRKCommandDispatcher& dispatcher)
      : _server(server), _dispatcher(dispatcher) {}

  bool isUnderWay(std::string_view key) const;
  bool isAnyUnderWay() const { return std::ranges::any_of(_underWay, IsOpen); }
  Event<const std::string&> onEnded;  // raised with the purchase's key when the server has answered

  // `refund` is the result of the payment, or empty if nothing was paid. If the server refuses, the price is
  // given back and a warning is shown, before onRollback is called. With `isExplained`, onRollback must show
  // the reason instead of the warning.
  template <CommandClass T>
  void Send(std::string key, IPriceService::Refund refund, T command, TransactionHandlers<T> handlers = {},
            BackName back = BackName::Game, bool isExplained = false) {
    Purchase purchase = Begin(std::move(key), std::move(refund));
    handlers.onCommit = {this, [this, purchase, then = handlers.onCommit](const T& sent) {
                           End(purchase, true);
                           then(sent);
                         }};
    handlers.onRollback = {this, [this, purchase, isExplained, then = handlers.onRollback](const T& sent) {
                             End(purchase, false, isExplained);
                             then(sent);
                           }};
    _server.SendTransactionToServer(std::move(command), std::move(handlers), back);
  }

 private:
  struct Paid {
    std::string key;
    IPriceService::Refund refund;
  };
  // Stored only in the request's handlers: a lost connection destroys them, which ends the purchase.
  using Purchase = std::shared_ptr<const Paid>;

  static bool IsOpen(const std::weak_ptr<const Paid>& purchase) { return !purchase.expired(); }
  Purchase Begin(std::string key, IPriceService::Refund refund);
  void End(const Purchase& purchase, bool isGranted, bool isExplained = false);

  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;
  std::vector<std::weak_ptr<const Paid>> _underWay;
};

}  // namespace economy
