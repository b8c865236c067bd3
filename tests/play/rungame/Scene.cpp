/*
 * Plays the run game with its scene on the screen and checks that the picture agrees with the
 * run's state. The cases steer the run through its managers, wait for states of the encounter, and
 * then look for the car, the road's tiles and the units' views among the scene's objects. Exit and
 * Watch are also called in the middle of a case, because the scene must fit the run again whenever
 * the player comes back to it.
 */
#include "core/audio/AudioHelper.h"
#include "engine/scene/Scenes.h"
#include "game/economy/prices/IPriceService.h"
#include "game/heroes/ICharacterManager.h"
#include "game/rungame/road/RoadViews.h"
#include "game/rungame/stage/RunGameCarVisualizeSystem.h"
#include "game/rungame/stage/RunGameUnitView.h"
#include "tests/play/rungame/Running.h"
#include "tests/support/Have.h"

using namespace rungame;
using enum EncounterState;

namespace {

// The base constructor has already waited until the facade is initialised, so Watch can start the
// visible run here. A test body therefore begins with the run started and in visual mode.
struct Watching : Running {
  Watching() : Running("1, 2, 3", "runScene") { Watch(); }
  static size_t tiles() { return SceneObject::FindAll<RunGameTileView>().size(); }
};

TEST_CASE_FIXTURE(Watching, "an encounter counts once, even if the player leaves it and comes back") {
  int32_t victories = 0;
  // Five states and two lengths of absence make ten rounds. Each round wins exactly one battle, so
  // the expected count grows by one per round.
  for (EncounterState moment : {Spawned, Prepare, WaitForPreview, Battle, WaitForEndBattle})
    for (const char* away : {"wait 0", "wait 1.5"}) {
      CAPTURE(NameOf(moment));
      // WaitForEndBattle comes only after a victory, so the battle is won before the player
      // leaves. The branch below then has to be skipped: another victory there would belong to the
      // next encounter, and the count would be one too high.
      if (moment == WaitForEndBattle) WinBattle();
      Await(moment);
      run().Exit();
      Play(away);
      Watch();
      if (moment != WaitForEndBattle) {
        Await(Battle);
        // The enemies may have been created before this visit, so their views must be made again
        // on return.
        for (const UnitPtr& enemy : state().enemies) CHECK(enemy->view());
        CHECK(state().currentAcceleration == 0);
        WinBattle();
      }
      Await(Spawned);
      // Spawned belongs to the next encounter, so by now the old one must have been counted,
      // neither zero times nor twice.
      CHECK(facade().meta().globalFinishedEncounters() == ++victories);
      CHECK(state().currentAcceleration == 1);
      // A second car or a growing number of tiles would mean that objects of an earlier visit were
      // left behind.
      CHECK(SceneObject::FindAll<RunGameCarView>().size() == 1);
      CHECK(tiles() <= 9);
    }
  Play("wait 1 \n restart \n wait 1");
  CHECK(facade().meta().globalFinishedEncounters() == victories);
}

TEST_CASE_FIXTURE(Watching, "the boss is fought whenever he is called, and another region follows") {
  SUBCASE("on the road") {}
  SUBCASE("in a battle") { Await(Battle); }
  SUBCASE("just after one") { WinBattle(); }
  run().ActivateBoss();
  // A battle that is already going on has to be finished before the boss can come. In the other
  // subcases the boss may come straight away.
  if (state().isFighting()) WinBattle();
  Await([&] { return run().isBossBattle(); });
  // The segment counts as passed only after the victory over the boss, not when he is called.
  CHECK(facade().segmentPassed() == 0);
  Play("wait 2 \n shot boss now");
  WinBattle();
  Await([&] { return facade().segmentPassed() == 1; });
  // A late message, which the server sent before the victory, doesn't bring back the old segment.
  Play(R"(say xclient.runner.segment {"current": {"id": "1"}, "order": [{"id": "2"}]})");
  CHECK(facade().currentSegment()->id == "2");
  run().Exit();
  Watch();
  Play("wait 2.5 \n shot snow now");
  // The scene was closed and opened again since the victory, so the tiles' names show that the
  // road was built for the new region.
  CHECK(SceneObject::FindAll<RunGameTileView>().front()->object().name().starts_with("Snow"));
  Await(Battle);
  CHECK(!run().isBossBattle());
  Play("wait 1 \n shot snowBattle now");
}

TEST_CASE_FIXTURE(Watching,
                  "fast travel that is bought in a battle begins after it, if it is still possible") {
  Play(R"(say xclient.runner.update_fast_travel {"fast_travel": {"encounters_count": 2,
          "current_price": [{"type": "resource", "item": "hard", "count": 900}]}})");
  Await(Battle);
  // The gems are counted before the request, so that the price can be checked as a difference at
  // the end.
  const int64_t gems = Have(ResourceType::hard);
  run().RequestFastTravel();
  bool pays = true;
  SUBCASE("it is possible") {}
  SUBCASE("it isn't possible") {
    // Pay spends the 900 gems on something else. If that succeeds, the rest no longer covers the
    // price, and the request must lapse without a purchase.
    pays = !Get<economy::IPriceService>().Pay(PriceContainer::FromResource(900, "hard"));
  }
  SUBCASE("the player has called the boss instead") {
    run().ActivateBoss();
    pays = false;
  }
  SUBCASE("the player has left, and returned later") {
    run().Exit();
    Watch();
    pays = false;
  }
  WinBattle();
  Play("wait 3");
  // Whether or not the purchase took place, the request itself must be used up.
  CHECK(!state().fastTravelForced);
  CHECK(run().inFastTRavelMode() == pays);
  // The command must be sent exactly when the player pays: an empty result goes with `pays` being
  // false.
  CHECK(Heard({"runner_try_buy_fast_travel"}).empty() != pays);
  if (!pays) return;
  CHECK(Have(ResourceType::hard) == gems - 900);
  Play("shot fast now");
  // The offer was for two encounters, so one battle left means that the first has been run over.
  Await([&] { return state().fastBattlesLeft == 1; });
  Play("wait 0.1 \n shot runOver now");
  CHECK(Heard({"finish_encounter"}).find(R"("killed_enemies":[0,1],"in_fast_travel_mode":1)") !=
        std::string::npos);
}

