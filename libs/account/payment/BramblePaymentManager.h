#pragma once

#include "libs/account/payment/BramblePaymentProvider.h"

namespace account {

class BramblePaymentManager final : public IBramblePaymentManager {
 public:
  // Init is called after each login, Uninit when that login ends.
  void Init(std::shared_ptr<BrambleServerData> serverData, Ref<social_sdk::IKinswaySDK> kinsway,
            Ref<http::IBrambleHttpConnection> http);
  void Uninit();

  IBrambleTask<LoadInfoResult> LoadInfo(HttpArgs extraHttpArgs = {}, CancellationToken token = {}) override;
  IBrambleTask<BuyResult> Buy(BramblePaymentItemPtr item, Json extraData = {},
                              CancellationToken token = {}) override;
  bool CheckItemStoreIsAvailable(const BramblePaymentItem* item) override;

 private:
  std::shared_ptr<BramblePaymentProvider> Provider() const;

  std::shared_ptr<BramblePaymentProvider> _paymentProvider;  // shared with purchases that are under way
  Subscription _availability, _purchases;
};

}  // namespace account
