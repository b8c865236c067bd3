/*
 * Collects the common data of the events from three sources: the device and its services, the
 * login, and the attribution SDK. Fill and AddKinswayData can overwrite earlier values, but
 * SetAdJustPartner and SetAdId only replace the "unknown" placeholder. A value from the login
 * therefore wins over one from the SDK, whichever comes first.
 */
#include "core/statistics/StatDefaultFields.h"

#include <algorithm>

#include "core/login/QuorlithVexaProjectData.h"
#include "core/platform/PlatformStuff.h"
#include "core/statistics/IStatSources.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"
#include "social_sdk/device/DeviceHelper.h"

namespace core {

namespace {

// Limits a value to 16 bits. Larger values would be left out of the events.
int32_t Fit(int32_t value) { return std::clamp(value, 0, 65535); }

// Devices that hide their advertising id return one that consists of zeros.
bool IsReal(std::string_view advertiserId) {
  // An id such as 00000000-0000 has no digit from 1 to 9 and is refused, and so is an empty one.
  return advertiserId.find_first_of("123456789") != std::string_view::npos;
}

}  // namespace

void StatDefaultFields::Fill(const IStatSettings* settings, const IStatAdapters* adapters) {
  const PlatformStuff platform;
  env = platform.GetOperatingSystem();
  os_version = env + "_" + platform.GetOperatingSystemVersion();
  device = platform.GetDeviceModel();
  device_id = social_sdk::DeviceHelper::deviceId();
  screen_height = Fit(platform.GetScreenHeight());
  screen_width = Fit(platform.GetScreenWidth());
  // Stores tenths, so that one decimal survives in an integer: 326.5 dpi becomes 3265.
  screen_dpi = Fit(ToInt32(platform.GetScreenDpi() * 10));
  ram = Fit(platform.GetAvailableRAM());
  if (settings) client_version = settings->clientVersion();
  if (adapters) {
    // An empty id is skipped, so the field keeps its earlier value or the placeholder.
    if (std::string id = adapters->adJustId(); !id.empty()) ad_id = id;
    if (std::string id = adapters->GetAdvertiserId(); IsReal(id)) advertising_id = id;
  }
  UpdateLocalTime();
}

void StatDefaultFields::AddKinswayData(int64_t userId, std::string extId,
                                       const QuorlithVexaProjectData& projectData,
                                       std::string loginProvider) {
  uid = std::move(extId);
  uuid = std::to_string(userId);
  realm = projectData.realm;
  sessionUint = projectData.usuid;
  visits = projectData.visits;
  provider = std::move(loginProvider);
  if (!projectData.partner.empty()) {
    // The server may send the placeholder itself. It is logged but not stored, so it can't erase a
    // partner that is already known.
    if (projectData.partner != NOT_SET) ad_partner = projectData.partner;
    CustomLog::Log("server ad_partner:: " + projectData.partner);
  }
  if (!projectData.adjust_id.empty()) {
    if (projectData.adjust_id != NOT_SET) ad_id = projectData.adjust_id;
    CustomLog::Log("server adjust_id:: " + projectData.adjust_id);
  }
  // Without a positive date, both registered and regdate keep their values, which at first are the
  // first day of year 1.
  if (projectData.regdate > 0) {
    registered = DateTime::FromUnix(projectData.regdate);
    regdate = registered.ToText("yyyy-MM-ddTHH:mm:ss");
  }
}

void StatDefaultFields::SetAdJustPartner(std::string partner) {
  if (ad_partner == NOT_SET) ad_partner = std::move(partner);
}
void StatDefaultFields::SetAdId(std::string adid) {
  if (ad_id == NOT_SET) ad_id = std::move(adid);
}
// The time is stored as text and doesn't advance by itself, so call this again whenever a current
// time is needed.
void StatDefaultFields::UpdateLocalTime() {
  local_time = TheClock().localNow().ToText("yyyy-MM-dd HH:mm:ss");
}

}  // namespace core
