#include "social_sdk/providers/guest/GuestProviders.h"

#include "social_sdk/common/Log.h"
#include "social_sdk/providers/CommonControllers.h"

namespace social_sdk {

using Step = IBrambleTask<InitAndLoginResultPtr>;

GuestProvider::GuestProvider() : Provider(ProviderType::Guest) {
  _permission = std::make_unique<NoPermissionsController>(*this);
}

Step GuestProvider::DoInit(Platform, Json, InitAndLoginParamsPtr initParams) {
  if (dynamic_cast<GuestProviderInitAndLoginParams*>(initParams.get()))
    co_return InitAndLoginResult::SuccessResult();
  std::string message =
      FullClassName(*this) +
      " requires GuestProviderInitAndLoginParams instead of InitAndLoginParams for the authorization";
  Log::Error(message);
  co_return InitAndLoginResult::ErrorResult(message);
}

Step GuestProvider::DoLogin(InitAndLoginResultPtr, CancellationToken) {
  auto* params = dynamic_cast<GuestProviderInitAndLoginParams*>(initParams().get());
  if (!params) throw ArgumentError("Expected type GuestProviderInitAndLoginParams", "initParams");
  Json::Object data;
  if (!params->userName.empty()) data.Set("guest_name", params->userName);
  co_return InitAndLoginResult::SuccessResult(data);
}

BrambleGuestProvider::BrambleGuestProvider() : Provider(ProviderType::Guest) {
  _layout = std::make_unique<LayoutController>(*this);
  _permission = std::make_unique<PermissionProviderControllerDefault>(*this);
}

Step BrambleGuestProvider::DoInit(Platform, Json, InitAndLoginParamsPtr) {
  co_return InitAndLoginResult::SuccessResult();
}

Step BrambleGuestProvider::DoLogin(InitAndLoginResultPtr, CancellationToken) {
  throw NotImplementedError("BrambleGuestProvider has no login of its own");
}

FakeSNProvider::FakeSNProvider() : Provider(ProviderType::FakeSN) {
  _permission = std::make_unique<NoPermissionsController>(*this);
}

Step FakeSNProvider::DoInit(Platform, Json, InitAndLoginParamsPtr initParams) {
  Json::Object data;
  if (auto* params = dynamic_cast<FakeSNProviderInitAndLoginParams*>(initParams.get())) {
    if (!Trim(params->userId).empty()) data.Set("uid", params->userId);
    if (!Trim(params->userName).empty()) data.Set("name", params->userName);
  }
  co_return InitAndLoginResult::SuccessResult(data);
}

Step FakeSNProvider::DoLogin(InitAndLoginResultPtr initResult, CancellationToken) {
  co_return InitAndLoginResult::SuccessResult(initResult->data);
}

}  // namespace social_sdk
