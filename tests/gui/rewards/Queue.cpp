/*
 * Dispatches one reward command to a queue service while a mock stands in for the scene
 * controller, and expects the handled command to come back although an error about the window is
 * reported.
 */
#include <doctest/doctest.h>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/scenes/MockSceneController.h"
#include "gui/rewards/RewardWindowsQueueService.h"
#include "tests/support/ExpectErrors.h"
#include "tests/support/OfflineGame.h"

namespace rewards_gui {
namespace {

struct GameWithoutWindows : demo::OfflineGame, Tracked {
  GameWithoutWindows() {
    ioc.Register<ISceneController, MockSceneController>();
    AddService<RewardWindowsQueueService, RewardWindowsQueueService>();
    Connect();
    dispatcher().AddHandler(this, &GameWithoutWindows::OnHandled);
  }
  void OnHandled(const economy::CommonRewardHandledCommand& command) { handled = command.handledReward; }
  economy::SharedReward handled;
};

TEST_CASE_FIXTURE(GameWithoutWindows, "a reward is acknowledged even if its window fails") {
  // Stands before the dispatch, so the error is already expected when it is raised.
  ExpectErrors expected("a reward's window");
  auto reward = std::make_shared<const Reward>(Reward{.type = RewardType::map_item, .item = "armchair"});
  dispatcher().DispatchCommand(economy::ShowCommonRewardCommand{
      .reward = reward, .context = {.handleContext = economy::RewardHandleContext::ForceShow}});
  Frame();
  // `reward` is a shared pointer, so this asks for the same object, not an equal one.
  CHECK(handled == reward);
  CHECK(TakeComplaints().find("a reward's window") != std::string::npos);
}

}  // namespace
}  // namespace rewards_gui
