#pragma once

#include "social_sdk/payment/IPaymentProvider.h"

namespace social_sdk {

// The base class of all ways to pay. Keeps the backend's settings, initialises only once, and remembers
// whether the player is logged in.
class PaymentProvider : public IPaymentProviderInner {
 public:
  const PayService& service() const final { return _service; }
  void SetProvider(PaymentProviderType type) { _service.provider = type; }
  bool initializing() const final { return _initializing; }
  bool initialized() const final { return _lastInitResult.has_value(); }
  bool authorizedSuccess() const final { return _authorizedSuccess; }
  const std::optional<Result<>>& lastInitResult() const final { return _lastInitResult; }
  const PaymentComponentsPtr& commonComponents() const { return _commonComponents; }
  const PaymentInitParams& initParams() const { return _initParams; }

  void Populate(const Json& description) final;
  IBrambleTask<Result<>> Init(PaymentInitParams initParams) final;
  void KinswayAuthorizedWithSuccess() final { DoKinswayAuthorizedWithSuccess(); }
  void KinswayAuthorizedWithError(const ApiError& error) final { DoKinswayAuthorizedWithError(error); }
  void UpdatePaymentComponents(PaymentComponentsPtr components) final;

 protected:
  explicit PaymentProvider(PaymentComponentsPtr components) : _commonComponents(std::move(components)) {}

  // If the task rejects, the initialisation has failed.
  virtual IBrambleTask<Result<>> DoInit(PaymentInitParams initParams) = 0;
  virtual void DoKinswayAuthorizedWithSuccess() { _authorizedSuccess = true; }
  virtual void DoKinswayAuthorizedWithError(const ApiError& error) { _authorizedSuccess = false; }
  virtual void DoUpdatePaymentComponents(const PaymentComponentsPtr& previous) {}

  void SetSkuList(std::vector<std::string> skus) { _service.skuList = std::move(skus); }
  void OnItemPurchaseSucceeded(ItemPurchaseSucceededData data);
  // Returns why nothing can be bought yet, or nullopt after a successful initialisation.
  std::optional<std::string> WhyNotReady() const;

 private:
  PayService _service;
  PaymentComponentsPtr _commonComponents;
  PaymentInitParams _initParams;
  std::optional<Result<>> _lastInitResult;
  bool _initializing = false, _authorizedSuccess = false;
};

}  // namespace social_sdk
