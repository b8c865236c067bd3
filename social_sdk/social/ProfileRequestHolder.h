#pragma once

#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/api/ApiRequest.h"
#include "social_sdk/api/Result.h"
#include "social_sdk/social/User.h"

namespace social_sdk {

class ISocialProvider;

ENUM(ProfileRequestType, int32_t, Get = 0, Friends, AppFriends, GetExt)

struct ProfileRequest {
  // The players' ids: for GetExt those at the social network, for Get those on the backend.
  std::optional<std::vector<std::string>> uids;
  std::vector<UserProperty> properties;  // if empty, UserProperty::DEFAULT
  int32_t friendsLimit = 0;              // 0 means all friends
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

  // If `parameters` are wrong, the response contains an error.
  virtual IBrambleTask<ProfileResponse> RunRequest(ProfileRequestType requestType, ProfileRequest parameters);

 private:
  Ref<IHttpManager> _http;
  ApiRequestSessionPtr _apiSession;
  ProfileRequestHolderSettings _settings;
};

}  // namespace social_sdk
