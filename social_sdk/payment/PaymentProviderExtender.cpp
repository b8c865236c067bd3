/*
 * Creates a payment on the backend and then hands it to ProceedBuy, or to the mock extender if a
 * mock variant was chosen. Buy answers at once with FAILED if the provider isn't ready; otherwise
 * it wraps the request in a shared holder, which RunPurchase fills with the backend's response.
 * The outcome travels through the holder's Complete, which calls the request's own listener first
 * and, off mobile, TellOfSuccess after it.
 */
#include "social_sdk/payment/PaymentProviderExtender.h"

#include "libs/base/Console.h"
#include "social_sdk/api/HttpExtentions.h"
#include "social_sdk/common/KinswayConstants.h"
#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {
struct CreateRequestData {
  float amount = 0;
  std::string currency;
  Json payload;
  int32_t payServiceId = 0;
  Json data;
  FIELDS(amount, currency, payload, As("pay_service_id", payServiceId), data)
};
}  // namespace

// The base class gets a copy of the pointer, because the mock extender still dereferences
// components after that.
PaymentProviderExtender::PaymentProviderExtender(PaymentComponentsPtr components,
                                                 std::shared_ptr<IMockPaymentDialog> mockPaymentDialog,
                                                 std::shared_ptr<IKinswayTimer> timerDeffered)
    : PaymentProvider(components),
      _mockPaymentExtender(*components, std::move(mockPaymentDialog), std::move(timerDeffered)) {}

void PaymentProviderExtender::DoUpdatePaymentComponents(const PaymentComponentsPtr&) {
  _mockPaymentExtender.DoUpdatePaymentComponents(*commonComponents());
}

void PaymentProviderExtender::Buy(PaymentRequest request, CancellationToken token) {
  TheConsole().Write(ConsoleKind::plain, "PaymentProvider Buy");
  if (std::optional<std::string> reason = WhyNotReady()) {
    PaymentResponse refusal{{ApiError::FromMessage(*reason)}};
    refusal.status = PaymentResponseStatus::FAILED;
    return request.onComplete(refusal);
  }
  auto holder = std::make_shared<PaymentRequestHolder>(request);
  holder->paymentCommonComponents = commonComponents();
  // On a phone, MobilePaymentProvider raises ItemPurchaseSucceeded itself, with the store's price.
  if (!KinswayEngineUtils::GetPlatformIsMobile())
    holder->onComplete.push_back({this, [this, own = holder.get()](const PaymentResponse& response) {
                                    // own is a plain pointer because the holder owns this
                                    // listener; a shared pointer would make the holder keep itself
                                    // alive.
                                    TellOfSuccess(*own, response);
                                  }});
  // Errors raised in RunPurchase end here, including those that ProceedBuy throws before it
  // returns, so the buyer still gets an outcome.
  RunPurchase(holder, token).Fail([holder](const ErrorPtr& error) {
    holder->Complete(PaymentResponseStatus::FAILED, ApiError::FromException(error));
  });
}

IBrambleTask<> PaymentProviderExtender::RunPurchase(PaymentRequestHolderPtr holder, CancellationToken token) {
  Json data = CreateRequestData(*holder);
  if (data.isNull()) data = Json::Object();
  if (!holder->productId.empty()) data.membersToChange().TryAdd("product_id", holder->productId);
  // The qualified name is needed because the member function CreateRequestData hides the struct
  // here. Buying "com.game.pack.5" for 4.99 USD through service 7, with no data from the subclass,
  // sends the payload with amount 4.99, currency USD, pay_service_id 7 and a data object whose
  // product_id is "com.game.pack.5".
  Json body = Tools::JsonFromObject(
      social_sdk::CreateRequestData{holder->amount, holder->currency, holder->payload, id(), data});

  constexpr auto real = MockPaymentDialogResult::UseRealPayment;
  MockPaymentDialogResult variant = real;
  if (_mockPaymentExtender.IsMockAvailable()) variant = co_await _mockPaymentExtender.ChooseMockVariant();
  if (variant != real) body.Member("fake") = 1;

  ApiRequest request(commonComponents()->apiSession, KinswayConstants::ApiRequests::PAYMENT_CREATE, body);
  PaymentResponse created = co_await HttpExtentions::RegisterRequest<PaymentResponse>(
      commonComponents()->httpManager, request, token);
  if (created.error)
    co_return holder->Complete(PaymentResponseStatus::FAILED,
                               ApiError{created.error->code, created.error->message});
  // Must be set before ProceedBuy, which may need transactionId(). Without a transaction the
  // purchase goes on, but transactionId() raises an error.
  holder->response = created;
  if (!created.transaction) Log::Warning("Response does not have a transaction set");
  Log::Trace("{0}: created payment id {1}. Payment control given to native", ClassName(*this),
             created.transaction ? std::to_string(created.transaction->id) : "");
  // ProceedBuy isn't awaited: this task ends when it returns, and a later outcome from the store
  // comes only through holder->Complete.
  if (variant == real)
    ProceedBuy(holder, token);
  else
    co_await _mockPaymentExtender.ApplyMockVariant(variant, holder, id());
}

void PaymentProviderExtender::TellOfSuccess(const PaymentRequestHolder& holder,
                                            const PaymentResponse& response) {
  if (response.status != PaymentResponseStatus::SUCCESS) return;
  // With a transaction of 4.49 EUR, the event says 4.49 EUR even if the request was for 4.99 USD.
  // Without a transaction, it takes the request's amount and the service's default currency.
  const std::optional<PaymentTransaction>& paid = response.transaction;
  OnItemPurchaseSucceeded({.productId = holder.productId,
                           .currencyId = paid && !paid->transactionCurrency.empty()
                                             ? paid->transactionCurrency
                                             : service().defaultCurrency,
                           .localPrice = paid ? paid->transactionAmount : holder.amount});
}

}  // namespace social_sdk
