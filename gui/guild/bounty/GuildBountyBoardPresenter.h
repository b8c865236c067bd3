#pragma once

#include <optional>

#include "game/guild/bounty/GuildBountyTask.h"
#include "gui/core/Presenter.h"
#include "gui/widgets/lists/Carousel.h"

namespace commands {
class IRKCommandDispatcher;
class IServerTimeModel;
}  // namespace commands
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

class GuildBountyBoardWindow;

// Shows the guild's tasks: the player's own, free ones, and those of other members. Here the player collects
// the rewards of his task and of the whole guild.
class GuildBountyBoardPresenter final : public Presenter {
 public:
  GuildBountyBoardPresenter(IServerTimeModel& serverTime, IGuildBountyBoardManager& board,
                            player::IUserInfoService& users, goals::IQuestService& quests,
                            IRKCommandDispatcher& dispatcher);
  void ShowWindow();

 private:
  bool isOpen() const;
  std::vector<BountyTaskPtr> RefreshData();
  void FullRefresh(bool scrollToUp);
  void Fill(BaseScrollElement& cell, const BountyTaskPtr& task);
  void UpdateMileStone();

  void OnBountyClick(const BountyTaskPtr& clicked);
  bool TryClaim(const BountyTaskPtr& task);
  bool IsBusy() const;

  IServerTimeModel& _serverTime;
  IGuildBountyBoardManager& _board;
  goals::IQuestService& _quests;
  IRKCommandDispatcher& _dispatcher;
  const int64_t _playerId;

  Ref<GuildBountyBoardWindow> _window;
  Carousel<BountyTaskPtr> _cards;
  bool _userHasTask = false;
  std::optional<uint32_t> _claimedTask;  // the task whose reward was claimed last
};

}  // namespace guild_gui
