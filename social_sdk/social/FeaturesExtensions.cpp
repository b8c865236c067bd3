/*
 * Loads the features file from the game's resources and combines it with the features that the
 * backend sends. Choose and Keep manage SavedFeatures, which holds the JSON entries of one file at
 * a time. Collect builds on it and gathers one member over all providers, with its own cache for
 * each value type. DeserializeFeatures lets the server change values, but not add platforms that
 * the client's features lack.
 */
#include "social_sdk/social/FeaturesExtensions.h"

#include "libs/base/ResettableSingleton.h"
#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {

using FeaturesFile = OrderedMap<std::string, Json>;

// Without a value, `entries` means that the file isn't loaded. An empty map means that it was read
// but has no entry for a known provider.
struct SavedFeatures {
  std::string fileName;
  std::optional<ByProvider<Json>> entries;
};

// Returns whether this file is loaded already. Forgets any other file.
bool Choose(const std::string& fileName) {
  SavedFeatures& saved = ResettableSingleton<SavedFeatures>();
  // Also resets `entries`, so data of the old file is never taken for data of the new one.
  if (saved.fileName != fileName) saved = {fileName};
  return saved.entries.has_value();
}

Result<> Keep(const std::string& fileName, const std::optional<FeaturesFile>& file) {
  if (!file) return Result<>::ErrorResult("Features file is missing or empty!");
  ByProvider<Json> entries;
  // Goes through the known providers, not through the file, so entries with other names are
  // ignored.
  for (ProviderType type : EnumValues<ProviderType>())
    if (const Json* entry = file->Find(NameOf(type))) entries.Set(type, *entry);
  // Sets the name together with the entries, because another file may have been chosen while an
  // asynchronous read was running.
  ResettableSingleton<SavedFeatures>() = {fileName, entries};
  return entries.empty() ? Result<>::ErrorResult("Features are empty in the resources")
                         : Result<>::SuccessResult();
}

// The values of one member, such as "photo_dimensions", for all providers.
template <class T>
struct Collected {
  // Has no value before the first Collect, so that the first call always differs from it and fills
  // the map.
  std::optional<std::string> fileName;
  ByProvider<T> values;
};

// Returns a copy of the values, after adding `data` for `provider` if it is given. The cache is
// found by T alone, so each T must be used with just one member name. Currently PhotoDimensions
// belongs to "photo_dimensions" and the list of strings to "photo_invalid_substring".
template <class T>
ByProvider<T> Collect(const char* member, const std::string& fileName, ProviderType provider = {},
                      const std::optional<T>& data = {}) {
  Collected<T>& all = ResettableSingleton<Collected<T>>();
  if (all.fileName != fileName) {
    all = {fileName};
    FeaturesExtensions::LoadClientFeatures(fileName);
    for (const auto& [type, entry] :
         ResettableSingleton<SavedFeatures>().entries.value_or(ByProvider<Json>())) {
      // Caught for each provider, so a malformed entry leaves out only its own provider.
      try {
        if (Tools::JsonHasValues(entry[member]))
          all.values.Set(type, Tools::JSONDeserialize<T>(entry[member]));
      } catch (const JsonError&) {
        Log::Exception(ErrorPtr::Current(), Format("Cannot deserialize {0} for provider {1}", member, type));
      }
    }
  }
  // If the file gave no values, the answer is just the given pair and the cache stays empty.
  // Otherwise the next line puts the pair into the cache, where later callers see it too.
  if (data && all.values.empty()) return {{provider, *data}};
  if (data) all.values.Set(provider, *data);
  return all.values;
}

// Lists each PlatformFeature inside Features in a fixed order, so the same index means the same
// feature in two objects. Add new ones here, or DeserializeFeatures won't limit their platforms.
// The pointers are valid only as long as `all` is.
std::array<PlatformFeature*, 8> PlatformFeaturesOf(Features& all) {
  MethodsFeature& methods = all.methods;
  return {&all.invite,
          &all.message,
          &all.wall,
          &all.stream,
          &all.permissions,
          &methods.profileRequestGet,
          &methods.profileRequestFriends,
          &methods.profileRequestAppfriends};
}

}  // namespace

bool FeaturesExtensions::isLoaded() { return ResettableSingleton<SavedFeatures>().entries.has_value(); }

