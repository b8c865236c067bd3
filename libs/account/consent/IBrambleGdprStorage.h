#pragma once

#include <optional>
#include <string>

#include "social_sdk/ProviderType.h"

namespace account {

// A question to the backend: whether it wants the player's consent for an application, or for a project and a
// provider.
struct GdprQuestion {
  bool IsDev = false;
  std::string AppId;
  int32_t ProjectId = 0;
  std::optional<social_sdk::ProviderType> Provider;
  std::string ClientType;
  bool operator==(const GdprQuestion&) const = default;
};

// Remembers whether the player has given his consent, and the backend's answer to each GdprQuestion.
class IBrambleGdprStorage {
 public:
  virtual ~IBrambleGdprStorage() = default;

  virtual bool IsGdprAccepted() const = 0;
  virtual void SetIsGdprAccepted(bool accepted) = 0;
  virtual void ClearCache() = 0;

  // Empty until the backend has answered.
  std::optional<bool> IsGdprEnabled(bool isDev, std::string appId) const {
    return Find({isDev, std::move(appId)});
  }
  std::optional<bool> IsGdprEnabled(int32_t projectId, social_sdk::ProviderType providerType,
                                    std::string clientType, bool isDev) const {
    return Find({isDev, {}, projectId, providerType, std::move(clientType)});
  }
  void SetGdprEnabled(bool isDev, std::string appId, bool value) { Store({isDev, std::move(appId)}, value); }
  void SetGdprEnabled(int32_t projectId, social_sdk::ProviderType providerType, std::string clientType,
                      bool isDev, bool value) {
    Store({isDev, {}, projectId, providerType, std::move(clientType)}, value);
  }

 private:
  virtual std::optional<bool> Find(const GdprQuestion& question) const = 0;
  virtual void Store(const GdprQuestion& question, bool value) = 0;
};

}  // namespace account
