#pragma once

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/payment/MockPaymentDialog.h"
#include "social_sdk/payment/PaymentRequestHolder.h"

namespace social_sdk {

class IKinswayTimer;

// Simulates the store for developers. The backend sees such a purchase from beginning to end, marked as a
// fake.
class MockPaymentExtender final : public Tracked {
 public:
  // Without a dialog it asks on the screen; without a timer it uses the device's clock.
  MockPaymentExtender(const PaymentCommonComponents& components, std::shared_ptr<IMockPaymentDialog> dialog,
                      std::shared_ptr<IKinswayTimer> timer);

  Event<const std::string& /* product */, bool /* pending */, const std::string& /* error */>
      ItemBecomePending;
  // Raised only at the end of a deferred purchase.
  Event<const std::string& /* product */> ItemPurchaseSucceeded;

  void DoUpdatePaymentComponents(const PaymentCommonComponents& components);
  // Whether the SDK talks to the development backend.
  bool IsMockAvailable() const;
  IBrambleTask<MockPaymentDialogResult> ChooseMockVariant();
  IBrambleTask<> ApplyMockVariant(MockPaymentDialogResult variant, PaymentRequestHolderPtr holder,
                                  int32_t payServiceId);

 private:
  IBrambleTask<> EmulateDeferredPurchase(PaymentRequestHolderPtr holder, std::string error);
  // Returns the backend's error; empty if it accepts the purchase.
  IBrambleTask<std::optional<std::string>> EmulateUpdateRequestAsync(int32_t payServiceId,
                                                                     PaymentRequestHolderPtr holder);

  std::shared_ptr<IMockPaymentDialog> _dialog;
  std::shared_ptr<IKinswayTimer> _kinswayTimerDelay;
  Ref<IHttpManager> _httpManager;
  ApiRequestSessionPtr _session;
};

}  // namespace social_sdk
