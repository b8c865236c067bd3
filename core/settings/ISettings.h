#pragma once

#include <string>

#include "core/filesync/IFileHostSettings.h"
#include "core/logging/LogServices.h"
#include "core/settings/LocalSettings.h"
#include "core/statistics/IStatSources.h"

namespace core {

struct QuorlithVexaProjectData;

// Information about this build and its servers.
class ISettings : public IStatSettings, public IFileHostSettings, public ILogSettings {
 public:
  virtual ~ISettings() = default;

  virtual const LocalSettings& localSettings() const = 0;
  virtual const LocalServerSettings& localServerSettings() const = 0;

  virtual std::string initSku() const = 0;
  virtual std::string staticHost() const = 0;
  virtual std::string avatarUploadHost() const = 0;
  virtual std::string avatarDownloadHost() const = 0;
  // The oldest version of the client that can show other players' shops. Empty before the login.
  virtual std::string clientViewShopMinVersion() const = 0;

  // Called after each login. The hosts in `projectData` replace those from the settings files.
  virtual void AddProjectData(const QuorlithVexaProjectData& projectData) = 0;
};

}  // namespace core
