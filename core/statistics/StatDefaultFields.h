#pragma once

#include <cstdint>
#include <string>

#include "libs/base/Clock.h"
#include "libs/base/Records.h"

namespace core {

class IStatAdapters;
class IStatSettings;
struct QuorlithVexaProjectData;

// Data about device, account and advertising that nearly every event contains. The login also sends this
// record, so the members' names must not change.
struct StatDefaultFields {
  static constexpr const char* NOT_SET = "unknown";
  // Leaves out the fields of a service that is null.
  void Fill(const IStatSettings* settings, const IStatAdapters* adapters);
  // Sets the account's data. Call it after each login.
  void AddKinswayData(int64_t userId, std::string extId, const QuorlithVexaProjectData& projectData,
                      std::string loginProvider);
  // SetAdJustPartner and SetAdId store a value from the attribution SDK, unless the field already has one.
  void SetAdJustPartner(std::string partner);
  void SetAdId(std::string adid);
  void UpdateLocalTime();

  std::string uid, uuid;
  std::string env, os_version, device, client_version;
  int32_t screen_height = 0, screen_width = 0, screen_dpi = 0;
  std::string realm;
  int32_t ram = 0;
  std::string site = "MobileDevice";
  std::string provider, device_id;
  std::string ad_id = NOT_SET, ad_partner = NOT_SET;
  std::string local_time;
  std::string advertising_id = NOT_SET, idfa = NOT_SET, idfv = NOT_SET;
  std::string regdate = "0001-01-01T00:00:00";
  int32_t visits = 0;
  uint32_t sessionUint = 0;
  FIELDS(uid, uuid, env, os_version, device, client_version, screen_height, screen_width, screen_dpi, realm,
         ram, site, provider, device_id, ad_id, ad_partner, local_time, advertising_id, idfa, idfv, regdate,
         visits, sessionUint)

  DateTime registered{1, 1, 1};  // regdate as a DateTime
};

}  // namespace core
