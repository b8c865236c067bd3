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

  // The features file is read once, and its content stays in memory. If a call names another file
  // (`resourceName`), the content of that file replaces the old content.
  static bool isLoaded();
  static void LoadClientFeatures(const std::string& resourceName = defaultName);
  static IBrambleTask<Result<>> LoadClientFeaturesAsync(CancellationToken token,
                                                        std::string resourceName = defaultName);
  // Returns null if the file has no entry for the provider.
  static Json GetClientFeatures(ProviderType providerType, const std::string& resourceName = defaultName);

  // Combines the backend's values (`server`) with those of the features file (`client`). If both have a
  // value, the backend's value is used. Platforms are an exception: the backend can take platforms away from
  // a feature, but can't add any. Each parameter may be null.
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
