#pragma once

#include <string>
#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "libs/base/Ref.h"

namespace commands {
class Handlers;
class IRKCommandDispatcher;
class IRKCommandServer;
}  // namespace commands
namespace payloads {
struct RK_Dev_WagonGameLevelListCommand;
}

namespace wagon {

class WagonGameMainModule;

// For developers: lists the server's levels, and starts any of them.
class WagonGameDebugModule final : public BaseRKCommandSubscriber {
 public:
  WagonGameDebugModule(IRKCommandDispatcher& dispatcher, IRKCommandServer& commandServer,
                       Ref<WagonGameMainModule> mainModule);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override { _autoloadLevelDebugFlag = false; }

  const std::vector<std::string>& AllLevels() const { return _allLevels; }
  void LoadRandomGameDebug();
  void LoadGameDebug(std::string levelName);

 private:
  void AskForLevels();
  void OnLevelList(const RK_Dev_WagonGameLevelListCommand& list);
  void OnEventStarted();
  void OnSessionDataReady();

  IRKCommandServer& _commandServer;
  Ref<WagonGameMainModule> _wagonGameMainModule;
  std::vector<std::string> _allLevels;
  std::string _debugLevel;  // to start as soon as there is an event
  bool _autoloadLevelDebugFlag = false;
};

}  // namespace wagon
