#include "social_sdk/device/DeviceHelper.h"

#include <limits>

#include "engine/device/Device.h"
#include "engine/device/Digests.h"
#include "engine/device/Preferences.h"
#include "libs/base/Random.h"
#include "libs/base/ResettableSingleton.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/providers/Factory.h"

namespace social_sdk {

namespace {

constexpr std::string_view idsKey = "Kinsway.Device.Ids";
constexpr int maskingPasses = 117;

struct DeviceIds {
  std::optional<std::string> test;
  std::shared_ptr<IDevice> device;
  std::string own;
  std::optional<std::vector<std::string>> remembered;
  OrderedMap<std::string, std::string> masked;
};

std::vector<std::string> LoadIds() {
  std::string text = ThePreferences().GetText(idsKey);
  try {
    auto ids = Tools::JSONDeserialize<std::vector<std::string>>(Trim(text));
    std::erase(ids, "");
    return ids;
  } catch (const JsonError&) {
    Log::Exception(ErrorPtr::Current(), "The remembered device ids are damaged");
    return {};
  }
}

// The first call adds the device's id to the stored list.
DeviceIds& KnownIds() {
  DeviceIds& ids = ResettableSingleton<DeviceIds>();
  if (!ids.own.empty()) return ids;
  if (!ids.device) ids.device = Factory::CreateDevice();
  if (!ids.remembered) ids.remembered = LoadIds();
  ids.own = ids.device->id();
  if (!Trim(ids.own).empty() && std::ranges::count(*ids.remembered, ids.own) == 0) {
    ids.remembered->push_back(ids.own);
    ThePreferences().SetText(idsKey, Tools::JSONSerialize(*ids.remembered));
    ThePreferences().Save();
  }
  return ids;
}

}  // namespace

std::string SystemInfoDevice::id() { return TheDevice().deviceId; }

const std::optional<std::string>& DeviceHelper::testDeviceId() {
  return ResettableSingleton<DeviceIds>().test;
}
void DeviceHelper::SetTestDeviceId(std::optional<std::string> id) {
  ResettableSingleton<DeviceIds>().test = std::move(id);
}

std::string DeviceHelper::deviceId() { return testDeviceId() ? *testDeviceId() : KnownIds().own; }

std::string DeviceHelper::deviceIdObfuscated() {
  if (testDeviceId()) return *testDeviceId();
  std::string id = deviceId();
  return ObfuscateDeviceId(id.empty() ? std::nullopt : std::optional(id));
}

std::vector<std::string> DeviceHelper::cachedDeviceIds() {
  return testDeviceId() ? std::vector{*testDeviceId()} : *KnownIds().remembered;
}

std::vector<std::string> DeviceHelper::cachedDeviceIdsObfuscated() {
  std::vector<std::string> ids = cachedDeviceIds();
  if (!testDeviceId())
    for (std::string& id : ids) id = ObfuscateDeviceId(id);
  return ids;
}

std::string DeviceHelper::ObfuscateDeviceId(const std::optional<std::string>& input) {
  if (!input)
    return "0-obf-000000000000000000000000000" +
           NumberText(Chance().Range(0.f, std::numeric_limits<float>::max()));
  std::string& masked = ResettableSingleton<DeviceIds>().masked[*input];
  if (masked.empty()) {
    masked = *input;
    for (int pass = 0; pass < maskingPasses; ++pass) masked = Sha256(masked);
  }
  return masked;
}

}  // namespace social_sdk
