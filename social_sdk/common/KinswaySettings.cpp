#include "social_sdk/common/KinswaySettings.h"

#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "social_sdk/common/KinswayConstants.h"
#include "social_sdk/common/KinswayEngineUtils.h"

namespace social_sdk {

namespace {
struct SettingsState {
  std::optional<KinswaySettings::Conf> config;
  bool isDev = false;
};
}  // namespace

std::string GeneralConfig::productionSubdomain() const {
  return Trim(storedSubdomain).empty() ? std::string(KinswayConstants::Http::DEFAULT_SUBDOMAIN)
                                       : storedSubdomain;
}

size_t BaseIndexedConfig::index() const {
  return KinswaySettings::isDev() ? devConfigIndex : prodConfigIndex;
}

const KinswaySettings::Conf& KinswaySettings::config() {
  std::optional<Conf>& config = ResettableSingleton<SettingsState>().config;
  if (!config)
    config = KinswayEngineUtils::ReadFromResources<Conf>(KinswayConstants::ResourcesNames::KINSWAY_SETTINGS)
                 .value_or(Conf());
  return *config;
}

void KinswaySettings::SetConfig(Conf config) {
  ResettableSingleton<SettingsState>().config = std::move(config);
}

bool KinswaySettings::isDev() { return ResettableSingleton<SettingsState>().isDev; }
void KinswaySettings::SetIsDev(bool isDev) { ResettableSingleton<SettingsState>().isDev = isDev; }

}  // namespace social_sdk
