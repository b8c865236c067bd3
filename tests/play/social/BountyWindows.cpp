/*
 * Plays the guild's bounty board and the window of its milestone: taking a task, finishing it,
 * collecting rewards, and seeing other members' tasks run out. Each test starts with the board
 * already open. Progress and server data are then fed in from outside the windows, and the scripts
 * check that the lists follow without being opened again.
 */
#include "core/commands/payloads/goals/CustomerTriggers.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "game/guild/bounty/IGuildBountyBoardManager.h"
#include "game/player/IUserInfoService.h"
#include "gui/guild/bounty/BountyBoardMilestonePresenter.h"
#include "gui/guild/bounty/GuildBountyBoardPresenter.h"
#include "tests/play/social/SocialGame.h"

using namespace guild_gui;

namespace {

// Opens the guild's bounty board. Pictures go to build/tours/bounties/.
struct OpenBoard : SocialGame {
  OpenBoard() : SocialGame("member", "bounties") { NewPresenter<GuildBountyBoardPresenter>()->ShowWindow(); }
};

TEST_CASE_FIXTURE(OpenBoard, "a finished task and the milestone are each collected once") {
  Play(R"(tap button near "Hard bargain"
          tap acceptButton
          expect GuildBountyBoardMyTaskItem
          key back
          tap backgroundImage near "Add 5 surcharges"
          expect GuidBountyTaskInfoWindow/"Hard bargain"
          key back)");
  // The trigger is sent five times, which is what the task "Add 5 surcharges" asks for.
  Happen(payloads::CustomerActionTrigger{.action = CustomerActionType::surcharge,
                                         .actionItem = CustomerItem{"machete"}},
         5);
  // Read after the task is finished but before anything is collected, so the difference at the end
  // is the rewards alone.
  const int64_t favours = Have(ResourceType::guildcoin);
  // The answer is delayed by 3 seconds and the second tap comes after 1, while the first is still
  // waiting. It must neither collect again nor open the task's window.
  Play(R"(tap backgroundImage near "Add 5 surcharges"
          expect GuildBountyBoardMyTaskItem
          expect no GuildBountyBoardMyTaskItem#2
          expect GuildBountyBoardMyTaskItem/"Hard bargain"
          shot done
          trouble {"delay": 3}
          tap GuildBountyBoardMyTaskItem/button
          wait 1
          tap GuildBountyBoardMyTaskItem/button
          expect no GuidBountyTaskInfoWindow
          trouble {}
          expect no GuildBountyBoardMyTaskItem 5
          shot reached
          tap claimButton
          expect milestoneProgress/"0/9"
          wait 2
          tap progressContainer/infoButton
          expect empty
          shot no_points)");
  // Both rewards together are 85; collecting one of them twice would give more.
  CHECK(Have(ResourceType::guildcoin) == favours + 25 + 60);
}

TEST_CASE_FIXTURE(OpenBoard, "another member's task can't be taken, and disappears when its time is over") {
  Play(R"(tap GuildBountyBoardInProgressItem/button
          expect warning/"Somebody else has taken this task"
          jump 61m
          expect no GuildBountyBoardInProgressItem
          expect GuildBountyBoardFreeItem#4)");

  // A task also disappears if its time ends while it is scrolled out of sight.
  std::string tasks = R"("1": {"objective": {"goal": 1}, "assigned": 2001, "end_time": "$time+60"})";
  // Adds tasks 2 to 13, which makes the list long enough to scroll. Doubled braces become single
  // ones: for 2 the result is , "2": {"objective": {"goal": 1}}.
  for (int id = 2; id < 14; ++id) tasks += Format(R"(, "{0}": {{"objective": {{"goal": 1}}}})", id);
  Say("guild_bounty_board", Format(R"({{"data": {{{0}}}}})", tasks));
  // Task 1 ends after 60 seconds, so the jump of two minutes passes its end before the list is
  // scrolled.
  Play(R"(wait 1
          expect no GuildBountyBoardInProgressItem
          jump 2m
          fling GuildBountyBoardWindow/carouselView up 400
          wait 1
          fling GuildBountyBoardWindow/carouselView up 400
          wait 2
          expect no GuildBountyBoardInProgressItem)");
}

TEST_CASE_FIXTURE(OpenBoard,
                  "the list of a milestone's participants waits for the answer to its own request") {
  Play("wait 1");
  NewPresenter<BountyBoardMilestonePresenter>()->ShowWindow();
  // This is news about users that the window didn't ask for, and it is empty. If the window took
  // it as its answer, the three participants would be missing.
  Get<player::IUserInfoService>().onCustomUsersUpdated.Shoot({});
  Play("expect MilestoneParticipantItem#3 \n expect no MilestoneParticipantItem#4");
}

}  // namespace
