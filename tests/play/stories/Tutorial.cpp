/*
 * Plays the tutorial and the first stories through the eyes of a player who does what the hints
 * say. Pupil turns whatever the screen shows into one tap per move, and its loops repeat such
 * moves until a quest is claimed or a script reaches a certain step. Tests disturb this path with
 * interruptions or with actions of their own, and check that the story still arrives at its end.
 * The loops that wait for progress have a limit of moves, so that a tutorial that is stuck fails
 * the test instead of running forever.
 */
#include <algorithm>

#include "engine/render/Renderer.h"
#include "game/customers/view/CustomerView.h"
#include "game/goals/ITutorialMarkerService.h"
#include "game/goals/scenario/IScenarioService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/shop/items/IMapItemManager.h"
#include "gui/core/IGUIManager.h"
#include "gui/goals/tutorial/TutorialMarker.h"
#include "gui/widgets/tooltips/Tooltip.h"
#include "tests/play/quests/QuestGame.h"

using namespace goals;

namespace {

// A player who follows the tutorial's hints, and does nothing else.
struct Pupil : QuestGame {
  explicit Pupil(const std::string& setUp = "", const std::string& pictures = "")
      : QuestGame(setUp + "\n" + R"(given {"data": {"storiesAreTold": true}})", pictures) {}

  // Makes at most one tap. The first match wins, so messages and dialogs are dealt with before a
  // marker that is shown at the same time. If there is no hint, the move consists of waiting.
  void Obey() {
    auto& windows = Get<gui::IGUIManager>();
    if (windows.isShowingMessage())
      Play("tap commitButton");
    else if (windows.WindowInStack("CharacterDialogWindow"))
      Play("tap nextButton");
    else if (gui::Tooltip::hasActiveTooltip())
      Play("tap 270,600");
    else if (!SceneObject::FindAll<goals_gui::TutorialMarker>().empty())
      Play("tap TutorialMarker/clickButton");
    // Gives the game time to react before the next look at the screen, and lets the story advance
    // when there was nothing to tap.
    Play("wait 0.4");
  }
  bool IsOver(const char* quest) { return quests().IsQuestAlreadyHasBeenCompletedAndClaimed(quest); }
  // `meanwhile` runs after each move and before the quest is checked again, so it is also called
  // after the move that completes the quest. The limit of 600 moves amounts to at least 240
  // seconds of play.
  void ObeyUntilOver(const char* quest, const std::function<void()>& meanwhile = [] {}) {
    for (int moves = 0; !IsOver(quest); ++moves, meanwhile()) {
      REQUIRE(moves < 600);
      Obey();
    }
  }
  // Counts the sent commands that contain the text anywhere, so a part of a command's name or of
  // its arguments is enough.
  int64_t Sent(std::string_view part) {
    return std::ranges::count_if(client().commands,
                                 [&](const std::string& line) { return line.find(part) != line.npos; });
  }
  // An actor can exist without being drawn. He counts as seen if at least one renderer on him or
  // below him is enabled, wherever the camera looks; Actors counts him in both cases.
  bool SeesActors() {
    return std::ranges::any_of(SceneObject::FindAll<customers::CustomerView>(), [](const auto& actor) {
      return std::ranges::any_of(actor->object().template GetAllInChildren<Renderer>(), &Renderer::isEnabled);
    });
  }
  size_t Actors() { return SceneObject::FindAll<customers::CustomerView>().size(); }
};

}  // namespace

// The test runs once for each way of interrupting, each time with a new game.
TEST_CASE("the tutorial can be completed, with nothing done twice, if each milestone is interrupted") {
  Pupil pupil;
  std::function<void()> interrupt;
  SUBCASE("by a restart") {
    interrupt = [&] { pupil.Play("wait 0.3 \n restart"); };
  }
  SUBCASE("by a lost session") {
    interrupt = [&] { pupil.Reconnect(); };
  }
  SUBCASE("by a short interruption of the connection") {
    interrupt = [&] { pupil.Play("cut \n wait 3"); };
  }

  pupil.Play("allow \"Emergency complete quest\"");
  int64_t passed = 0, interruptions = 0;
  pupil.ObeyUntilOver("tutorial_farewell", [&] {
    if (std::exchange(passed, pupil.Sent("\"key\":\"current_scenario_milestone\"")) == passed) return;
    ++interruptions;
    interrupt();
  });
  CHECK(interruptions >= 8);
  // A step that was repeated after an interruption would send its request again, so exactly one of
  // each may be found.
  CHECK(pupil.Sent("xserver.craft_request") == 1);
  CHECK(pupil.Sent("xserver.quest_customer_deal") == 1);
  // The tutorial lets the player buy a table, and a repeated purchase would show up here as a
  // third one.
  CHECK(pupil.Get<shop::IMapItemManager>().GetActiveMapItemByTag("table").size() == 2);

  // The last characters need time to walk away before they are counted.
  pupil.Play("wait 20");
  CHECK(Have(ResourceType::soft) == 2500);
  CHECK(Have(ResourceType::hard) == 130);
  CHECK(pupil.Actors() == 0);
  CHECK_FALSE(pupil.Get<ITutorialMarkerService>().hasActiveMarkers());
  CHECK(pupil.quests().GetQuest("first_knives"));
}

