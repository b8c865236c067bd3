/*
 * Plays out a chosen ending for a purchase: it completes the request holder, raises the events, or
 * does both. ChooseMockVariant obtains the choice from the dialog, and ApplyMockVariant then
 * carries it out. The success variants send a marked request to the backend, whose answer decides
 * the outcome; failure and cancellation are settled locally. A deferred purchase completes its
 * holder at once, so what follows the wait is reported through events alone.
 */
#include "social_sdk/payment/MockPaymentExtender.h"

#include "social_sdk/api/HttpExtentions.h"
#include "social_sdk/api/PaymentUpdateUtils.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/payment/KinswayTimer.h"

namespace social_sdk {

namespace {

constexpr int32_t deferredPurchaseDelay = 15;

// Takes a bare object or an array, of which only the first element counts: [{"result": 1}] gives
// nullopt, [{"result": 0}] an error text. A value that can't be read becomes an error text for an
// array, but is thrown on to the awaiting caller otherwise.
std::optional<std::string> GetResultError(const Json& answer) {
  if (answer.isArray() && answer.items().empty()) return "Result array is empty!";
  int32_t result = 0;
  try {
    result = Tools::JSONDeserialize<int32_t>((answer.isArray() ? answer[0] : answer)["result"]);
  } catch (const JsonError& error) {
    if (!answer.isArray()) throw;
    return Format("Exception while casting response's raw data: {0}'", error.Describe());
  }
  if (result == 1) return std::nullopt;
  return Format("Result of the payment.update should be 1 for the mock payment. But instead it is {0}'",
                result);
}

}  // namespace

MockPaymentExtender::MockPaymentExtender(const PaymentCommonComponents& components,
                                         std::shared_ptr<IMockPaymentDialog> dialog,
                                         std::shared_ptr<IKinswayTimer> timer)
    : _dialog(dialog ? dialog : std::make_shared<DefaultMockPaymentDialog>()),
      _kinswayTimerDelay(timer ? timer : std::make_shared<KinswayTimer>()) {
  DoUpdatePaymentComponents(components);
}

// The dialog and the timer are kept, so an answer saved in the dialog survives the change.
void MockPaymentExtender::DoUpdatePaymentComponents(const PaymentCommonComponents& components) {
  _httpManager = components.httpManager;
  _session = components.apiSession;
}

bool MockPaymentExtender::IsMockAvailable() const { return _session && _session->isDev; }

IBrambleTask<MockPaymentDialogResult> MockPaymentExtender::ChooseMockVariant() {
  if (!IsMockAvailable()) throw NotSupportedError("Mock is not supported for a non-dev project");
  IBrambleTask<MockPaymentDialogResult> choice;
  // The dialog may answer before ShowDialog returns, so the callback is tied to the task before
  // anything awaits it.
  _dialog->ShowDialog(BrambleTasksUtilities::CallbackTask(choice));
  co_return co_await choice;
}

IBrambleTask<> MockPaymentExtender::ApplyMockVariant(MockPaymentDialogResult variant,
                                                     PaymentRequestHolderPtr holder, int32_t payServiceId) {
  using enum PaymentResponseStatus;
  Log::Assert(_session != nullptr, "Session should be set for MockPaymentExtender");
  Log::Assert(bool(_httpManager), "HttpManager should be set for MockPaymentExtender");
  switch (variant) {
    // The holder is left incomplete, so the caller still has to carry out the purchase.
    case MockPaymentDialogResult::UseRealPayment:
      break;
    case MockPaymentDialogResult::FailResponse:
      holder->Complete(FAILED, ApiError::FromMessage("Mocking payment with failure."));
      break;
    case MockPaymentDialogResult::Cancel:
      holder->Complete(CANCELLED, ApiError::FromMessage("Operation was cancelled by user!"));
      break;
    case MockPaymentDialogResult::FailDeferredPurchase:
      co_await EmulateDeferredPurchase(holder, "Mock payment deferred purchase error");
      break;
    // The backend is asked only after the wait, when the product is no longer pending. An empty
    // optional means that it accepted.
    case MockPaymentDialogResult::SuccessDeferredPurchase:
      co_await EmulateDeferredPurchase(holder, "");
      if (!co_await EmulateUpdateRequestAsync(payServiceId, holder))
        ItemPurchaseSucceeded.Raise(holder->productId);
      break;
    // SuccessResponse ends up here. Unlike the deferred case, the holder is completed only once
    // the backend has answered.
    default:
      std::optional<std::string> error = co_await EmulateUpdateRequestAsync(payServiceId, holder);
      if (error)
        holder->Complete(FAILED, ApiError::FromMessage(*error));
      else
        holder->Complete(SUCCESS);
  }
}

IBrambleTask<> MockPaymentExtender::EmulateDeferredPurchase(PaymentRequestHolderPtr holder,
                                                            std::string error) {
  Log::Trace("MockPaymentExtender Waiting for deferred purchase...");
  holder->Complete(PaymentResponseStatus::DEFERRED);
  ItemBecomePending.Raise(holder->productId, true, "");
  // Wait takes a point in time, not a duration, hence the sum with the current time.
  co_await _kinswayTimerDelay->Wait(TheClock().utcNow() + deferredPurchaseDelay);
  ItemBecomePending.Raise(holder->productId, false, error);
}

IBrambleTask<std::optional<std::string>> MockPaymentExtender::EmulateUpdateRequestAsync(
    int32_t payServiceId, PaymentRequestHolderPtr holder) {
  // A session id "abc" gives "test_abc"; without a session or an id the marker is plain "test".
  std::string marker = _session && !_session->sessionId.empty() ? "test_" + _session->sessionId : "test";
  ApiRequest request(_session, PaymentUpdateUtils::GetUriPath(payServiceId),
                     Json::Object{{"fake", std::to_string(holder->transactionId())}, {"sid", marker}});
  auto answer = HttpExtentions::ParseHttpMessage<Json>(
      co_await _httpManager->RegisterRequest(HttpExtentions::ToHttpRequest(request)));
  // A request error takes precedence over the body. It counts as a refusal even if its message is
  // empty, because the optional then still holds a value.
  co_return answer.error ? answer.error->message : GetResultError(answer.data.value_or(Json()));
}

}  // namespace social_sdk
