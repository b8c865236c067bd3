/*
 * Plays sieges of the town by script: how they share time with the wagon, how a fight ends, and
 * what remains of it after a restart or while the server hasn't decided. Script lines run in
 * order, and between them C++ checks look at what is easier to read from the game's services, such
 * as counters, buffs and the positions of buildings.
 */
#include "engine/scene/Navigation.h"
#include "engine/scene/Transform.h"
#include "game/buffs/IBuffService.h"
#include "game/economy/ICounterService.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/towndefence/FinishBattleState.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "gui/town/city/BuildingView.h"
#include "gui/town/city/IBuildingViewService.h"
#include "tests/support/PlayedGame.h"

using namespace town_gui;

TEST_CASE("a wagon that the player doesn't use leaves before a siege; every battle leads back to the shop") {
  demo::PlayedGame game(
      "as veteran\n"
      R"(given {"data": {"wagonComes": true}})");
  // The wagon must be on the screen before sieges are switched on, or its absence later would
  // prove nothing. The server then reports the siege as finished before the player taps
  // startButton, and the shop must still come within two minutes.
  game.Play(R"(until WagonGameEventWidgetView
               given {"data": {"siegesCome": true}}
               until TownDefenceStartWindow
               expect no WagonGameEventWidgetView
               tap startBattleButton
               until TowerDefenceGuiWindow
               allow "Can't finish defence on stage finish"
               say xclient.sync.town_defence {"instance": {"uid": 1, "status": "finish", "started_at": "$time", "duration": 60}}
               tap startButton
               until ShopGuiWindow 2m)");
}

TEST_CASE("an ignored siege takes turns with the wagon, and hordes walk around buildings") {
  demo::PlayedGame game(
      "as veteran\n"
      R"(given {"data": {"siegesCome": true, "wagonComes": true}})");
  // The two events must not show together: 20 seconds after the siege is closed there is still no
  // wagon, an hour later the wagon has replaced the siege, and 31 minutes after that the siege is
  // back.
  game.Play(R"(until TownDefenceStartWindow
               tap TownDefenceStartWindow/closeButton
               wait 20
               expect no WagonGameEventWidgetView
               jump 1h
               until WagonGameEventWidgetView
               expect no defenceWidget
               jump 31m
               until defenceWidget
               expect no WagonGameEventWidgetView)");
  CHECK(game.Get<player::IResourceLimitService>().GetResourceLimit(ResourceType::defence_supply) == 120);

  game.Play("tap defenceWidget/button \n tap startBattleButton \n until TowerDefenceGuiWindow");
  const auto& buildings = game.Get<IBuildingViewService>().buildings();
  const std::vector<Vector3> way = FindRoute({20.5f, 0, -12}, {-8.3f, 0, -10});  // leads around the weavery
  float nearest = INFINITY;
  // Samples each leg in steps of 2% and keeps the smallest distance to a building. The corners
  // alone wouldn't show a leg that cuts through a building between them.
  for (size_t leg = 1; leg < way.size(); ++leg)
    for (float part = 0; part < 1; part += 0.02f)
      for (const auto& [ident, view] : buildings)
        if (ident != "scrapyard")
          nearest =
              std::min(nearest, Distance(Lerp(way[leg - 1], way[leg], part), view->transform().position()));
  CHECK(nearest > 3.5f);
}

TEST_CASE("a fought siege counts even if the game ends before its result arrives") {
  demo::PlayedGame game(
      "as veteran\n"
      R"(given {"data": {"siegesCome": true}})");
  game.Play("until TownDefenceStartWindow \n tap startBattleButton \n until TowerDefenceGuiWindow");
  // Nothing is played between this call and the restart, so the script gives the result no time to
  // arrive.
  game.Get<towndefence::ITownDefenceMetaManager>().FinishTownBattle({.towersState = {{"weavery", 0}}});
  for (int start = 0; start < 2; ++start) {  // the second start must not count the siege again
    game.Play("restart");
    CHECK(game.Get<economy::ICounterService>().GetCounter("town_defence_finish") == 1);
    CHECK(std::ranges::count(game.Get<buffs::IBuffService>().GetBuffs(), "town_defence_1000",
                             &buffs::Buff::sourceIdent) == 1);
  }
}

TEST_CASE("while the server decides the result of a siege, the player can go on playing") {
  // The scripted answer is put off by 999, far beyond the 65 that the script waits, so the siege
  // stays undecided for the whole case.
  demo::PlayedGame game(
      "as veteran\n"
      R"(given {"data": {"siegesCome": true}, "answers":
                {"xserver.run_auto_battle_town_defence": {"after": 999, "xclient.transaction_rollback": {}}}})");
  // The request is found once and then no longer, so the second look covers only what was sent
  // since the first: an undecided request must not be repeated. The counters that arrive
  // afterwards must be kept all the same.
  game.Play(R"(until TownDefenceStartWindow
               tap autoBattleButton
               expect sent xserver.run_auto_battle_town_defence
               tap "Goods"
               wait 65
               expect ready
               expect no sent xserver.run_auto_battle_town_defence
               say xclient.sync.counters {"counters": {"items_sold": {"s": "4201"}}}
               expect kept xclient.sync.counters "4201")");
}
