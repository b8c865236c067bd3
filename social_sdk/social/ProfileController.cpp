#include "social_sdk/social/ProfileController.h"

#include "social_sdk/common/Log.h"
#include "social_sdk/providers/Factory.h"

namespace social_sdk {

ProfileController::ProfileController(const ProfileRequestHolderInitParam& initParams,
                                     const ProfileRequestHolderSettings& settings,
                                     MethodsFeature allowedMethods)
    : _allowedMethods(std::move(allowedMethods)),
      _holder(Factory::CreateProfileRequestHolder(initParams, settings)) {}

ProfileController::ProfileController(MethodsFeature allowedMethods,
                                     std::shared_ptr<ProfileRequestHolder> holder)
    : _allowedMethods(std::move(allowedMethods)), _holder(std::move(holder)) {
  Log::Assert(_holder != nullptr, " ProfileController: holder is null ");
}

IBrambleTask<ProfileResponse> ProfileController::Get(Ids uids, Properties properties) {
  return Run(_allowedMethods.profileRequestGet, ProfileRequestType::Get,
             {std::move(uids), std::move(properties)});
}

IBrambleTask<ProfileResponse> ProfileController::GetExt(Ids extUid, Properties properties) {
  return Run(_allowedMethods.profileRequestGet, ProfileRequestType::GetExt,
             {std::move(extUid), std::move(properties)});
}

IBrambleTask<ProfileResponse> ProfileController::Friends(Properties properties, int32_t friendsLimit) {
  return Run(_allowedMethods.profileRequestFriends, ProfileRequestType::Friends,
             {std::nullopt, std::move(properties), friendsLimit});
}

IBrambleTask<ProfileResponse> ProfileController::AppFriends(Properties properties) {
  return Run(_allowedMethods.profileRequestAppfriends, ProfileRequestType::AppFriends,
             {std::nullopt, std::move(properties)});
}

IBrambleTask<ProfileResponse> ProfileController::Run(const PlatformFeature& method, ProfileRequestType type,
                                                     ProfileRequest request) {
  bool asksForNobody =
      request.uids && std::ranges::all_of(*request.uids, [](const std::string& id) { return id.empty(); });
  if (asksForNobody || !method.supported()) {
    Log::Trace(
        "ProfileController: You passed and empty userlist or feature Profile.{0} is not supported for this "
        "provider/platform. Returning empty list",
        type == ProfileRequestType::AppFriends ? "Appfriends" : NameOf(type));
    co_return {};
  }
  // Keeps the holder alive until the request has ended. A new login may destroy this controller before that.
  std::shared_ptr<ProfileRequestHolder> holder = _holder;
  co_return co_await Ref(holder.get())->RunRequest(type, std::move(request));
}

}  // namespace social_sdk