TEST_CASE("a player who doesn't follow the tutorial can still complete it") {
  Pupil pupil;
  // Stops inside a quest, as soon as the service's description of the running scripts contains the
  // text. ObeyUntilOver can only stop at a quest's end.
  auto obeyUntil = [&](std::string_view place) {
    for (int moves = 0; pupil.Get<IScenarioService>().ToString().find(place) == std::string::npos; ++moves) {
      REQUIRE(moves < 200);
      pupil.Obey();
    }
  };

  // With these random numbers, none of the knives is better than common.
  pupil.Play(
      "say xclient.sync.rnd_pool {\"default_pool\": \"default\", \"pools\": [{\"ident\": \"default\", "
      "\"data\": "
      "[50, 50, 50, 50, 50, 50, 50, 50, 50, 50, 50, 50]}]}");
  // The player speeds up the craft of his knife, and throws the knife away.
  obeyUntil("Tooltip");
  obeyUntil("TutorialMarkerStep");
  pupil.Play("tap CraftSlotWidget \n tap speedUpBtn \n expect sent xserver.craft_claim");
  pupil.ObeyUntilOver("tutorial_craft");
  auto& goods = pupil.Get<inventory::IInventoryManager>();
  // Walks over a copy, because breaking items changes the manager's own list of stacks.
  for (const auto& stack : std::vector(goods.stacks())) goods.BreakInventoryItem(*stack->item, stack->count);
  obeyUntil("TutorialMarkerStep");
  // The marker's target was thrown away. Ten moves give the tutorial at least 4 seconds to notice
  // this and take the marker down.
  for (int moves = 0; moves < 10; ++moves) pupil.Obey();
  CHECK_FALSE(pupil.Get<ITutorialMarkerService>().hasActiveMarkers());

  // The player makes another knife, and buys as many tables as he may have.
  pupil.Play(R"(key back
                tap blueprintButton
                tap "Bread Knife"
                key back
                jump 1m
                tap shiningRoot
                wait 1)");
  for (int moves = 0; moves < 10; ++moves) pupil.Obey();  // closes the window about the blueprint's new level
  pupil.Get<player::IResourceService>().AddResource(ResourceType::soft, 2000);
  pupil.Play("tap designButton");
  // Buys three tables. The count starts at one for the table that the shop already has.
  for (int tables = 1; tables < 4; ++tables)
    pupil.Play("tap openFurnitureList \n tap \"Trestle Table\" \n tap apply");
  pupil.Play("tap doneButton \n tap ShopBubbleWidget \n tap confirmButtonView");

  // The tutorial asks for another table, which the limit forbids. Soon it lets the player close the window.
  pupil.ObeyUntilOver("tutorial_sale");
  obeyUntil("TutorialMarkerStep");
  for (int moves = 0; moves < 10; ++moves) pupil.Obey();
  pupil.Play("wait 5 \n tap ShopItemsWindow/closeButton");
  pupil.ObeyUntilOver("tutorial_farewell");
}

TEST_CASE("the tutorial leads the player to its craft even if all craft slots are full") {
  Pupil pupil;
  // The cutscene has to come and go before the buttons can be used. After the second shirt the
  // slots are full and the window closes by itself, so the tutorial finds no free slot for its
  // knife.
  pupil.Play(R"(until CutsceneWindow
                until no CutsceneWindow
                tap blueprintButton
                tap "Lucky T-Shirt"
                wait 0.4
                tap "Lucky T-Shirt"
                expect no BlueprintWindow)");
  pupil.ObeyUntilOver("tutorial_craft");
}