TEST_CASE_FIXTURE(
    Watching,
    "after a defeat the road is empty, and the next encounter comes even if it is beyond the road's end") {
  Await(Battle);
  facade().currentSegment()->time_first_battle = 40;
  Play("allow \"Can't get closest encounter\"");
  // The animator is fetched while the hero is alive and about to strike, to check below that his
  // death interrupts the blow.
  const Ref<Animator> swinging = state().heroes.front()->view()->object().GetInChildren<Animator>();
  state().heroes.front()->ExecuteAttack();
  Play("wait 0.1");
  for (const HeroUnitPtr& hero : state().heroes) hero->TakeDamage(1e6f, false, "");
  CHECK(swinging->IsIn("fall"));
  Await(Spawned);
  Play("wait 0.2");
  // The three views are those of the heroes, so none of the beaten enemies is left on the road.
  CHECK(SceneObject::FindAll<RunGameUnitView>().size() == 3);
  // The encounter exists already but has no view, since its place lies beyond the road. The battle
  // must begin all the same.
  CHECK(!state().encounter->view);
  Await(Battle);
}

TEST_CASE_FIXTURE(Watching, "heroes who are called back before a battle return, even if the player leaves") {
  Await(Prepare);
  // The team is emptied after the encounter has begun its preparation. Leaving the scene at once
  // must not lose this change, and the server has to hear of an empty team.
  team().ClearTeam();
  run().Exit();
  Play("until sent xserver.change_party \"[]\"");
}