void FeaturesExtensions::LoadClientFeatures(const std::string& resourceName) {
  if (Choose(resourceName)) return;
  try {
    Result<> kept = Keep(resourceName, KinswayEngineUtils::ReadFromResources<FeaturesFile>(resourceName));
    Log::Assert(kept.success, "Client saved features are null");
  } catch (const JsonError&) {
    Log::Exception(ErrorPtr::Current());
  }
}

// Unlike LoadClientFeatures, returns every failure of the reading as a result, including a
// cancellation that arrives as an exception. A file that is already loaded isn't read again.
IBrambleTask<Result<>> FeaturesExtensions::LoadClientFeaturesAsync(CancellationToken token,
                                                                   std::string resourceName) {
  if (Choose(resourceName)) co_return Result<>::SuccessResult();
  try {
    co_return Keep(resourceName,
                   co_await KinswayEngineUtils::ReadFromResourcesAsync<FeaturesFile>(resourceName, token));
  } catch (...) {
    co_return Result<>::ExceptionResult(ErrorPtr::Current(), "Exception on LoadClientFeaturesAsync");
  }
}

Json FeaturesExtensions::GetClientFeatures(ProviderType providerType, const std::string& resourceName) {
  LoadClientFeatures(resourceName);
  // After a failed load `entries` has no value, so this is checked before it is accessed.
  const Json* entry = isLoaded() ? ResettableSingleton<SavedFeatures>().entries->Find(providerType) : nullptr;
  return entry ? *entry : Json();
}

// The client's features are the base and the server's JSON is read over them. If the client's JSON
// can't be parsed, the base has empty platform lists, and the intersection then removes all
// platforms that the server names.
Features FeaturesExtensions::DeserializeFeatures(const Json& server, const Json& client) {
  Features features;
  try {
    features = Tools::JSONDeserialize<Features>(client);
  } catch (const JsonError&) {
    Log::Exception(ErrorPtr::Current(), "Cannot parse client Features");
  }
  if (Tools::JsonHasValues(server)) {
    // The copy must be made before the server's values go into `features`, because it holds the
    // limits for the intersection.
    Features ofClient = features;
    try {
      Tools::JSONPopulate(server.ToText(), features);
    } catch (const JsonError&) {
      Log::Trace(
          "Unable to cast server Features. No worries, I can handle it and go on! Returning saved features.");
    }
    // Runs even if reading the server's JSON failed. Example: the server sends 1 for all platforms
    // and the client has ["ios"], so only iOS remains.
    auto merged = PlatformFeaturesOf(features), allowed = PlatformFeaturesOf(ofClient);
    for (size_t i = 0; i < merged.size(); ++i)
      IntersectValues(merged[i]->supportedPlatforms, allowed[i]->supportedPlatforms);
  }
  // These lists cover all providers and come from Collect, not from `server`.
  features.allPhotoInvalidSubstrings = GetAllInvalidSubstring();
  features.allPhotoDimensions = GetAllPhotoDimensions();
  return features;
}

// Keeps in the first list only what the second also contains, in the order of the first.
// DeserializeFeatures passes the merged features first and the client's own second.
void FeaturesExtensions::IntersectValues(FeaturesSupported& client, const FeaturesSupported& server) {
  std::erase_if(client.supportedPlatforms,
                [&](Platform one) { return std::ranges::count(server.supportedPlatforms, one) == 0; });
}

ByProvider<PhotoDimensions> FeaturesExtensions::GetAllPhotoDimensions(const std::string& resourceName) {
  // With nullopt as data, Collect ignores the provider and only reads.
  return GetAllPhotoDimensions({}, std::nullopt, resourceName);
}
ByProvider<PhotoDimensions> FeaturesExtensions::GetAllPhotoDimensions(
    ProviderType provider, const std::optional<PhotoDimensions>& data, const std::string& resourceName) {
  return Collect("photo_dimensions", resourceName, provider, data);
}

ByProvider<std::vector<std::string>> FeaturesExtensions::GetAllInvalidSubstring(
    const std::string& resourceName) {
  return GetAllInvalidSubstring({}, std::nullopt, resourceName);
}
ByProvider<std::vector<std::string>> FeaturesExtensions::GetAllInvalidSubstring(
    ProviderType provider, const std::optional<std::vector<std::string>>& data,
    const std::string& resourceName) {
  return Collect("photo_invalid_substring", resourceName, provider, data);
}

}  // namespace social_sdk
