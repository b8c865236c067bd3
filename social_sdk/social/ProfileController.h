#pragma once

#include "social_sdk/social/ProfileRequestHolder.h"

namespace social_sdk {

// Asks for the profiles of other players. If the provider doesn't support a request, the answer is an empty
// list, not an error.
class ProfileController {
 public:
  using Ids = std::vector<std::string>;
  using Properties = std::vector<UserProperty>;

  ProfileController(const ProfileRequestHolderInitParam& initParams,
                    const ProfileRequestHolderSettings& settings, MethodsFeature allowedMethods);
  ProfileController(MethodsFeature allowedMethods, std::shared_ptr<ProfileRequestHolder> holder);

  IBrambleTask<ProfileResponse> Get(Ids uids, Properties properties = {});
  IBrambleTask<ProfileResponse> GetExt(Ids extUid, Properties properties = {});
  IBrambleTask<ProfileResponse> Friends(Properties properties = {}, int32_t friendsLimit = 0);
  // Friends who play this game.
  IBrambleTask<ProfileResponse> AppFriends(Properties properties = {});

 private:
  IBrambleTask<ProfileResponse> Run(const PlatformFeature& method, ProfileRequestType type,
                                    ProfileRequest request);

  MethodsFeature _allowedMethods;
  std::shared_ptr<ProfileRequestHolder> _holder;
};

}  // namespace social_sdk
