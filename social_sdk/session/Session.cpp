/*
 * Completes a session that was just read from JSON: first the user, then the application with its
 * login provider, then the payment providers.
 */
#include "social_sdk/session/Session.h"

#include "social_sdk/common/Log.h"
#include "social_sdk/providers/Factory.h"

namespace social_sdk {

void Session::OnDeserialized(const PaymentComponentsPtr& paymentCommonComponents,
                             const ProviderComponentsPtr& providerCommonComponents) {
  user->OnDeserialized();
  application->OnDeserialized(providerCommonComponents);

  // Makes a repeated call rebuild the list instead of extending it.
  paymentProviders.clear();
  for (const Json& service : paymentServices) {
    // Each service has its own try block, so one that can't be created doesn't cost the player the
    // others.
    try {
      auto provider = Factory::CreatePaymentProvider(service, paymentCommonComponents);
      if (provider && std::ranges::count(paymentProviders, provider) == 0)
        paymentProviders.push_back(provider);
    } catch (...) {
      Log::Exception(ErrorPtr::Current(), "Exception while deserializing PaymentProvider data");
    }
  }

  auto putFirst = [this](PaymentProviderType one, PaymentProviderType other) {
    auto store = std::ranges::find_if(paymentProviders, [&](const auto& any) {
      return any->provider() == one || any->provider() == other;
    });
    if (store == paymentProviders.end()) return false;
    // Moves the store to the front and keeps the order of the rest: A, Google, B becomes Google,
    // A, B.
    std::rotate(paymentProviders.begin(), store, store + 1);
    return true;
  };
  using enum PaymentProviderType;
  if (IsMobile(platform) && !putFirst(Google, GoogleIABv2)) putFirst(Apple, AppleIAPv2);
}

}  // namespace social_sdk
