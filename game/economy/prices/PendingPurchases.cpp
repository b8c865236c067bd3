/*
 * Keeps track of purchases between the payment and the server's answer. Begin lists a purchase and
 * returns its only strong reference, which must be kept: once it is gone, the purchase no longer
 * counts as under way.
 */
#include "game/economy/prices/PendingPurchases.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/localisation/Localized.h"
#include "gui/core/GUITriggers.h"

namespace economy {

bool PendingPurchases::isUnderWay(std::string_view key) const {
  return std::ranges::any_of(_underWay, [&](const auto& purchase) {
    const Purchase open = purchase.lock();
    return open && open->key == key;
  });
}

PendingPurchases::Purchase PendingPurchases::Begin(std::string key, IPriceService::Refund refund) {
  // Entries whose request was dropped without an answer are cleared out here.
  std::erase_if(_underWay, std::not_fn(IsOpen));
  auto purchase = std::make_shared<const Paid>(std::move(key), std::move(refund));
  _underWay.push_back(purchase);
  return purchase;
}

void PendingPurchases::End(const Purchase& purchase, bool isGranted, bool isExplained) {
  // Comes before the refund and onEnded, so that listeners who ask isUnderWay don't find this
  // purchase any more.
  std::erase_if(_underWay, [&](const auto& other) { return other.lock() == purchase; });
  if (!isGranted) purchase->refund();
  // If nothing was paid, there is no refund, and the warning doesn't speak of a purchase.
  if (!isGranted && !isExplained)
    _dispatcher.DispatchCommand(gui::ShowWarningTrigger{
        .code = localisation::Localized(purchase->refund ? "error/purchase_error/description"
                                                         : "error/message/default")});
  onEnded.Raise(purchase->key);
}

}  // namespace economy
