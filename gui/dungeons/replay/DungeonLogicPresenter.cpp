/*
 * Advances a replay on the session tick, turning the records of the log into actions through the
 * factory. Once the player reports completion, the presenter stops itself and raises onFinish.
 * Initialize has to come first, since it binds the log and subscribes to the tick.
 */
#include "gui/dungeons/replay/DungeonLogicPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "core/loop/ISessionTickProvider.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/core/IGUILoader.h"
#include "gui/dungeons/map/DungeonMapPresenter.h"
#include "gui/dungeons/replay/DungeonActionsFactory.h"

namespace dungeons_gui {

namespace {

RKDungeonLog Pause() { return {{LogTypes::wait_for_seconds, FromJson<AnyRecord>("2.0")}}; }

}  // namespace

void DungeonLogsPlayer::BeforePlayed() {
  // With three such records, the third one processed brings the counter to 0 and triggers the
  // pause. A log without them never triggers it.
  _logsToSetUp = std::ranges::count(_logs, LogTypes::character_to_check, &RKDungeonLog::type);
  _logs.push_back(Pause());
}

DungeonLogsPlayer::Action DungeonLogsPlayer::CreateFor(const RKDungeonLog& log) {
  return DungeonActionsFactory::CreateFor(log);
}

void DungeonLogsPlayer::OnLogProcessed(const RKDungeonLog& log) {
  // The type is tested first, so other records don't lower the counter.
  if (log.type != LogTypes::character_to_check || --_logsToSetUp != 0) return;
  _context->map().HideChecksWithoutCharactersAndSpawnNoCheck();
  InsertLogAfterCurrent(Pause());
}

void DungeonLogicPresenter::Initialize(ISessionTickProvider& ticks, IRKCommandDispatcher& dispatcher) {
  _player.Bind(_run->logs, *this);
  _tick = ticks.OnSessionTick.Add([this] { UpdateLogic(); });
  dispatcher.onPreConnect.Add(this, &DungeonLogicPresenter::Dispose);
}

void DungeonLogicPresenter::UpdateLogic() {
  if (_player.Update() != ActionPlayerState::Completed) return;
  // Disposing first ends the tick subscription before listeners run. A listener may cause a second
  // Dispose, which finds nothing left to stop.
  Dispose();
  onFinish.Raise();
}

void DungeonLogicPresenter::Dispose() {
  _tick = {};
  _animationWatcher.KillAll();
}

heroes::ICharacterManager& DungeonLogicPresenter::characterManager() {
  return *LazyInjection<heroes::ICharacterManager>();
}

IGUILoader& DungeonLogicPresenter::guiLoader() { return *LazyInjection<IGUILoader>(); }

}  // namespace dungeons_gui
