/*
 * Starts services in two ways: Start runs when the player's state has been loaded, and StartAt
 * runs for a server that has just opened. Start also calls StartAt for four servers if they are
 * open already, so a service can be told to start more than once. Calls to services that may be
 * absent go through Tell, so an error in one doesn't keep the next from starting. The run game
 * takes a longer path: InitRunGame begins a session or waits for the feature's status to change,
 * and StartRun later starts the game or updates the boss badge.
 */
#include "core/start/FeatureStarter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/session/IPulseManager.h"
#include "core/scenes/ISceneCamera.h"
#include "core/start/CallIfPresent.h"
#include "core/statistics/FirebaseAnalyticsService.h"
#include "engine/scene/SceneObject.h"
#include "game/ads/IMobileNotificationsManager.h"
#include "game/chat/IChatManager.h"
#include "game/goals/achievements/IAchievementManager.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IFeatureManager.h"
#include "game/player/IUserInfoService.h"
#include "game/rungame/IRunGameCharacterManager.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameManager.h"

namespace heroes {
class CharacterLevelUpManager;
}

namespace core {

using commands::BackName;
using data::FeatureType;

FeatureStarter::FeatureStarter(IIoC& ioc, commands::IRKCommandServer& server) : _ioc(ioc), _server(server) {
  // Added here and not in Start, so a server that opens before the player's state is loaded also
  // reaches StartAt. Start then repeats the call.
  server.onBackOpened.Add(this, &FeatureStarter::StartAt);
}

void FeatureStarter::Start() {
  for (BackName back : {BackName::UserInfo, BackName::Chat, BackName::Clan, BackName::Runner})
    if (_server.IsOpen(back)) StartAt(back);
  Tell(_ioc, &ads::IMobileNotificationsManager::Init);
  Tell(_ioc, &commands::IPulseManager::Init);
  // Creates this service now, so that it handles level-ups before a window first uses it.
  CatchAndLog("the heroes' level-ups", [&] { _ioc.TryGetClass<heroes::CharacterLevelUpManager>(); });
  Tell(_ioc, &FirebaseAnalyticsService::SubscribeOnMarkers);
  // The cameras are caught one by one, so an error in one doesn't keep the others from getting
  // their effects.
  for (const Ref<ISceneCamera>& camera : SceneObject::FindAll<ISceneCamera>())
    CatchAndLog("the camera's effects", [&] { camera->ReInitImageEffects(); });
}

void FeatureStarter::StartAt(BackName back) {
  switch (back) {
    case BackName::UserInfo:
      Tell(_ioc, &player::IUserInfoService::UpdateCurrentUserInfo);
      return Tell(_ioc, &goals::IAchievementManager::UpdateAchievementsStats);
    case BackName::Chat:
      return Tell(_ioc, &chat::IChatManager::StartChat);
    case BackName::Clan:
      return Tell(_ioc, &guild::IGuildManager::StartGuild);
    case BackName::Runner:
      // InitRunGame also uses services directly, outside Tell, so errors of the whole method are
      // caught here.
      return void(CatchAndLog("the run game", [&] { InitRunGame(); }));
    default:
      return;
  }
}

// ---- the run game (heroes fight their way along a road)

void FeatureStarter::InitRunGame() {
  if (auto features = _ioc.TryGetClass<player::IFeatureManager>()) {
    if (features->IsFeatureUnlocked(FeatureType::runner))
      Tell(_ioc, &rungame::IRunGameFacadeManager::InitRunSession);
    else
      features->onFeatureStatusChanged.AddListener(this, &FeatureStarter::OnFeatureStatusChanged);
  }
  // Independent of the check above: the listener is added even while the feature is locked.
  if (auto heroes = _ioc.TryGetClass<rungame::IRunGameCharacterManager>())
    heroes->onReadyToStart.AddListener(this, &FeatureStarter::StartRun,
                                       TavrekEventListenerStrategy::SessionOneShot);
}

void FeatureStarter::OnFeatureStatusChanged(const player::Feature& feature) {
  if (feature.type != FeatureType::runner) return;
  // Removed before the server is checked, so later changes don't begin another session from here.
  // If the server isn't open now, StartAt calls InitRunGame when it opens, and that reads the
  // feature's status again.
  _ioc.Require<player::IFeatureManager>().onFeatureStatusChanged.RemoveListener(
      this, &FeatureStarter::OnFeatureStatusChanged);
  if (_server.IsOpen(BackName::Runner)) Tell(_ioc, &rungame::IRunGameFacadeManager::InitRunSession);
}

void FeatureStarter::StartRun() {
  if (_ioc.Require<rungame::IRunGameCharacterManager>().hasPendingTeam())
    Tell(_ioc, &rungame::IRunGameManager::StartGame, rungame::GameVisualMode::LogicOnly);
  else
    ShowBossBadge();
}

// If a boss is available, shows its badge, or removes it if the player hasn't unlocked bosses yet. While
// heroes are in the run game, RunGameSegmentSystem does this.
void FeatureStarter::ShowBossBadge() {
  // Without an available boss, neither command is sent and the badge stays as it is.
  if (!_ioc.Require<rungame::IRunGameFacadeManager>().isBossAvailable()) return;
  const std::string badge = commands::NotificationHelper::RUN_GAME_BOSS_AVAILABLE;
  auto& dispatcher = _ioc.Require<commands::IRKCommandDispatcher>();
  if (_ioc.Require<player::IFeatureManager>().IsFeatureUnlocked(FeatureType::runner_boss))
    dispatcher.DispatchCommand(commands::NewNotificationCommand{.pattern = badge});
  else
    dispatcher.DispatchCommand(commands::DisposeNotificationCommand{.pattern = badge});
}

}  // namespace core
