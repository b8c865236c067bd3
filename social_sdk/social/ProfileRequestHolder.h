#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/ApiRequest.h"
#include "social_sdk/api/Result.h"
#include "social_sdk/social/User.h"

namespace social_sdk {

class ISocialProvider;

ENUM(ProfileRequestType, int32_t, Get = 0, Friends, AppFriends, GetExt)

struct ProfileRequest {
  std::optional<std::vector<std::string>> uids;  // for GetExt, ids at the social network
  std::vector<UserProperty> properties;          // if empty, the usual properties
  int32_t friendsLimit = 0;                      // all friends if below 1
};

struct ProfileResponse : ApiResponseBase {
  std::vector<User> users;
  ProviderType providerType{};
  FIELDS_AFTER(ApiResponseBase, As("profiles", users), As("provider", providerType))

  bool success() const { return !error; }
  std::string ToString() const;
};

struct ProfileRequestHolderInitParam {
  Ref<IHttpManager> httpManager;
  ApiRequestSessionPtr apiSession;
  std::shared_ptr<ISocialProvider> provider;
};

struct ProfileRequestHolderSettings {
  ProviderType providerType{};
  std::string applicationId;
  Platform platform = Platform::UNKNOWN;
};

// Asks the backend for the profiles of other players.
class ProfileRequestHolder : public Tracked {
 public:
  ProfileRequestHolder(const ProfileRequestHolderInitParam& initParams,
                       ProfileRequestHolderSettings settings);
  virtual ~ProfileRequestHolder() = default;

  // Errors in the request itself are in the response, too.
  virtual IBrambleTask<ProfileResponse> RunRequest(ProfileRequestType requestType, ProfileRequest parameters);

 private:
  Ref<IHttpManager> _http;
  ApiRequestSessionPtr _apiSession;
  ProfileRequestHolderSettings _settings;
};

}  // namespace social_sdk
