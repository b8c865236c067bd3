/*
 * Fetches the names of the server's levels and starts one on request. A start takes several steps:
 * without event data, LoadGameDebug remembers the level, asks for a test event and is called again
 * when that has started; with event data, it asks for a game instance, and OnSessionDataReady runs
 * the game.
 */
#include "game/wagon/session/WagonGameDebugModule.h"

#include <utility>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/events/TavrekEventListenerStrategy.h"
#include "game/wagon/session/WagonGameMainModule.h"
#include "libs/base/Random.h"
#include "libs/logging/CustomLog.h"

namespace wagon {

WagonGameDebugModule::WagonGameDebugModule(IRKCommandDispatcher& dispatcher, IRKCommandServer& commandServer,
                                           Ref<WagonGameMainModule> mainModule)
    : _commandServer(commandServer), _wagonGameMainModule(std::move(mainModule)) {
  dispatcher.onSyncReady.Add(this, &WagonGameDebugModule::AskForLevels);
}

void WagonGameDebugModule::BindHandlers(Handlers& on) { on(&WagonGameDebugModule::OnLevelList); }

void WagonGameDebugModule::AskForLevels() {
  CustomLog::Log("[WagonGame] Sending get all levels!");
  _commandServer.SendCommandToServer(RK_Dev_WagonGameGetAllLevelCommand());
}

void WagonGameDebugModule::OnLevelList(const RK_Dev_WagonGameLevelListCommand& list) {
  CustomLog::Log("[WagonGame] Level List received!");
  // Replaces the whole list, so a repeated sync leaves no duplicates.
  _allLevels = list.data;
}

void WagonGameDebugModule::LoadRandomGameDebug() {
  // The list stays empty until the server's answer to AskForLevels has come in.
  if (_allLevels.empty()) return CustomLog::LogWarning("There is no levels in WagonGameManager");
  LoadGameDebug(_allLevels[Chance().Range(0, int32_t(_allLevels.size()))]);
}

void WagonGameDebugModule::LoadGameDebug(std::string levelName) {
  constexpr auto once = TavrekEventListenerStrategy::SessionOneShot;
  if (!_wagonGameMainModule->wagonGameData()) {
    _debugLevel = std::move(levelName);
    // Listens before the command goes out, so the event's start cannot be missed.
    _wagonGameMainModule->onEventStarted.AddListener(this, &WagonGameDebugModule::OnEventStarted, once);
    return _commandServer.SendCommandToServer(RK_Dev_WagonGameTestEventCommand());
  }
  // Marks the next session data as asked for here. Data that arrive without this mark do not start
  // a game, and a reconnect clears it.
  _autoloadLevelDebugFlag = true;
  CustomLog::Log("[WagonGame] Sending Debug start game!");
  _commandServer.SendCommandToServer(
      RK_Dev_WagonGamePrepareDebugGameInstanceCommand{.level = std::move(levelName)});
  _wagonGameMainModule->onSessionDataReady.AddListener(this, &WagonGameDebugModule::OnSessionDataReady, once);
}

// Passes a copy, so _debugLevel can be written again if there is still no event data and the
// request has to be repeated.
void WagonGameDebugModule::OnEventStarted() { LoadGameDebug(_debugLevel); }

void WagonGameDebugModule::OnSessionDataReady() {
  // The exchange clears the mark before the game runs, so one request starts at most one game.
  if (std::exchange(_autoloadLevelDebugFlag, false)) _wagonGameMainModule->RunLoadedGame({});
}

}  // namespace wagon
