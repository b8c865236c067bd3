#include "social_sdk/social/ProfileRequestHolder.h"

#include "social_sdk/api/HttpExtentions.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {
// In the order of ProfileRequestType.
constexpr const char* profilePaths[] = {"v3/profile/get", "v3/profile/friends", "v3/profile/appfriends",
                                        "v3/profile/get_ext"};

ProfileResponse Refusal(std::string message) { return {{ApiError::FromMessage(std::move(message))}}; }
}  // namespace

std::string ProfileResponse::ToString() const {
  std::vector<std::string> ids;
  for (const User& user : users) ids.push_back(user.id);
  return Format("Success : {0}. {1}", success(), error ? error->message : Join(ids, ", "));
}

ProfileRequestHolder::ProfileRequestHolder(const ProfileRequestHolderInitParam& initParams,
                                           ProfileRequestHolderSettings settings)
    : _http(initParams.httpManager), _apiSession(initParams.apiSession), _settings(std::move(settings)) {
  Log::Assert(bool(_http), "Checking HttpManager");
  Log::Assert(_apiSession != nullptr, "Checking ApiSession");
}

IBrambleTask<ProfileResponse> ProfileRequestHolder::RunRequest(ProfileRequestType requestType,
                                                               ProfileRequest parameters) {
  using enum ProfileRequestType;
  if (size_t(requestType) >= std::size(profilePaths))
    co_return Refusal(Format("requestType of type {0} is not supported!", int32_t(requestType)));

  UserProperty wanted{};
  for (UserProperty property : parameters.properties) wanted |= property;
  Json body =
      Json::Object{{"properties", int32_t(wanted == UserProperty{} ? UserProperty::DEFAULT : wanted)}};
  if (requestType == Get || requestType == GetExt) {
    if (!parameters.uids) co_return Refusal("Uids should be set!");
    body.Member(requestType == Get ? "uids" : "ext_ids") = Tools::JsonFromObject(*parameters.uids);
  }
  if (requestType == GetExt) body.Member("application") = _settings.applicationId;
  if (requestType == Friends && parameters.friendsLimit > 0) body.Member("limit") = parameters.friendsLimit;

  ApiRequest request(_apiSession, profilePaths[size_t(requestType)], body);
  ProfileResponse response = co_await HttpExtentions::RegisterRequest<ProfileResponse>(_http, request);
  for (User& user : response.users) user.OnDeserialized();
  co_return response;
}

}  // namespace social_sdk
