#pragma once

#include "gui/core/Presenter.h"
#include "gui/guild/bounty/BountyCards.h"
#include "gui/widgets/lists/Carousel.h"

namespace guild {
class IGuildBountyBoardManager;
}
namespace payloads {
struct RKUserInfo;
}
namespace player {
class IUserInfoService;
}

namespace guild_gui {

// Shows the guild's points towards its next reward, and which members have earned them, the best first.
// Points that are added while the window is open aren't shown.
class BountyBoardMilestonePresenter final : public Presenter {
 public:
  BountyBoardMilestonePresenter(IGuildBountyBoardManager& board, player::IUserInfoService& users)
      : _board(board), _users(users) {}
  void ShowWindow();

 private:
  using ParticipantViewModel = MilestoneParticipantItem::Model;
  void OnUsers(const OrderedMap<int64_t, RKUserInfo>& answer);

  IGuildBountyBoardManager& _board;
  player::IUserInfoService& _users;
  OrderedMap<int64_t, uint32_t> _scores;  // the scores of members who have no row yet
  Carousel<ParticipantViewModel, MilestoneParticipantItem> _rows;
};

}  // namespace guild_gui
