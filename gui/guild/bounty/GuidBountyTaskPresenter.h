#pragma once

#include "game/guild/bounty/GuildBountyTask.h"
#include "gui/core/Presenter.h"

namespace commands {
class IServerTimeModel;
}
namespace goals {
class IQuestService;
}
namespace guild {
class IGuildBountyBoardManager;
}
namespace player {
class IUserInfoService;
}

namespace guild_gui {

class GuidBountyTaskInfoWindow;

// Shows a task of the guild's board. If nobody has taken it, the player can, or go on to other free tasks.
class GuidBountyTaskPresenter final : public Presenter {
 public:
  GuidBountyTaskPresenter(IGuildBountyBoardManager& board, IServerTimeModel& serverTime,
                          player::IUserInfoService& users, goals::IQuestService& quests)
      : _board(board), _serverTime(serverTime), _users(users), _quests(quests) {}
  // Nothing opens for a task that isn't on the board.
  void ShowWindow(uint32_t taskId);

 private:
  void SetTask(const GuildBountyTask& task);
  bool IsAlive(const GuildBountyTask& task) const;
  std::vector<BountyTaskPtr> AvailableTasks() const;
  void OnNext(int shift);
  void Check(const BountyTaskPtr& task);

  IGuildBountyBoardManager& _board;
  IServerTimeModel& _serverTime;
  player::IUserInfoService& _users;
  goals::IQuestService& _quests;
  Ref<GuidBountyTaskInfoWindow> _window;
  uint32_t _currentTaskId = 0;
};

}  // namespace guild_gui
