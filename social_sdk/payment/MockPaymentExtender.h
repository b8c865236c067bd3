#pragma once

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/payment/MockPaymentDialog.h"
#include "social_sdk/payment/PaymentRequestHolder.h"

namespace social_sdk {

class IKinswayTimer;

// Simulates purchases for developers, without the store. The backend gets the usual requests, marked as fake.
class MockPaymentExtender final : public Tracked {
 public:
  // If `dialog` is null, a DefaultMockPaymentDialog is used. If `timer` is null, a KinswayTimer is used.
  MockPaymentExtender(const PaymentCommonComponents& components, std::shared_ptr<IMockPaymentDialog> dialog,
                      std::shared_ptr<IKinswayTimer> timer);

  Event<const std::string& /* product */, bool /* pending */, const std::string& /* error */>
      ItemBecomePending;
  // Raised only when the backend accepts a simulated purchase that was DEFERRED before.
  Event<const std::string& /* product */> ItemPurchaseSucceeded;

  void DoUpdatePaymentComponents(const PaymentCommonComponents& components);
  // Purchases can be simulated only with the development backend.
  bool IsMockAvailable() const;
  IBrambleTask<MockPaymentDialogResult> ChooseMockVariant();
  IBrambleTask<> ApplyMockVariant(MockPaymentDialogResult variant, PaymentRequestHolderPtr holder,
                                  int32_t payServiceId);

 private:
  IBrambleTask<> EmulateDeferredPurchase(PaymentRequestHolderPtr holder, std::string error);
  // Returns an error text, or nullopt if the backend accepts the purchase.
  IBrambleTask<std::optional<std::string>> EmulateUpdateRequestAsync(int32_t payServiceId,
                                                                     PaymentRequestHolderPtr holder);

  std::shared_ptr<IMockPaymentDialog> _dialog;
  std::shared_ptr<IKinswayTimer> _kinswayTimerDelay;
  Ref<IHttpManager> _httpManager;
  ApiRequestSessionPtr _session;
};

}  // namespace social_sdk
