/*
 * Plays the shell game against two prepared levels, first through its manager and then through its
 * windows. The fixture listens to the game's events and collects their names in a string, which
 * each check reads and empties, so the order of the calls decides what a check sees. The rewards
 * of the levels are compared with the player's gems after each way to end a game. Refusals of the
 * server are arranged before the step that they should hit. The last test needs no running game
 * and looks at the order of the prizes alone.
 */
#include "game/player/resources/IResourceService.h"
#include "game/shell/IShellGameManager.h"
#include "game/shell/ShellGameEvents.h"
#include "gui/shell/ShellGameRewardList.h"
#include "tests/support/Have.h"
#include "tests/support/PlayedGame.h"

using namespace shell;

namespace {

// A shell game with two levels. On the first the player wins 7 gems. On the second his first pick loses, and
// the next wins 20.
struct Arcade : demo::PlayedGame {
  Arcade()
      : PlayedGame(R"(as veteran
      given {"data": {"shellGame": {"inOrder": true, "levels": [
        {"shells": [{"win": 1, "rewards": [{"type": "resource", "item": "hard", "count": 7}]}, {"win": 0}]},
        {"retry_price": [{"type": "resource", "item": "hard", "count": 100}],
         "shells": [{"win": 0}, {"win": 1, "rewards": [{"type": "resource", "item": "hard", "count": 20}]}]}]}}})") {
    // The listener writes to _told, so the subscription is declared after that string and is
    // destroyed before it.
    _hearing = game().onNewShellEvent.AddListener([this](const ShellGameEventPtr& event, const auto&) {
      _told += (_told.empty() ? "" : " ") + std::string(NameOf(event->type()));
    });
  }
  IShellGameManager& game() { return Get<IShellGameManager>(); }
  player::IResourceService& resources() { return Get<player::IResourceService>(); }
  int64_t gems() { return Have(ResourceType::hard); }
  // Lets a second pass, so that the server's answers can arrive, and then hands over the names and
  // leaves an empty string. Each check therefore sees just what happened since the last one.
  std::string Told() {
    Play("wait 1");
    return std::exchange(_told, {});
  }
  // The pick is shell 0 each time. The levels are played in order, so their lists decide whether
  // it wins.
  std::string Roll() {
    game().RollShell(0);
    return Told();
  }

 private:
  std::string _told;
  Subscription _hearing;
};

// The second string ends with a space because a result is appended to it; the first stands alone
// or gets its own space.
const std::string Opening = "gameStarted LevelChanging levelStarted",
                  Opened = "shellPositonOpenStarted shellPositionOpenEnded ";

}  // namespace

TEST_CASE_FIXTURE(Arcade, "a shell game reports each of its steps, and gives its rewards unless it is lost") {
  const int64_t before = gems();
  game().StartNewGame(DealType::deal_soft);
  // With this kind of payment the start goes no further than its first event, and no game is under
  // way.
  CHECK(Told() == "gameStarted");
  CHECK_FALSE(game().HasStartedGame());
  // Without a game there is nothing to pay for. The next check would show an extra event if this
  // call did something.
  game().PayForRetry();
  game().StartNewGame(DealType::deal_guildcoin);
  CHECK(Told() == Opening);
  CHECK(Roll() == Opened + "rollWin LevelChanging levelStarted");
  CHECK(Roll() == Opened + "rollLoose");
  game().ContinueGame();
  // Going on after a loss repeats the opening and then the loss, so that a screen opened anew
  // learns where the game stands.
  CHECK(Told() == Opening + " rollLoose");

  // Impossible results: a shell that is open already, and two that don't exist.
  for (const char* position : {"0", "2", "-1"})
    Play(std::string("say xclient.shell_game.result {\"position\": ") + position + "}");
  CHECK(Told() == "");

  SUBCASE("the player gives up") {
    game().FinishGame();
    CHECK(Told() == "");
    // The 7 gems of the first level are lost as well.
    CHECK(gems() == before);
  }
  SUBCASE("the player can't pay") {
    // Leaves 99 gems, one less than the retry costs. The game then reports the loss again and
    // takes nothing.
    resources().RemoveResource(ResourceType::hard, before - 99);
    game().PayForRetry();
    CHECK(Told() == "rollLoose");
    CHECK(gems() == 99);
  }
  SUBCASE("the player pays, and wins all") {
    game().PayForRetry();
    CHECK(Told() == "levelStarted");
    CHECK(Roll() == Opened + "rollWin noLevelsLeft");
    CHECK_FALSE(game().RollShell(0));
    game().ContinueGame();
    CHECK(Told() == "gameStarted noLevelsLeft");
    game().FinishGame();
    // A second call must not pay out again: the sum below holds the 7 and 20 gems once.
    game().FinishGame();
    Told();
    CHECK(gems() == before - 100 + 27);
  }
  SUBCASE("the player pays, and leaves before the server has answered") {
    game().PayForRetry();
    game().FinishGame();
    // The call to finish came before the payment was answered, so it has to wait. The payment then
    // saves the 7 gems that were already won.
    CHECK(game().HasStartedGame());  // until the server has accepted the payment
    Told();
    CHECK(gems() == before - 100 + 7);
  }
}

TEST_CASE_FIXTURE(Arcade, "if the server refuses a step, the player can still use the screen") {
  // Makes the server answer one command with a rollback that isn't fatal. It has to be called
  // before the tap that sends the command.
  auto refuse = [this](const std::string& command) {
    Play("given {\"answers\": {\"xserver." + command +
         R"(": {"xclient.transaction_rollback": {"error_msg": "no", "fatal": 0}}}})");
  };
  Play("tap navigationButton \n tap areas/arcade/buttonProxy");
  SUBCASE("the start") {
    refuse("shell_game_start");
    Play("tap guildCoinPayButton \n expect \"The purchase has failed\"");
  }
  SUBCASE("a pick") {
    refuse("shell_game_loot");
    Play(R"(allow "Shell rolled with errors"
            tap guildCoinPayButton
            until "Choose a locker"
            tap 165,330
            expect "An error occurred.")");
  }
  SUBCASE("the end") {
    refuse("shell_game_finish");
    // Wins the first level, loses on the second and gives up. The refusal comes only then, and the
    // player must be able to leave from the window that returns.
    Play(R"(tap guildCoinPayButton
            until "Choose a locker"
            tap 165,330
            until endGameButton
            tap 165,330
            until looseButton
            tap looseButton
            tap exitButton
            tap continueButton
            expect "An error occurred."
            until looseButton
            key back)");
  }
  // Runs after each of the subcases: whatever was refused, the player has to end up in his shop.
  Play("until ShopGuiWindow 5 \n expect no ShellGameWindow");
}

TEST_CASE("prizes are listed with legendary ones first") {
  auto good = [](const char* rarity) {
    Reward reward{.type = RewardType::inv_item};
    reward.args.Set("rarity", rarity);
    return reward;
  };
  const std::vector<Reward> listed{
      good("legendary"), {.type = RewardType::resource}, {.type = RewardType::inv_misc}, good("epic"),
      good("common"),    {.type = RewardType::reagent},  {.type = RewardType::map_item}};
  // Compares neighbours by their weight, from low to high. Equal weights pass too, so the list
  // fixes the order of the groups and not the order within one.
  CHECK(std::ranges::is_sorted(listed, {}, &shell_gui::ShellGameRewardListPresenter::GetSortWeight));
}
