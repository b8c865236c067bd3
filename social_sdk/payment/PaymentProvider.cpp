/*
 * Runs the start-up that payment providers share and keeps its outcome in _lastInitResult. Init
 * awaits the subclass's DoInit and turns an exception into a failed result, so its callers get a
 * Result either way. WhyNotReady later reads the stored outcome to tell whether a purchase may
 * begin.
 */
#include "social_sdk/payment/PaymentProvider.h"

#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

void PaymentProvider::Populate(const Json& description) {
  Tools::JSONPopulate(description.ToText(), _service);
}

IBrambleTask<Result<>> PaymentProvider::Init(PaymentInitParams initParams) {
  if (_initializing) {
    Log::Warning("{0}.Init(): Already Initializing, waiting...", ClassName(*this));
    // The waiting caller then takes the stored result below; its own initParams are dropped.
    co_await BrambleTasksUtilities::WaitWhile(this, [this] { return _initializing; });
  }
  // A stored failure counts as initialised too, so a later call gets the same failure back and
  // DoInit isn't run again.
  if (initialized()) {
    Log::Trace("{0}.Init(): Already initialized", ClassName(*this));
    co_return *_lastInitResult;
  }
  Log::Trace("{0}.Init()", ClassName(*this));
  _initializing = true;
  _initParams = initParams;
  try {
    _lastInitResult = co_await DoInit(initParams);
  } catch (...) {
    _lastInitResult = Result<>::ExceptionResult(ErrorPtr::Current());
  }
  _initializing = false;
  Log::Trace("{0}.InitComplete() ", ClassName(*this));
  co_return *_lastInitResult;
}

void PaymentProvider::UpdatePaymentComponents(PaymentComponentsPtr components) {
  // std::exchange stores the new components before the hook runs, so the hook can read them
  // through commonComponents() and gets the old ones as its argument.
  DoUpdatePaymentComponents(std::exchange(_commonComponents, std::move(components)));
}

void PaymentProvider::OnItemPurchaseSucceeded(ItemPurchaseSucceededData data) {
  Log::Trace("OnItemPurchaseSucceeded. {0}", data.productId);
  data.providerType = provider();
  ItemPurchaseSucceeded.Raise(data);
}

std::optional<std::string> PaymentProvider::WhyNotReady() const {
  if (!initialized()) return Format("{0} was not initialized", FullClassName(*this));
  if (_lastInitResult->success) return std::nullopt;
  return Format("Init of the {0} failed with reason: {1}", FullClassName(*this),
                _lastInitResult->errorMessage);
}

}  // namespace social_sdk
