/*
 * Connects the billing plug-in's events to the purchase flow of MobilePaymentProvider. The Request
 * methods call the plug-in, and its answers come back through the On handlers; those for products,
 * purchases and consuming pass the result to the NativeResponse methods. DoInit must run first,
 * since it attaches the handlers, and product queries and purchases are refused until the plug-in
 * has said that billing is supported. Consuming goes through _consumeQueue, where the answer for
 * one product starts the next.
 */
#include "social_sdk/payment/plugin/AndroidPaymentProvider.h"

#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {
using Plugin = IGooglePaymentController;
using enum PaymentResponseStatus;
}  // namespace

AndroidPaymentProvider::AndroidPaymentProvider(PaymentComponentsPtr components,
                                               Ref<IGooglePaymentController> controller,
                                               IEngineEventsHandler* handler)
    : MobilePaymentProvider(std::move(components), nullptr, {}, handler), _controller(std::move(controller)) {
  Log::Trace("AndroidPaymentProvider.construct();");
}

std::string AndroidPaymentProvider::name() const { return Format("{0}({1})", ClassName(*this), provider()); }

// ---- initialisation

IBrambleTask<Result<>> AndroidPaymentProvider::DoInit(PaymentInitParams initParams) {
  _controller->billingSupportedEvent.Add(this, &AndroidPaymentProvider::OnBillingSupported);
  _controller->billingNotSupportedEvent.Add(this, &AndroidPaymentProvider::OnBillingNotSupported);
  _controller->queryInventorySucceededEvent.Add(this, &AndroidPaymentProvider::OnInventory);
  _controller->queryInventoryFailedEvent.Add(this, &AndroidPaymentProvider::OnInventoryFailed);
  _controller->purchaseSucceededEvent.Add(this, &AndroidPaymentProvider::OnPurchased);
  _controller->purchaseFailedEvent.Add(this, &AndroidPaymentProvider::OnPurchaseFailed);
  _controller->consumePurchaseSucceededEvent.Add(this, &AndroidPaymentProvider::OnConsumed);
  _controller->consumePurchaseFailedEvent.Add(this, &AndroidPaymentProvider::OnConsumeFailed);
  // Comes after the handlers are attached, so that an answer raised during init isn't lost.
  _controller->init({});
  return MobilePaymentProvider::DoInit(initParams);
}

void AndroidPaymentProvider::OnBillingSupported() {
  Log::Trace("{0}.billingSupportedEvent{1}", name(),
             _supported ? ". skipping. already was initted" : "; All is good.");
  // value_or keeps an earlier answer: if _supported is already false, it stays false and billing
  // isn't turned on later.
  _supported = _supported.value_or(true);
}

void AndroidPaymentProvider::OnBillingNotSupported(const std::string& error) {
  Log::Trace("!!!!!!!!!!{0}.billingNotSupportedEvent:{1}{2}", name(), error,
             _supported
                 ? "; skipping. already was initted"
                 : ". Before investigating the problem be sure your account is logged in Google Play Store "
                   "on the device");
  _supported = _supported.value_or(false);
}

// ---- products

void AndroidPaymentProvider::RequestGetProductData(const std::vector<std::string>& skus) {
  // An empty optional also differs from true, so a query made before the plug-in has answered is
  // refused. The refusal takes the same path as a failed query, so the base class still gets a
  // response.
  if (_supported != true)
    return OnInventoryFailed(name() + ".RequestGetProductData(): billing not supported");
  _controller->queryInventory(skus);
}

void AndroidPaymentProvider::RequestUpdatePendingPurchases(bool) {
  Log::Trace(name() + ".UpdatePendingPurchases. make a RequestSKU call to get pending payments.");
  // Unfinished purchases arrive together with the inventory, and OnInventory hands them on. The
  // flag makes no difference here.
  RequestSKUInternal({}, {}, false);
}

void AndroidPaymentProvider::OnInventory(const std::vector<GooglePurchase>& purchases,
                                         const std::vector<SKUInfoPtr>& skus) {
  std::vector<std::string> orders, prices;
  for (const GooglePurchase& purchase : purchases)
    orders.push_back(purchase.productId + ":" + purchase.orderId);
  for (const SKUInfoPtr& sku : skus) prices.push_back(sku->ToString());
  Log::Trace("{0}.queryInventorySucceededEvent. total purchases:\n{1}\nTotal skus:\n{2}", name(),
             Join(orders, ", "), Join(prices, ", "));
  NativeResponseProductData(skus, true);
  if (!purchases.empty()) Log::Trace(name() + ".queryInventorySucceededEvent. Proceed with purchase queue");
  // Purchases found in the inventory take the same path as one just made, after the products have
  // been reported.
  for (const GooglePurchase& purchase : purchases) OnPurchased(purchase);
}

