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

// The game as one login provider knows it.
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
  // Finds the provider that the backend has described. If this build lacks it, raises an error.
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

// The settings of the stores.
struct PlatformConfig {
  Json public_;
  FIELDS(public_)
};

struct SkuExtensions {
  // Returns an empty optional if the setting is missing. An empty text also counts as missing, unless
  // `shouldReturnEmptyString` is set.
  static std::optional<std::string> GetSkuNamespace(const PlatformConfig* platformConfig,
                                                    bool shouldReturnEmptyString);
};

struct ApplicationConfig {
  std::string applicationId, clientType;
  Platform platform = Platform::UNKNOWN;
};

}  // namespace social_sdk
