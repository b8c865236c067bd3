#pragma once

#include <memory>
#include <optional>
#include <string>

#include "libs/base/Records.h"
#include "libs/base/Ref.h"
#include "social_sdk/Platform.h"

namespace social_sdk {

class ISocialProviderInner;
struct ProviderCommonComponents;

// The game's ids, addresses and data at one login provider.
struct Application : Tracked {
  std::string id, extId, canvasCommunityUrl;
  Json data;
  std::string canvasUrlWithPayload, canvasUrlWoPayload;
  Json providerDescription;
  FIELDS(id, As("ext_id", extId), As("canvas_community_url", canvasCommunityUrl), data,
         As("canvas_url_payload", canvasUrlWithPayload), As("canvas_url", canvasUrlWoPayload),
         As("provider", providerDescription))

  std::shared_ptr<ISocialProviderInner> provider;

  Application() {}
  // Creates the `provider` that `providerDescription` describes. Raises an error if this build doesn't
  // contain this provider.
  void OnDeserialized(std::shared_ptr<ProviderCommonComponents> components);
};

struct Project {
  std::string id, name, ident;
  FIELDS(id, name, ident)
};

struct ProjectInstance {
  std::string id, host;
  FIELDS(id, host)
};

// Who has brought the player to the game.
struct Referrer {
  std::string extId, type;
  FIELDS(As("ext_id", extId), type)
};

// The backend's settings for this platform, such as "sku_namespace".
struct PlatformConfig {
  Json public_;
  FIELDS(public_)
};

struct SkuExtensions {
  // The text with which all product ids of the game begin, or nullopt if it isn't set. An empty text also
  // becomes nullopt, unless `shouldReturnEmptyString` is set.
  static std::optional<std::string> GetSkuNamespace(const PlatformConfig* platformConfig,
                                                    bool shouldReturnEmptyString);
};

struct ApplicationConfig {
  std::string applicationId, clientType;
  Platform platform = Platform::UNKNOWN;
};

}  // namespace social_sdk
