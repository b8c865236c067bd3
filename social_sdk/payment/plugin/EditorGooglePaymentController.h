#pragma once

#include "social_sdk/payment/IPaymentProvider.h"
#include "social_sdk/payment/plugin/IGooglePaymentController.h"

namespace social_sdk {

// Replaces the billing plug-in on a developer's computer. Invents prices, and all purchases fail.
class EditorGooglePaymentController final : public IGooglePaymentController {
 public:
  // The products' prices are in the default currency of `provider`.
  explicit EditorGooglePaymentController(Ref<IPaymentProvider> provider = {})
      : _provider(std::move(provider)) {}

  void enableLogging(bool) override { Trace("enableLogging"); }
  void init(const std::string& key) override;
  void unbindService() override { Trace("unbindService"); }
  bool areSubscriptionsSupported() override {
    Trace("areSubscriptionsSupported");
    return true;
  }
  void queryInventory(const std::vector<std::string>& skus) override;
  void purchaseProduct(const std::string&, const std::string&) override { Refuse("purchaseProduct"); }
  void consumeProduct(const std::string&) override { Refuse("consumeProduct"); }
  void consumeProducts(const std::vector<std::string>&) override { Refuse("consumeProducts"); }

 private:
  void Trace(std::string_view operation) const;
  void Refuse(std::string_view operation);

  Ref<IPaymentProvider> _provider;
};

}  // namespace social_sdk