TEST_CASE("the customer of a later story waits with his message, and leaves after any answer") {
  Pupil pupil("as veteran", "stories");
  // The customer asks for a sandwich, and without one in stock he couldn't be served in the second
  // subcase.
  pupil.Get<economy::IRewardService>().HandleReward(
      {.type = RewardType::inv_item, .item = "sandwich", .count = 1});
  pupil.Play("until QuestBubbleWidget");
  // The city uses the shop's coordinates, but the story's characters are visible only in the shop.
  pupil.Play("tap navigationButton \n tap areas/city/buttonProxy \n wait 1");
  CHECK_FALSE(pupil.SeesActors());
  pupil.Play("tap navigationButton \n tap areas/shop/buttonProxy \n wait 1 \n shot news");
  CHECK(pupil.SeesActors());
  pupil.Play("tap QuestBubbleWidget");
  pupil.Play(
      "until readyImage \n tap nextButton \n until readyImage \n tap nextButton \n until ShopBubbleWidget");
  // The restart comes between the talk and the deal. The offer must return, but not the bubble
  // that would begin the talk again.
  pupil.Play(
      "wait 1 \n restart \n until ShopBubbleWidget \n expect no QuestBubbleWidget \n tap ShopBubbleWidget");
  // Everything above is played anew for each subcase, so both answers start from the same offer.
  SUBCASE("refused") { pupil.Play("tap \"Refuse\" \n until \"empty stomach\""); }
  SUBCASE("served") { pupil.Play("wait 1 \n shot deal \n tap \"Sell\" \n until \"in your debt\""); }
  // Continues until the last character has left, which also closes the dialog that follows the
  // answer.
  for (int moves = 0; pupil.Actors() > 0; ++moves, pupil.Obey()) REQUIRE(moves < 100);
  CHECK_FALSE(pupil.quests().GetQuest("night_watch"));
}

TEST_CASE("at level three the player is guided to a second hero, and then into a dungeon") {
  // The earlier quests are given as completed, so the story can begin with the quest for the
  // second hero.
  Pupil pupil(R"(given {"sync": {"xclient.sync.completed_quests": {"completed_quests":
                 ["tutorial_craft", "tutorial_sale", "tutorial_furniture", "tutorial_farewell"]}}})",
              "stories");
  pupil.GainExperience(200);
  for (int moves = 0; !pupil.quests().GetQuest("tutorial_heroes"); ++moves, pupil.Obey()) {
    REQUIRE(moves < 100);
    // Adds experience at moves 9, 19, 29 and so on, in case the first 200 points don't reach the
    // level at which the quest begins.
    if (moves % 10 == 9) pupil.GainExperience(50);
  }
  pupil.TakeRewards();
  pupil.Play("until readyImage \n tap nextButton \n until readyImage \n shot hero");
  pupil.ObeyUntilOver("tutorial_heroes");
  pupil.Play("expect \"Recruit\" \n expect no CharacterWindow");

  // The story goes on as soon as the player has hired somebody.
  pupil.Play("tap BuyCharacterWindow/buyButton \n tap buyForSoft");
  // The tutorial's hand points at a button, but the player can look at his heroes first.
  pupil.Play(
      "until readyImage \n tap nextButton \n until readyImage \n tap nextButton \n until clickButton \n"
      "tap charactersButton \n wait 1 \n tap CharacterWindow/closeButton \n until clickButton 5");
  // The player can read about a dungeon before he follows the tutorial's hint.
  while (!pupil.Get<gui::IGUIManager>().WindowInStack("DungeonsListWindow")) pupil.Obey();
  pupil.Play("until clickButton \n tap infoButton#1 \n wait 6 \n tap closeButton \n until clickButton 5");
  int shots = 0;
  // Takes a numbered picture after each move that leaves a marker on the screen, beginning with
  // dungeon_1.
  pupil.ObeyUntilOver("tutorial_dungeon", [&] {
    if (!SceneObject::FindAll<goals_gui::TutorialMarker>().empty())
      pupil.Play(Format("shot dungeon_{0}", ++shots));
  });
  pupil.Play("tap autoselectTeamButton \n wait 2 \n tap goDungeonButton");
  CHECK(pupil.Sent("xserver.start_dungeon_run") == 1);
}
