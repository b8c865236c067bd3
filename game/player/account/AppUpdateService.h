#pragma once

#include <string>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/player/IAppUpdateService.h"

namespace commands {
struct RKAppUpdateCommand;
}
namespace core {
class ISettings;
class ISplashScreenHelper;
}  // namespace core

namespace player {

class AppUpdateService final : public IAppUpdateService, public BaseRKCommandSubscriber {
 public:
  AppUpdateService(ISettings& settings, ISplashScreenHelper& splash) : _settings(settings), _splash(splash) {}
  static void BindHandlers(Handlers& on);

  bool CheckForAppUpdate(const KinswayLoginResult& loginResult) override;

  // Versions have two to four numbers; "1.2" is older than "1.2.0". Returns true for an invalid text.
  static bool IsNeedToUpdateClient(const std::string& current, const std::string& minimum);

 private:
  void OnUpdateRequiredFromGameServer(const RKAppUpdateCommand& command);
  void UpdateRequired(const std::string& minimum, bool needDisconnect);

  ISettings& _settings;
  ISplashScreenHelper& _splash;
};

}  // namespace player