TEST_CASE_FIXTURE(Watching, "the car has a driver as long as anybody is in it") {
  // Writes each seat as "hero:children", so "0:0" is an empty seat with nobody's figure left on
  // it.
  auto seats = [] {
    std::string uids;
    for (const auto& slot : SceneObject::FindAll<RunGameCarView>().front()->slots)
      uids += Format("{0}:{1} ", slot.occupant, slot.position->object().childCount());
    return uids;
  };
  // The first seat must not stay empty while a hero remains. When hero 1 leaves, hero 2 sits there
  // and hero 3 keeps the last seat, which gives "2:1 0:0 3:1".
  for (const auto& [leaves, left] :
       {std::pair(1, "2:1 0:0 3:1 "), {3, "2:1 0:0 0:0 "}, {2, "0:0 0:0 0:0 "}}) {
    team().RemoveHeroFromRun(leaves);
    Play("wait 0.1");
    CHECK(seats() == left);
  }
  Play("wait 2 \n shot waiting");
  // Without heroes the run's own time stands still, although the game's frames go on.
  CHECK(state().deltaTime == 0);
}

TEST_CASE_FIXTURE(Watching,
                  "a reconnect in a battle closes the scene, and the run starts again in the background") {
  Await(Battle);
  Play("wait 2");
  // The shop's sounds are off while the run is watched. A reconnect closes the scene without a
  // call of Exit, so it must switch them on again itself.
  CHECK(AudioHelper::IsSoundTagDisabled(AudioHelper::SoundTag::shop_effect));
  Reconnect();
  CHECK(!AudioHelper::IsSoundTagDisabled(AudioHelper::SoundTag::shop_effect));
  CHECK(!TheScenes().Find("run_0"));
  CHECK(!run().IsVisualMode());
  Watch();
  WinBattle();
}

TEST_CASE("when the run game's server is back, a visible run starts again with the heroes that it knows") {
  Running game("1, 2");
  game.Play(R"(allow "ClosedByServer"
               allow "out of order"
               allow "saved slots corrupted"
               jump 20m)");
  game.Watch();
  game.Await(Battle);
  game.Play("trouble {\"refusedBacks\": [\"runner\"]} \n wait 1");
  // Hero 3 joins while the server can't be reached, so the server still knows a team of two. This
  // is the hero who must be gone after the new session, and free again in the shop.
  game.team().AddHeroToRun(3, 2);
  game.Play("wait 20");
  CHECK(game.state().isFighting());
  game.Play("trouble {} \n until sent xserver.init_run_session \n wait 1");
  CHECK(game.run().IsVisualMode());
  game.Await(Battle);
  CHECK(game.state().heroes.size() == 2);
  CHECK(game.Get<heroes::ICharacterManager>().GetHero(3)->status().state == heroes::CharacterState::Ready);
}

TEST_CASE("a player who arrives before the road is loaded sees it as soon as it is loaded") {
  // The plain game is used because Running would wait for the session, and here the visible run
  // has to be requested before InitRunSession.
  demo::PlayedGame game(R"(given {"data": {"runTeam": [1]}})");
  auto& run = game.Get<IRunGameManager>();
  run.StartGame(GameVisualMode::Visible);
  game.Play("wait 2");
  game.Get<IRunGameFacadeManager>().InitRunSession();
  game.Play("until sent xserver.finish_encounter");
  CHECK(run.IsVisualMode());
  CHECK(SceneObject::FindAll<RunGameCarView>().at(0)->slots.front().occupant == 1);
}

// Running is used instead of Watching, which would wait until the scene is there. Here the run
// must end while the scene is still loading.
TEST_CASE_FIXTURE(Running,
                  "if the run's scene isn't needed any more when it has been loaded, it is removed") {
  run().StartGame(GameVisualMode::Visible);
  SUBCASE("the player has left") { run().Exit(); }
  SUBCASE("a reconnect has ended the run") { run().Clear(); }
  Play("wait 1");
  CHECK(!TheScenes().Find("run_0"));
  // Exit may leave the run going in the background while Clear ends it, so either condition is
  // enough. The inner parentheses are needed because doctest can't take apart an expression with
  // ||.
  CHECK((!run().RunStarted() || !run().IsVisualMode()));
}

}  // namespace
