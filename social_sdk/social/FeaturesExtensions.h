#pragma once

#include "libs/base/Cancellation.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/Result.h"
#include "social_sdk/common/KinswayConstants.h"
#include "social_sdk/social/Features.h"

namespace social_sdk {

// Finds out what each login provider can do, from the game's features file and the backend's answers.
struct FeaturesExtensions {
  static constexpr const char* defaultName = KinswayConstants::ResourcesNames::FEATURES;

  // The features file is read only once. A call with another `resourceName` replaces it by that file.
  static bool isLoaded();
  static void LoadClientFeatures(const std::string& resourceName = defaultName);
  static IBrambleTask<Result<>> LoadClientFeaturesAsync(CancellationToken token,
                                                        std::string resourceName = defaultName);
  // Returns null if the file has no entry for the provider.
  static Json GetClientFeatures(ProviderType providerType, const std::string& resourceName = defaultName);

  // Combines the backend's values (`server`) with those of the features file (`client`). The backend's values
  // win, but it can't add platforms to a feature, only take them away. Both may be null.
  static Features DeserializeFeatures(const Json& server, const Json& client);
  static void IntersectValues(FeaturesSupported& client, const FeaturesSupported& server);

  // Returns the photo sizes that the features file gives for each provider. If `data` is given, the result
  // has `data` as the sizes of `provider`.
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
