#pragma once

#include "libs/base/Cancellation.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/Result.h"
#include "social_sdk/common/KinswayConstants.h"
#include "social_sdk/social/Features.h"

namespace social_sdk {

// Reads what the client's file says each provider can do, and narrows that to what the backend allows.
struct FeaturesExtensions {
  static constexpr const char* defaultName = KinswayConstants::ResourcesNames::FEATURES;

  // The features file is read only once. A call with another `resourceName` reads that file instead.
  static bool isLoaded();
  static void LoadClientFeatures(const std::string& resourceName = defaultName);
  static IBrambleTask<Result<>> LoadClientFeaturesAsync(CancellationToken token,
                                                        std::string resourceName = defaultName);
  // Returns null when the file has no entry for the provider.
  static Json GetClientFeatures(ProviderType providerType, const std::string& resourceName = defaultName);

  // The server's values replace the client's, but a feature is supported only on platforms that both name.
  // `server` and `client` may be null.
  static Features DeserializeFeatures(const Json& server, const Json& client);
  static void IntersectValues(FeaturesSupported& client, const FeaturesSupported& server);

  // Returns the photo sizes of all providers in the file that have them. `data` replaces the file's sizes for
  // `provider`, also in later calls.
  static ByProvider<PhotoDimensions> GetAllPhotoDimensions(const std::string& resourceName = defaultName);
  static ByProvider<PhotoDimensions> GetAllPhotoDimensions(ProviderType provider,
                                                           const std::optional<PhotoDimensions>& data,
                                                           const std::string& resourceName = defaultName);
  static ByProvider<std::vector<std::string>> GetAllInvalidSubstring(
      const std::string& resourceName = defaultName);
  static ByProvider<std::vector<std::string>> GetAllInvalidSubstring(
      ProviderType provider, const std::optional<std::vector<std::string>>& data,
      const std::string& resourceName = defaultName);
};

}  // namespace social_sdk
