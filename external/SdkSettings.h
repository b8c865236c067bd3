#pragma once

#include <string>

#include "engine/assets/Assets.h"

namespace external {

struct Helpshift {
  std::string API_KEY, DOMAIN, APP_ID_ANDROID;
  FIELDS(API_KEY, DOMAIN, APP_ID_ANDROID)
};

struct IronSource {
  std::string API_KEY_ANDROID;
  FIELDS(API_KEY_ANDROID)
};

struct AdJust {
  std::string AppToken;
  std::string aj_purchase, aj_tutor_complete_event, aj_level_5_event;  // the tokens of events
  FIELDS(AppToken, aj_purchase, aj_tutor_complete_event, aj_level_5_event)
};

// The game's accounts with third-party SDKs: the asset "Settings/ExternalSdks".
struct SdkSettings : SettingsAsset {
  Helpshift helpshift;
  IronSource ironSource;
  AdJust adJust;
  FIELDS(helpshift, ironSource, adJust)
};

}  // namespace external
