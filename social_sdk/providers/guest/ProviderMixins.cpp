#include "social_sdk/providers/guest/ProviderMixins.h"

#include <map>

#include "engine/device/Digests.h"
#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/device/DeviceHelper.h"
#include "social_sdk/providers/LoginParams.h"
#include "social_sdk/session/PushRegistrarExtension.h"

namespace social_sdk {

namespace {

// The device's current id and its earliest ones, so that the backend recognises a guest whose id has changed.
std::string DeviceIdList() {
  constexpr size_t earliest = 4;
  std::string own = DeviceHelper::deviceIdObfuscated();
  std::vector<std::string> ids = DeviceHelper::cachedDeviceIdsObfuscated();
  ids.resize(std::min(ids.size(), earliest));
  std::erase(ids, own);
  std::ranges::sort(ids);
  ids.insert(ids.begin(), own);
  return Join(ids, ",");
}

std::string SignedText(const Json& value) {
  if (!value.isArray()) return Tools::PlainText(value);
  std::vector<std::string> texts;
  for (const Json& item : value.items()) texts.push_back(Tools::PlainText(item));
  std::ranges::sort(texts);
  return Join(texts, "");
}

}  // namespace

void MobileProviderMixin::LoginComplete(InitAndLoginResult& result) {
  if (KinswayEngineUtils::GetPlatformIsWeb() || !result.success) return;
  auto* guest = dynamic_cast<GuestProviderInitAndLoginParams*>(_provider.initParams().get());
  result.data.Member("device_id") = (guest ? guest->deviceIdSpecialPrefix : "") + DeviceIdList();
  const Json push = PushRegistrarExtension::GetRawPushData();
  for (const auto& [key, value] : push.members()) result.data.Member(key) = value;
}

void GuestProviderMixin::LoginComplete(InitAndLoginResult& result) {
  MobileProviderMixin::LoginComplete(result);
  if (result.data["device_id"].isNull()) return;
  Log::Assert(!_settings.clientToken.empty(), "ClientToken is null or empty in GuestProviderMixinSettings");
  result.data.Member("sig") =
      CalculateSignature({{"device_id", result.data["device_id"]}, {"guest_name", result.data["guest_name"]}},
                         _settings.clientToken);
}

std::string GuestProviderMixin::CalculateSignature(const Json::Object& data, std::string_view key) {
  std::map<std::string, std::string> sorted;
  for (const auto& [name, value] : data) sorted[name] = SignedText(value);
  std::string text;
  for (const auto& [name, value] : sorted) text += name + "=" + value;
  return Md5(text.append(key));
}

}  // namespace social_sdk
