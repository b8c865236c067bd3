#include "social_sdk/social/SDKControllers.h"

#include "social_sdk/IKinswaySDK.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/providers/ProviderControllers.h"

namespace social_sdk {

namespace {

PermissionProviderController* PermissionsOf(const std::shared_ptr<ISocialProviderInner>& provider,
                                            std::string_view unsupported) {
  if (provider && provider->features().permissions.supported()) return provider->permission();
  Log::Trace(unsupported);
  return nullptr;
}

template <class Feature, class Request, class Response>
IBrambleTask<Response> Send(std::shared_ptr<ISocialProviderInner> provider, const char* kind,
                            Feature Features::* feature,
                            IBrambleTask<Response> (ViralProviderController::*send)(Request),
                            Request request) {
  if (!provider) throw NullReferenceError("Nobody is logged in");
  if (!(provider->features().*feature).supported() || !provider->viral())
    co_return Response{
        {.errorMessage =
             Format("{0} {1} {2}", kind, ViralController::NOT_SUPPORTED_ERROR_MESSAGE, provider->id())}};
  Log::Trace("Calling {0} with request : {1}", kind, request);
  co_return co_await (provider->viral()->*send)(std::move(request));
}

}  // namespace

SDKController::SDKController(IKinswaySDKInner& sdk) : _sdk(&sdk) {}

std::shared_ptr<ISocialProviderInner> SDKController::provider() const {
  return _sdk ? _sdk->provider() : nullptr;
}

bool PermissionController::Supported(Permission permissions) const {
  return provider() && provider()->permission() && provider()->permission()->Supported(permissions);
}

void PermissionController::Has(Delegate<Permission> callback) const {
  auto* own = PermissionsOf(provider(), "Permissions 'Has' is not supported for current provider");
  if (own)
    own->Has(callback);
  else
    callback(Permission::NONE);
}

void PermissionController::Request(Permission permissions, Delegate<Permission> callback) const {
  auto* own = PermissionsOf(provider(), "Permissions request is not supported for current provider");
  if (own)
    own->Request(permissions, callback);
  else
    callback(Permission::NONE);
}

IBrambleTask<ViralInviteResponse> ViralController::SendInvite(ViralInviteRequest request) const {
  return Send(provider(), "Invite", &Features::invite, &ViralProviderController::Invite, std::move(request));
}

IBrambleTask<ViralStreamResponse> ViralController::SendStream(ViralStreamRequest request) const {
  return Send(provider(), "Stream", &Features::stream, &ViralProviderController::Stream, std::move(request));
}

IBrambleTask<ViralMessageResponse> ViralController::SendMessage(ViralMessageRequest request) const {
  return Send(provider(), "Message", &Features::message, &ViralProviderController::Message,
              std::move(request));
}

}  // namespace social_sdk
