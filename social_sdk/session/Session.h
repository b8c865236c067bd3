#pragma once

#include "social_sdk/payment/IPaymentProvider.h"
#include "social_sdk/social/User.h"

namespace social_sdk {

// The backend's answer to a successful login. It contains secrets, so don't store or log it.
struct Session {
  std::string id;
  Distribution distr = Distribution::UNKNOWN;
  Platform platform = Platform::UNKNOWN;
  std::shared_ptr<Project> project;
  std::shared_ptr<ProjectInstance> instance;
  std::shared_ptr<Application> application;
  std::string requestAuth;
  std::shared_ptr<User> user;
  Json payload, providerData;
  std::string pushToken;  // for notifications to the device
  std::shared_ptr<Referrer> referrer;
  std::shared_ptr<PlatformConfig> platformConfig;
  std::vector<Json> paymentServices;
  FIELDS(Required(As("sid", id)), Required(distr), Required(platform), Required(project), Required(instance),
         Required(application), Required(As("request_auth", requestAuth)), Required(user), payload,
         As("provider_data", providerData), As("push_token", pushToken), As("reftype", referrer),
         As("platform_config", platformConfig), As("payment_services", paymentServices))

  std::string authString, authSig;  // the JSON that the session was read from, and its signature
  // On a phone, its store comes first.
  std::vector<std::shared_ptr<IPaymentProviderInner>> paymentProviders;

  // Call this after reading the session from JSON. Creates the providers that it describes.
  void OnDeserialized(const PaymentComponentsPtr& paymentCommonComponents,
                      const ProviderComponentsPtr& providerCommonComponents);
};

}  // namespace social_sdk
