/*
 * Fills the milestone window in two stages. ShowWindow shows progress and reward at once, copies
 * the members' scores and asks for the members' user data. OnUsers then turns each arriving user
 * with a score into a row, as often as answers come. `_scores` links the two stages: it holds the
 * members still waited for, and shrinks with each answer.
 */
#include "gui/guild/bounty/BountyBoardMilestonePresenter.h"

#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "game/guild/bounty/IGuildBountyBoardManager.h"
#include "game/player/IUserInfoService.h"
#include "gui/guild/bounty/BountyWindows.h"
#include "libs/logging/CustomLog.h"

namespace guild_gui {

void BountyBoardMilestonePresenter::ShowWindow() {
  const RKBountyBoardMilestone* milestone = _board.milestone();
  // A goal of 0 or less is treated like a missing milestone, so the progress bar never gets such a
  // goal.
  if (!milestone || milestone->goal <= 0) return CustomLog::LogError("No milestone found");
  auto window = LoadWindow<BountyBoardMilestoneWindow>();
  window->SetMilestone(milestone->progress, milestone->goal,
                       milestone->rewards.empty() ? nullptr : &milestone->rewards.front());
  window->SetEmpty(milestone->history.empty());
  _rows.Init(window->carouselView);
  _rows.On(&MilestoneParticipantItem::onClick,
           [](const ParticipantViewModel& row) { ShowProfile(row.userId); });

  _scores = milestone->history;
  std::vector<int64_t> members;
  for (const auto& [userId, score] : _scores) members.push_back(userId);
  // The scores are stored and the listener is added before the request, so that even an immediate
  // answer finds both ready.
  _users.onCustomUsersUpdated.AddListener(this, &BountyBoardMilestonePresenter::OnUsers);
  if (!members.empty()) _users.UpdateCustomUsersInfo(members);
  window->Show();
}

// `answer` may also contain users that other classes have asked for.
void BountyBoardMilestonePresenter::OnUsers(const OrderedMap<int64_t, RKUserInfo>& answer) {
  // Starts from the rows already shown, because an answer may cover only some of the members. With
  // scores {7: 30, 8: 0, 9: 50} and an answer for 7 and 8, there is one row, for 7; 8 is dropped
  // and 9 still waits.
  std::vector<ParticipantViewModel> rows = _rows.items();
  for (const auto& [userId, user] : answer) {
    if (const uint32_t* score = _scores.Find(userId); score && *score > 0)
      rows.push_back({userId, user.nickname, user.avatar_ref, *score, userId == _users.currentUserId()});
    // Removing the member keeps a later answer from adding a second row. It must come after the
    // last use of `score`, which points into `_scores`.
    _scores.Remove(userId);
  }
  // An answer without new rows leaves the list untouched, so it isn't rebuilt for other classes'
  // requests.
  if (rows.size() == _rows.items().size()) return;
  // Members with equal scores keep their order, so earlier rows stay ahead of new ones.
  std::ranges::stable_sort(rows, std::greater(), &ParticipantViewModel::score);
  _rows.Show(std::move(rows));
}

}  // namespace guild_gui
