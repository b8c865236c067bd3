#pragma once

#include <string>
#include <vector>

#include "libs/base/Records.h"

namespace social_sdk {

struct GeneralConfig {
  std::string storedSubdomain;
  FIELDS(As("ProductionSubdomain", storedSubdomain))

  // Returns the default subdomain if `storedSubdomain` is blank.
  std::string productionSubdomain() const;
};

struct GuestConfig {
  std::string clientToken;  // a secret
  FIELDS(As("ClientToken", clientToken))
};

struct GoogleConfig {
  std::string clientId;  // for logins in a browser
  FIELDS(As("ClientId", clientId))
};

// The positions of the production and the development configuration in a list in KinswaySettings.json.
struct BaseIndexedConfig {
  uint16_t prodConfigIndex = 0, devConfigIndex = 0;
  FIELDS(As("ProdConfigIndex", prodConfigIndex), As("DevConfigIndex", devConfigIndex))

  size_t index() const;
};

template <class T>
struct IndexedConfig : BaseIndexedConfig {
  std::vector<T> configData;
  FIELDS_AFTER(BaseIndexedConfig, As("ConfigData", configData))

  // Returns the configuration for the backend in use, or null if the section has none.
  const T* GetConfigData() const {
    if (configData.empty()) return nullptr;
    if (index() >= configData.size()) throw OutOfRangeError("ConfigIndex");
    return &configData[index()];
  }
};

struct AppleConfigData {
  std::string clientId, configName;
  FIELDS(As("ClientId", clientId), As("ConfigName", configName))
};
struct MyWorldConfigData {
  std::string appId, clientKey, iframeUrl, configName;
  FIELDS(As("AppId", appId), As("ClientKey", clientKey), As("IframeUrl", iframeUrl),
         As("ConfigName", configName))
};
struct OdnoklassnikiConfigData {
  std::string appId, appKey, configName;
  FIELDS(As("AppId", appId), As("AppKey", appKey), As("ConfigName", configName))
};
struct VkontakteConfigData {
  int32_t appId = 0;
  std::string appBundleForIos;
  bool shouldAndroidUseWebViewAuthOnly = false;
  std::string configName;
  FIELDS(As("AppId", appId), As("AppBundleForIos", appBundleForIos),
         As("ShouldAndroidUseWebViewAuthOnly", shouldAndroidUseWebViewAuthOnly), As("ConfigName", configName))
};

// What "KinswaySettings.json" says about this build.
struct KinswaySettings {
  struct Conf {
    IndexedConfig<MyWorldConfigData> myWorld;
    GeneralConfig general;
    GuestConfig guest;
    BaseIndexedConfig facebook;
    IndexedConfig<OdnoklassnikiConfigData> odnoklassniki;
    IndexedConfig<VkontakteConfigData> vkontakte;
    IndexedConfig<AppleConfigData> apple;
    GoogleConfig google;
    FIELDS(As("MyWorld", myWorld), As("General", general), As("Guest", guest), As("Facebook", facebook),
           As("Odnoklassniki", odnoklassniki), As("Vkontakte", vkontakte), As("Apple", apple),
           As("Google", google))
  };

  // Reads KinswaySettings.json on the first call. Without this file all settings are empty. If it can't be
  // parsed, each call raises an error.
  static const Conf& config();
  // Replaces the settings. Call this before the providers are made, because they copy some settings.
  static void SetConfig(Conf config);
  // Whether the development backend is in use.
  static bool isDev();
  static void SetIsDev(bool isDev);
};

}  // namespace social_sdk
