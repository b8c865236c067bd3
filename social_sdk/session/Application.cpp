/*
 * Creates an application's login provider from its JSON description, and reads the prefix of the
 * product ids from the platform settings.
 */
#include "social_sdk/session/Application.h"

#include "social_sdk/providers/Factory.h"
#include "social_sdk/providers/ProviderControllers.h"

namespace social_sdk {

void Application::OnDeserialized(std::shared_ptr<ProviderCommonComponents> components) {
  provider = Factory::CreateProvider(providerDescription, std::move(components));
  // The viral part refers back to this object, so call this on the Application that stays in use,
  // not on one that is copied afterwards.
  if (provider->viral()) provider->viral()->application = this;
}

std::optional<std::string> SkuExtensions::GetSkuNamespace(const PlatformConfig* platformConfig,
                                                          bool shouldReturnEmptyString) {
  if (!platformConfig || platformConfig->public_["sku_namespace"].isNull()) return std::nullopt;
  std::string text = Tools::PlainText(platformConfig->public_["sku_namespace"]);
  return text.empty() && !shouldReturnEmptyString ? std::nullopt : std::optional(text);
}

}  // namespace social_sdk