void AndroidPaymentProvider::OnInventoryFailed(const std::string& error) {
  Log::Trace(name() + ".queryInventoryFailedEvent:" + error);
  NativeResponseProductData({}, false, error);
}

// ---- purchases

void AndroidPaymentProvider::RequestBuy(const PaymentRequestHolder& holder) {
  if (_supported != true)
    return OnPurchaseFailed(name() + ".RequestBuy(): billing not supported", Plugin::NotSupported);
  // transactionId() raises an error if the backend made no transaction, and then the plug-in isn't
  // called. For payment 42, the developer payload is a JSON object with request_id 42.
  _controller->purchaseProduct(holder.productId,
                               Json(Json::Object{{"request_id", holder.transactionId()}}).ToText());
}

void AndroidPaymentProvider::OnPurchased(const GooglePurchase& purchase) {
  using enum GooglePurchaseStateWrapper;
  Log::Trace("AndroidPaymentProvider.purchaseSucceededEvent (check all states):" + purchase.productId);
  // The purchase itself goes along, because RequestFillPaymentUpdateBody needs it later. A state
  // other than Purchased or Canceled is reported as FAILED.
  NativeResponsePurchase(purchase.productId, purchase,
                         purchase.purchaseState == Purchased  ? SUCCESS
                         : purchase.purchaseState == Canceled ? CANCELLED
                                                              : FAILED);
}

void AndroidPaymentProvider::OnPurchaseFailed(const std::string& error, int32_t response) {
  Log::Trace("AndroidPaymentProvider.purchaseFailedEvent {0}, response: {1}", error, response);
  // BadResponse is treated as the player's cancellation, just like UserCancelled. The event
  // doesn't name a product, so the product id passed on is empty.
  bool isCancelled = response == Plugin::BadResponse || response == Plugin::UserCancelled;
  NativeResponsePurchase({}, {}, isCancelled ? CANCELLED : FAILED, error);
}

Json AndroidPaymentProvider::RequestFillPaymentUpdateBody(const std::any& purchase) {
  // std::any_cast raises an error unless the value holds a GooglePurchase, the type that
  // OnPurchased passes on.
  return Json::Object{{"purchase", Tools::JsonFromObject(std::any_cast<const GooglePurchase&>(purchase))}};
}

// ---- consuming, one product at a time

void AndroidPaymentProvider::RequestConsume(const std::string& productId, const std::string&) {
  if (productId.empty()) return Log::Error("Can't consume product due to productId is null");
  // A product waits in the queue at most once. With A in the queue, a request for B gives [A, B]
  // and no call to the plug-in; B's turn comes when A has been answered.
  if (std::ranges::count(_consumeQueue, productId) == 0) _consumeQueue.push_back(productId);
  // Asks the plug-in even if this product was in the queue already: the first request may never be answered.
  if (_consumeQueue.size() == 1) ConsumeNextInQueue();
}

void AndroidPaymentProvider::ConsumeNextInQueue() {
  Log::Trace("{0}.ConsumeNextInQueue. queue count={1}", name(), _consumeQueue.size());
  if (_consumeQueue.empty()) return;
  Log::Trace(name() + ".ConsumeNextInQueue Calling native consume...");
  // Passes a copy, because an answer raised during the call would remove the front element while
  // the plug-in may still be reading its argument.
  _controller->consumeProduct(std::string(_consumeQueue.front()));
}

void AndroidPaymentProvider::OnConsumed(const GooglePurchase& purchase) {
  // Removes by id and not from the front, so an answer about another product leaves the current
  // one in the queue.
  std::erase(_consumeQueue, purchase.productId);
  FinishConsume(true, purchase.productId);
}

void AndroidPaymentProvider::OnConsumeFailed(const std::string& error) {
  // The event has only an error text, so the product at the front is taken as the one that failed.
  // If it stayed, FinishConsume would request it again after each failure.
  if (!_consumeQueue.empty()) _consumeQueue.pop_front();
  FinishConsume(false, error);
}

void AndroidPaymentProvider::FinishConsume(bool success, const std::string& message) {
  // The product has already left the queue, so the last argument tells whether others still wait.
  // message is the product id on success and the error text on failure.
  NativeResponseConsumeFinished(success, message, !_consumeQueue.empty());
  ConsumeNextInQueue();
}

}  // namespace social_sdk
