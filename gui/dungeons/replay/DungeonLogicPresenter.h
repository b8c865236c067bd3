#pragma once

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "gui/dungeons/replay/IDungeonLogicContextProvider.h"
#include "gui/dungeons/replay/LogsPlayer.h"
#include "gui/widgets/animation/TweenAnimationWatcher.h"
namespace core {
class ISessionTickProvider;
}

namespace dungeons_gui {

// Plays the log of a dungeon run. Pauses when all characters have appeared on the map, and at the end.
class DungeonLogsPlayer final : public LogsPlayer<RKDungeonLog, IDungeonLogicContextProvider> {
  void BeforePlayed() override;
  Action CreateFor(const RKDungeonLog& log) override;
  void OnLogProcessed(const RKDungeonLog& log) override;

  ptrdiff_t _logsToSetUp = 0;
};

// Plays the replay of a dungeon run. If the client has to reconnect, the replay stops without raising
// onFinish.
class DungeonLogicPresenter final : public IDungeonLogicContextProvider {
 public:
  // The map must outlive this object, and the window must exist until Dispose.
  DungeonLogicPresenter(std::shared_ptr<const RKDungeonRun> run, DungeonMapPresenter& map,
                        IDungeonRunWindowAdaptor& window)
      : _run(std::move(run)), _map(map), _window(window) {}

  Event<> onFinish;

  void Initialize(ISessionTickProvider& ticks, IRKCommandDispatcher& dispatcher);
  // Stops the replay. All animations stop where they are.
  void Dispose();

  heroes::ICharacterManager& characterManager() override;
  DungeonMapPresenter& map() override { return _map; }
  IGUILoader& guiLoader() override;
  const RKRunTeam& team() const override { return _run->team; }
  IDungeonRunWindowAdaptor& windowAdaptor() override { return _window; }
  Ref<TweenAnimationWatcher> animationWatcher() override { return &_animationWatcher; }
  const std::vector<std::string>& hazards() const override { return _run->hazards; }
  DungeonLogicData& dungeonLogicData() override { return _data; }

 private:
  void UpdateLogic();

  const std::shared_ptr<const RKDungeonRun> _run;
  DungeonMapPresenter& _map;
  IDungeonRunWindowAdaptor& _window;
  DungeonLogsPlayer _player;
  DungeonLogicData _data;
  TweenAnimationWatcher _animationWatcher;
  Subscription _tick;
};

}  // namespace dungeons_gui
