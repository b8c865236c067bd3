/*
 * Plays the food wagon's mini-game against scripted servers, from the widget in the shop to the
 * prizes and back, and breaks it off at many points on the way. In the fixture, Brief opens the
 * briefing, Begin goes on into a round, EndWith finishes it with a chosen score, and CheckHome
 * proves that the player has a working shop again. Taps go through the script, while the score and
 * the end of a level are set directly on the facade. The helpers that read state() look into the
 * facade's game loop, so they are used once a round runs.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "core/scenes/ISceneController.h"
#include "demo/FakeServers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "game/wagon/IWagonGameFacade.h"
#include "game/wagon/WagonGameData.h"
#include "game/wagon/customers/WagonOrderEntity.h"
#include "game/wagon/furniture/WagonFurniture.h"
#include "game/wagon/furniture/WagonProductView.h"
#include "game/wagon/player/WagonPlayer.h"
#include "game/wagon/session/WagonGameFacade.h"
#include "game/wagon/simulation/WagonGameLoop.h"
#include "libs/base/Text.h"
#include "tests/support/PlayedGame.h"

using namespace wagon;

namespace {

// The food wagon's first round lasts a minute, and gives stars at 25, 70 and 120 points. An order brings 150%
// of its points until the customer has lost 45% of his patience, 120% until 75%, and then 100%.
struct Wagon : demo::PlayedGame {
  explicit Wagon(const std::string& pictures = "")
      : PlayedGame(
            "as veteran\n"
            R"(given {"data": {"wagonComes": true}})",
            pictures) {
    Play("until WagonGameEventWidgetView");
  }

  IWagonGameFacade& facade() { return Get<IWagonGameFacade>(); }
  const WagonGameState& state() { return facade().wagonGameLoop()->gameState(); }
  std::string carried() {
    return state().player->carryingProduct() ? state().player->carryingProduct()->key() : "";
  }
  // Counts commands by their beginning, so a longer name that starts with the same text would
  // count too.
  int64_t Sent(std::string_view name) {
    return std::ranges::count_if(client().commands,
                                 [&](const std::string& it) { return it.starts_with(name); });
  }

  void Brief() { Play("tap WagonGameEventWidgetView/clickButton \n until WagonGameStartWindow"); }
  // Ends only when run_game is sent, so the countdown is over and the cook can be used at once.
  void Begin() {
    Brief();
    Play("tap WagonGameStartWindow/start \n tap \"Got it\" \n until sent xserver.run_game");
  }
  // Sends the cook to a piece and waits until he has no target left. The first wait lets the tap
  // set the target; without it, the check could find none yet and return before he starts. The
  // last one leaves time for the use to take effect.
  void Use(const std::string& piece) {
    Play("tap " + piece + "\n wait 0.2");
    REQUIRE(client().Until([&] { return !state().player->currentTargetPosition(); }, 5));
    Play("wait 0.1");
  }
  // Products are JSON text with their own quotes, and a text in `more` must begin with a comma, as
  // both are pasted into the message. The double braces come out as single ones. The uid also
  // makes the name to tap: 3 becomes "guest3".
  void Order(int uid, std::string_view products, double patience = 40, std::string_view more = "") {
    Play(Format(
        R"(say xclient.spawn_customer {{"uid": {0}, "ident": "guest{0}", "products": [{1}], "wait_time": {2}{3}}})",
        uid, products, patience, more));
  }
  // Adds to the score that the round already has. In a fresh round, 120 gives three stars, 30
  // gives one and 0 gives none.
  void EndWith(int32_t score) {
    facade().AddScore(score);
    facade().CompleteCurrentLevel();
    Play("wait 1 \n tap WagonEndWindow/scoreText");  // closes the tooltip
  }
  // Must be called before exitButton is tapped, because that tap sends finish_game.
  void RefuseStars() {
    Play(R"(given {"answers": {"xserver.finish_game": {"xclient.transaction_rollback": {}}}})");
  }
  // Works from wherever the wagon was left: it first waits for the connection and the shop. The
  // tap on "Goods" must then make the shop's window go away, which shows that taps get through
  // again. The wagon's scene must be unloaded, not just inactive.
  void CheckHome() {
    Play(
        "until ready \n until ShopGuiWindow \n wait 1 \n expect input \n expect no WagonGuiWindow \n expect "
        "no WagonEndWindow");
    Play("expect no WagonPreviewWindow \n tap \"Goods\" \n expect no ShopGuiWindow");
    CHECK(Get<ISceneController>().ActiveScene() == SceneType::shopScene);
    CHECK(!facade().IsInWagonMiniGame());
    CHECK(!TheScenes().Find("wagon_0"));
  }
};

}  // namespace

TEST_CASE_FIXTURE(Wagon, "the wagon's furniture gives and takes food, or refuses it") {
  Begin();
  Use("lemonade_dispenser");
  Use("bun_dispenser");  // refused: the player's hands are full
  Use("hot_dog_bench");  // refused: hot dogs contain no lemonade
  CHECK(carried() == "lemonade");
  Use("shelf_0");
  CHECK(carried() == "");

  // The dispenser holds two glasses. The first is on the shelf by now, so the next use takes the
  // last one and starts the cooling.
  const WagonDispenser& tap = *state().dispensers.at(2);
  Use("lemonade_dispenser");
  CHECK(tap.charges() == 0);
  // Empties the cook's hands, so that only the cooling can be the reason for the next refusal.
  Use("trash_bin_0");
  Use("lemonade_dispenser");  // refused: it is cooling down
  CHECK(carried() == "");
  Play("expect timerPanel \n until no timerPanel 5");
  CHECK(tap.charges() == 2);

  Use("bun_dispenser");
  Use("hot_dog_bench");
  Use("bun_dispenser");
  Use("hot_dog_bench");  // refused: it already has a bun
  Use("shelf_0");        // refused: the lemonade is there
  CHECK(carried() == "bun");
  Use("trash_bin_0");
  Use("shelf_0");
  CHECK(carried() == "lemonade");
}

TEST_CASE_FIXTURE(Wagon, "if the server's answer was lost, a later tap opens the briefing, and only once") {
  demo::FakeBackEnds& backEnds = client().town().backEnds();
  // An empty list of answers leaves the request without a reply, while nullopt leaves other
  // commands to their usual answers.
  backEnds.standIn = [](const network::RKMessage& command) {
    return command.cmd_id == "xserver.prepare_wagon_game_instance"
               ? std::optional(std::vector<demo::Answer>())
               : std::nullopt;
  };
  for (int i = 0; i < 3; ++i) Play("tap WagonGameEventWidgetView/clickButton \n wait 2");
  CHECK(Sent("xserver.prepare_wagon_game_instance") == 1);  // a second request would begin another round
  backEnds.standIn = nullptr;
  Play("wait 5");
  Brief();
  // Once the briefing is closed, no second one may come up from the earlier taps.
  Play("wait 1 \n key back \n wait 1 \n expect no WagonGameStartWindow");
}

TEST_CASE_FIXTURE(
    Wagon, "a tap while the cook walks is queued, and a second tap on the same target interrupts the walk") {
  Begin();
  WagonPlayer& cook = *state().player;
  WagonDispenser &buns = *state().dispensers.at(0), &sausages = *state().dispensers.at(1);
  // After 0.15 seconds the cook is still on his way to the bin, so the input that follows is
  // queued.
  cook.SetInput(*state().trashBins.at(0));
  Play("wait 0.15");
  cook.SetInput(buns);

  SUBCASE("a tap on another target replaces the queued one") {
    // If the buns stayed in the queue, he would take a bun first, and his full hands would then
    // refuse the sausage.
    cook.SetInput(sausages);
    CHECK(!cook.interruptPath());
    Play("wait 3");
    CHECK(carried() == "sausage");
  }
  SUBCASE("a second tap on the same target") {
    cook.SetInput(buns);
    // Nothing has been used in this round yet, so the first entity to appear here shows whether
    // the walk to the bin was broken off.
    REQUIRE(client().Until([&] { return bool(cook.lastUsedEntity()); }, 3));
    CHECK(cook.lastUsedEntity() == &buns);
  }
}

TEST_CASE_FIXTURE(Wagon, "the pay for an order depends on how fast it is served") {
  struct Case {
    const char *products, *more;
    double waits;
    int32_t pays;
  };
  Begin();
  int uid = 0;
  // A lemonade alone brings 5, as the partial order shows. With the bonus of 15 that makes 20:
  // served at once it pays 150%, or 30. After 5.5 of 10 seconds, 45% of the patience is gone but
  // not yet 75%, so it pays 120%, or 24.
  for (Case order : {Case{R"("lemonade")", R"(, "bonus_score": 15)", 0, 30},
                     {R"("lemonade")", R"(, "bonus_score": 15)", 5.5, 24},
                     {R"("lemonade")", R"(, "bonus_score": 45, "in_hurry": 1)", 0, 25},
                     {R"("hot_dog", "lemonade")", R"(, "bonus_score": 15)", 3, 5},  // gets only lemonade
                     {R"("hot_dog")", "", 0, 0}}) {
    CAPTURE(uid);
    // Five orders take longer than the round's minute, so each one brings more time.
    facade().wagonGameLoop()->AddTime(30);
    int32_t before = state().score;
    REQUIRE(client().Until([&] { return !state().dispensers.at(2)->timer.active; }, 6));
    // Fetched before the guest comes, so that the walk to the dispenser doesn't use up his
    // patience.
    Use("lemonade_dispenser");
    Order(++uid, order.products, 10, order.more);
    REQUIRE(client().Until([&] { return !state().orders.empty(); }, 10));
    client().Pass(order.waits);
    const std::shared_ptr<WagonOrderEntity> open = state().orders.front();
    const float patience = open->timer.timeLeft;
    Use(Format("guest{0}", uid));
    // A guest with a part of his order waits longer for the rest.
    if (order.pays == 5) CHECK(open->timer.timeLeft > patience);
    // A guest who didn't get his whole order leaves only when his patience ends, hence the long
    // limit.
    REQUIRE(client().Until([&] { return state().customers.empty(); }, 30));
    CHECK(state().score - before == order.pays);
  }
  CHECK(carried() == "lemonade");
  // The partial order counts as a deal too. The last guest wanted no lemonade, so he leaves
  // without one and the cook keeps the glass.
  CHECK(Sent("xserver.deal_complete") == 4);
  CHECK(Sent("xserver.customer_leave") == 5);
}

TEST_CASE_FIXTURE(Wagon, "customers wait for a place at the wagon, and invalid ones don't block others") {
  Begin();
  Play("allow \"unknown product caviar\" \n allow \"Customer uid 1 is already in completed list\"");
  Order(9, R"("caviar")");
  // Guests 1 to 5 are valid, but there are three places. Guests 1 and 2 give up after 4 seconds,
  // so in the end 3, 4 and 5 stand there. Neither the guest with the unknown product nor the
  // second guest 1 may hold a place or report a leave.
  for (int uid : {1, 1, 2, 3, 4, 5}) Order(uid, R"("hot_dog")", uid < 3 ? 4 : 40);
  Play("wait 1");
  CHECK(state().customers.size() == 3);
  Play("wait 18");
  CHECK(state().orders.size() == 3);
  CHECK(state().customers.size() == 3);
  CHECK(Sent("xserver.customer_leave") == 2);
}

TEST_CASE_FIXTURE(Wagon,
                  "stars can be put on prizes and taken back, and the most expensive is bought first") {
  Begin();
  EndWith(120);
  // The three stars don't pay for the prizes of row 1 and row 3 together. A second tap on row 1
  // takes its stars back, and then row 3 and row 2 both fit.
  Play(R"(expect no buyAdditionalTimeButton
          tap rewardRows1/items1
          tap rewardRows3/items2
          expect "Not enough wagon stars"
          tap rewardRows1/items1
          tap rewardRows3/items2
          tap rewardRows2/items2
          tap exitButton
          expect sent xserver.finish_game "\"stars\":3"
          expect sent xserver.buy_lots_wagon_game_store "[4,1]")");
  TakeRewards();
  CheckHome();
}

TEST_CASE_FIXTURE(Wagon, "the player gets back to his shop, whenever the wagon's event ends") {
  const std::string end = "say xclient.wagon_game.destroy \n wait 0.2 \n";
  SUBCASE("before the briefing comes") {
    // The delay keeps the briefing on its way while the event ends, and the later wait would
    // reveal one that still opens.
    Play("trouble {\"delay\": 2} \n tap WagonGameEventWidgetView/clickButton \n wait 3 \n trouble {}");
    Play(end + "wait 3 \n expect no WagonGameStartWindow");
  }
  SUBCASE("at the briefing") {
    Brief();
    Play(end);
  }
  SUBCASE("in the middle of a round") {
    Begin();
    Order(1, R"("hot_dog")", 100);
    Play(end + "wait 55 \n expect WagonGuiWindow");
  }
  SUBCASE("before the player leaves") {
    Begin();
    EndWith(30);
    Play(end + R"(allow "Wagon data is null"
                  tap rewardRows3/items1
                  tap exitButton
                  expect warning)");
  }
  SUBCASE("before the player buys more time") {
    Begin();
    EndWith(0);
    Play(end + "tap buyAdditionalTimeButton \n expect warning");
  }
  SUBCASE("while the player waits for his stars") {
    Begin();
    EndWith(0);
    RefuseStars();
    Play("tap exitButton \n wait 1 \n expect no input \n" + end);
  }
  CheckHome();
}

TEST_CASE_FIXTURE(Wagon, "if the wagon's server can't be reached, the player is told so and can leave") {
  const std::string away = R"(allow "ClosedByServer"
                              allow "out of order"
                              allow "not yet established"
                              trouble {"refusedBacks": ["wagongame"]}
                              expect "The town doesn't answer")";
  SUBCASE("before the player enters") {
    Play(R"(allow "ClosedByServer"
            trouble {"refusedBacks": ["wagongame"]}
            wait 1
            tap WagonGameEventWidgetView/clickButton
            expect "The town doesn't answer"
            trouble {}
            wait 20
            expect no WagonGameStartWindow)");
  }
  SUBCASE("since the countdown") {
    Brief();
    Play("tap WagonGameStartWindow/start \n tap \"Got it\" \n until WagonPreviewWindow/\"2\" \n" + away);
  }
  SUBCASE("since the round has begun") {
    Begin();
    Play(away + "\n until WagonEndWindow 2m \n tap exitButton");
  }
  CheckHome();
}

TEST_CASE_FIXTURE(Wagon, "a player who gets no stars from the server can leave, and play again") {
  Begin();
  EndWith(0);
  RefuseStars();
  Play("tap exitButton \n wait 11 \n tap \"Stop waiting\"");
  CheckHome();
  CHECK(facade().IsEventAvailable());
}

TEST_CASE_FIXTURE(Wagon, "the player gets his chosen prizes, even if he stops waiting for his stars") {
  Begin();
  EndWith(120);
  // Only what is sent within 0.1 second of the exit gets the delay of 13. So the player stops
  // waiting before his stars arrive, and the purchase must still follow once he is back in the
  // shop.
  Play(R"(tap rewardRows1/items1
          trouble {"delay": 13}
          tap exitButton
          wait 0.1
          trouble {}
          until "Stop waiting"
          tap "Stop waiting"
          until ShopGuiWindow
          until sent xserver.buy_lots_wagon_game_store)");
  TakeRewards();
  CheckHome();
}

TEST_CASE_FIXTURE(Wagon, "if the connection breaks in the wagon, the player returns to his shop") {
  Brief();
  SUBCASE("while its scene loads") {
    facade().RunLoadedGame({});
    facade().Clear();
    Play("wait 0.5");
    CHECK(!facade().IsInWagonMiniGame());
  }
  SUBCASE("in the tutorial") { Play("tap \"Start\" \n until WagonTutorialWindow"); }
  SUBCASE("in the middle of a round") {
    Play("tap \"Start\" \n tap \"Got it\" \n until sent xserver.run_game");
    Play("cut \n wait 3");  // a short break changes nothing
    Order(1, R"("hot_dog")");
    Use("bun_dispenser");
    CHECK(state().customers.size() == 1);
  }
  SUBCASE("while the player waits for his stars") {
    Play("tap \"Start\" \n tap \"Got it\" \n until sent xserver.run_game");
    EndWith(0);
    Play("trouble {\"silent\": true} \n tap exitButton");
  }
  // The silence must last until the game itself gives up the connection. Only then is it lifted,
  // as CheckHome needs a connection that is ready again.
  Play("trouble {\"silent\": true} \n until no ready 2m \n trouble {}");
  CheckHome();
  CHECK(facade().IsEventAvailable());
}

TEST_CASE_FIXTURE(Wagon, "an interrupted round begins again with the time that was bought") {
  Begin();
  EndWith(0);
  // The round's 60 seconds and the 30 that were bought make 1m 30s, which must survive the
  // restart.
  Play(R"(tap buyAdditionalTimeButton
          wait 1
          restart
          tap WagonGameEventWidgetView/clickButton
          expect sent xserver.init_game "\"is_retry\":true"
          expect timer/"1m 30s"
          tap "Continue"
          until WagonTutorialWindow)");
}

TEST_CASE("a developer can start any level of the wagon") {
  Wagon game("wagon_levels");
  static_cast<WagonGameFacade&>(game.facade()).CreateDebugModule();
  game.facade().LoadGameDebug("lunch_rush");
  game.Play(R"(given {"data": {"customersCome": true}}
               until sent xserver.run_game
               wait 20)");
  CHECK(game.state().workbenches.size() == 2);
  for (const char* piece :
       {"lettuce_dispenser", "salad_roll_bench", "lemonade_dispenser", "shelf_0#1", "bun_dispenser"})
    game.Use(piece);
  game.Play("shot lunch_rush");
  // Adds the bun to the lettuce. The bench then needs a few seconds, and the next use, with empty
  // hands, takes the finished roll.
  game.Use("salad_roll_bench");
  game.Play("wait 3.5 \n shot ready");
  game.Use("salad_roll_bench");
  CHECK(game.carried() == "salad_roll");
}
