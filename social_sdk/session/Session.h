#pragma once

#include "social_sdk/payment/IPaymentProvider.h"
#include "social_sdk/social/User.h"

namespace social_sdk {

// One login that the backend has accepted. It is never stored, and never logged.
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
  std::string pushToken;  // the token that the backend knows
  std::shared_ptr<Referrer> referrer;
  std::shared_ptr<PlatformConfig> platformConfig;
  std::vector<Json> paymentServices;
  FIELDS(Required(As("sid", id)), Required(distr), Required(platform), Required(project), Required(instance),
         Required(application), Required(As("request_auth", requestAuth)), Required(user), payload,
         As("provider_data", providerData), As("push_token", pushToken), As("reftype", referrer),
         As("platform_config", platformConfig), As("payment_services", paymentServices))

  std::string authString, authSig;  // the JSON that the session was read from, and its signature
  std::vector<std::shared_ptr<IPaymentProviderInner>> paymentProviders;  // on a phone, its store comes first

  // Finds the providers that the filled session describes.
  void OnDeserialized(const PaymentComponentsPtr& paymentCommonComponents,
                      const ProviderComponentsPtr& providerCommonComponents);
};

}  // namespace social_sdk
