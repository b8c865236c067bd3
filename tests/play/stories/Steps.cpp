/*
 * Plays short scenario scripts in the running game and checks how their steps wait, end, fail and
 * clean up after themselves. The Stories fixture writes a script to the writable storage, hands it
 * to the scenario service, and keeps the context, the milestone controller and the subscription
 * that reports the end. A test starts a script with Run, acts as the player with Play, and lets
 * time pass with Ends until the script is over. Run replaces the state of the script before it, so
 * a test must read what it needs from the old context first. Markers are written before the script
 * that names them.
 */
#include <algorithm>

#include "core/native/NativeBindingsBridge.h"
#include "core/storage/IWritableStorage.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "game/customers/view/CustomerView.h"
#include "game/goals/ITutorialMarkerService.h"
#include "game/goals/dialogs/ICharacterDialogService.h"
#include "game/goals/scenario/IScenarioService.h"
#include "game/goals/scenario/MilestoneControllerLocal.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/goals/cutscenes/CutsceneDirector.h"
#include "gui/goals/tutorial/TutorialCanvasView.h"
#include "gui/widgets/tooltips/Tooltip.h"
#include "tests/play/quests/QuestGame.h"

using namespace goals;

namespace {

struct Stories : QuestGame {
  explicit Stories(const char* setUp = "") : QuestGame(setUp, "steps") {}

  // Runs a script. Each script gets a new name, which appears in the log.
  void Run(const std::string& lines) {
    // The number grows before it is used, so the first script is play_1, and afterwards `plays`
    // still names the script that was run last. The test of bad lines builds the expected log text
    // from it.
    std::string id = Format("play_{0}", ++plays);
    Get<IWritableStorage>().writeText("scenario/" + id + ".txt", "#main\n" + lines);
    // Each run gets an empty context, so variables such as @guest don't survive from an earlier
    // script. The fixture shares ownership of it, which lets tests read the variables while the
    // script runs.
    context = std::make_shared<ScenarioContext>();
    milestones = std::make_shared<MilestoneControllerLocal>("test");
    // Cleared before the new handler is connected, or the end of an earlier script would count as
    // the end of this one.
    isOver = false;
    // The result is used without a check, so Run is for scripts that the service can find. The
    // test with a wrong path calls PlayScenario itself.
    ending = Get<IScenarioService>()
                 .PlayScenario(ScenarioSegmentType::main, id, context, milestones)
                 ->OnComplete.Add([this](ScenarioContext&) { isOver = true; });
    // One frame lets the script begin. Steps that need no time are over by then, so a test may
    // check isOver directly after Run.
    client().Frame();
  }
  // Returns as soon as the script is over, or false when the time is up. A failed call has
  // therefore let that time pass: Ends(2.5) being false and then Ends(1) being true puts the end
  // between 2.5 and 3.5 seconds.
  bool Ends(double seconds = 5) {
    return client().Until([&] { return isOver; }, seconds);
  }
  // Replaces the whole file, so the records of an earlier call are gone. The keys are the names
  // that TutorialMarkerStep takes.
  void SetMarkers(const char* records) {
    Get<IWritableStorage>().writeText("markers/tutorial_markers.txt", records);
  }
  // Tests the screen by using it: a blocker left behind would swallow the taps. The second button
  // leaves the design mode again, so that the next script finds the shop as it was.
  void ExpectFreeScreen() {
    Play("wait 1 \n tap designButton \n tap doneButton");
    CHECK(SceneObject::FindAll<goals_gui::TutorialCanvasView>().empty());
    CHECK_FALSE(Get<ITutorialMarkerService>().hasActiveMarkers());
  }

  int plays = 0;
  bool isOver = false;
  std::shared_ptr<ScenarioContext> context;
  std::shared_ptr<IMilestoneController> milestones;
  Subscription ending;
};

struct Veteran : Stories {
  Veteran() : Stories("as veteran") {}
};
struct Besieged : Stories {
  Besieged() : Stories("as veteran \n given {\"data\": {\"siegesCome\": true}}") {}
};
struct OnTheRoad : Stories {
  OnTheRoad() : Stories("as veteran \n given {\"data\": {\"runTeam\": [1, 2, 3]}}") {}
};

// Blocks the screen except for a hole over the workbench's bubble, which must exist before the
// script runs. The closing line break is needed where a step is appended directly to this text.
constexpr const char* BlockAllButWorkbench = R"(@bubble = FindFirstBubbleByName(WorkBenchBubbleWidget)
@blocker = ShowUiBlockerWithHole(drag_supply, @bubble, WorkBenchBubbleWidget)
)";

}  // namespace

// The blocker is put up before the bad line and isn't deleted by any later line, so the free
// screen at the end shows that the end of the script removes it.
TEST_CASE_FIXTURE(
    Veteran, "a bad line is logged with its line number, the script goes on, and the screen isn't blocked") {
  SetMarkers(R"({"odd": {"targetType": 77}})");
  // The blocker's script looks for this bubble at once, without waiting, so the bubble has to be
  // there before the first run.
  Play("allow \"scenario/play_\" \n allow \"Cutscenes\" \n until WorkBenchBubbleWidget");
  for (const char* bad :
       {"Dance(a)", "DeleteUiBlockerWithHole(@bloker)", "TutorialMarkerStep(open_design, nowhere)",
        "TutorialMarkerStep(odd)", "SetSaveTabStep(dungeon, first, none)", "CutsceneStep(Missing)",
        "SpawnCustomerStep(nobody,)", "MoveToPositionStep(,)", "TooltipMarkerStep(TopBar)"}) {
    INFO(std::string(bad));
    Run(Format("{0}\n{1}\nMilestone(end)", BlockAllButWorkbench, bad));
    CHECK(isOver);
    CHECK(HasLogged(Format("scenario/play_{0}.txt:5: ", plays)));
    // A new controller with the same name finds the stored milestone, which shows that the line
    // after the bad one was carried out.
    CHECK(MilestoneControllerLocal("test").Skip());
    // The scripts share the name "test" for their milestones. If this one stayed, the check above
    // would succeed for the next bad line even if its script had stopped early.
    milestones->RemoveAllMileStones();
    ExpectFreeScreen();
  }
}

TEST_CASE_FIXTURE(Stories, "a script that has changed is read again") {
  for (const char* story : {"old", "new"}) {
    // Gives both scripts the name play_1, so the second text overwrites the first one's file. If
    // the service kept the text it had read, "new story" wouldn't be logged.
    plays = 0;
    Run(Format("DebugMessageStep({0} story)", story));
    CHECK(HasLogged(Format("{0} story", story)));
  }
}

TEST_CASE_FIXTURE(Stories,
                  "no script is read from outside its folder, and a missing segment ends the script") {
  Play("allow \"Can't find scenario\" \n allow \"dialog\" \n allow \"there is no segment fail\"");
  // A readable script with a main segment, so that its refusal is due to the path and not to a
  // missing file. From the scenario folder, "../secret" would lead exactly here.
  Get<IWritableStorage>().writeText("secret.txt", "#main\nSetText(a)");
  auto play = [&](ScenarioSegmentType segment, const char* id) {
    return Get<IScenarioService>().PlayScenario(segment, id, std::make_shared<ScenarioContext>(),
                                                std::make_shared<MilestoneControllerLocal>("test"));
  };
  CHECK_FALSE(play(ScenarioSegmentType::main, "../secret"));
  // A refused dialog still returns a result, and that is done already, so whoever waits for it
  // isn't stuck.
  CHECK(Get<ICharacterDialogService>().ShowDialog("../secret")->done());
  // Here the script exists and only the segment is missing. In contrast to the wrong path, the
  // service returns a scenario, which then ends by itself.
  CHECK(play(ScenarioSegmentType::fail, "tutorial_craft"));
  Play("wait 0.2");
  // The service's description names the running scripts and their steps after this prefix. Nothing
  // follows it, so nothing is running.
  CHECK(Get<IScenarioService>().ToString() == "ScenarioService:");
}

TEST_CASE_FIXTURE(Stories, "a dialog that is reset is over at once") {
  Play("wait 1");
  auto& dialogs = Get<ICharacterDialogService>();
  const auto dialog = dialogs.ShowDialog("customer/gambler/dialog_start");
  Play("until CharacterDialogWindow");
  CHECK_FALSE(dialog->done());
  // No frame passes between the reset and the next check, so the reset itself has to complete the
  // dialog, and not the closing of its window.
  dialogs.HardReset();
  CHECK(dialog->done());
  Play("expect no CharacterDialogWindow");
}

TEST_CASE_FIXTURE(Veteran, "a script that is stopped, or loses its session, leaves nothing on the screen") {
  Play("until WorkBenchBubbleWidget");
  // Each script hangs in another kind of step: a marker, a cutscene, a wait for an event, a
  // tooltip, and a window that doesn't open while a blocker covers the screen.
  for (const std::string& lines :
       {std::string("TutorialMarkerStep(open_blueprints)"), std::string("CutsceneStep(AuntRises)"),
        std::string("WaitForDungeonRunTeamAssemble"),
        std::string("TooltipMarkerStep(TopBar, Soft, story/tip/coins)"),
        std::string(BlockAllButWorkbench) + "WaitOpenWindowStep(Never)"}) {
    INFO(lines);
    for (bool isForced : {true, false}) {
      // During a reconnect, a cutscene ends by itself, and a tooltip ends when the error window is tapped.
      if (!isForced && (lines.starts_with("Cutscene") || lines.starts_with("Tooltip"))) continue;
      // The added line would betray a script that continues with its next step after it was
      // stopped.
      Run(lines + "\nDebugMessageStep(went on)");
      Play("wait 1");
      // Both branches have to be void, because the assignment yields a bool. The flag ends the
      // script through its controller, while the reconnect takes the session away from under it.
      isForced ? void(milestones->isForceComplete = true) : Reconnect();
      Play("wait 1");
      // A forced end is reported to the completion handler, but a script that loses its session
      // vanishes without a report.
      CHECK(isOver == isForced);
      ExpectFreeScreen();
      CHECK(SceneObject::FindAll<goals_gui::CutsceneDirector>().empty());
    }
  }
  CHECK_FALSE(HasLogged("went on"));
}

TEST_CASE_FIXTURE(Stories,
                  "a script that is continued skips to its last milestone, with its characters in place") {
  // The first run is interrupted after the second milestone. The lines before it must then take
  // effect without taking time, since the later ones need the guest and his place.
  const char* script = R"(@start = GetCustomerPositionOnGridStep(420)
@guest = SpawnCustomerStep(Characters/Template/Story/constable, @start)
Milestone(first)
@goal = GetCustomerPositionStep(counter)
MoveToPositionStep(@guest, @goal)
ShowBubble(@guest, dialog)
Milestone(second)
ShowDialogStep(sold)
ScenarioForceCompleteStep
DebugMessageStep(went on))";
  // Looks the guest up in the context at each call, because Run replaces the context and the
  // second run creates another guest. The cast throws if the variable is missing or has another
  // type.
  auto cell = [&] {
    auto guest = std::any_cast<Ref<customers::CustomerView>>(context->At("@guest"));
    return pathfinder::PathfinderHelpers::GetGridPosition(guest->position(), {});
  };
  Run(script);
  CHECK(cell() == Vector2Int{20, 11});
  // The dialog comes after the second milestone, so its window shows that this milestone has been
  // passed and that the next run must continue there.
  Play("until QuestBubbleWidget \n tap QuestBubbleWidget \n expect CharacterDialogWindow");
  // A copy, since the second Run replaces the context that holds the variable.
  auto goal = std::any_cast<Vector2Int>(context->At("@goal"));

  Reconnect();
  // The first guest is gone, so the one that is found below was made by the continued script.
  CHECK(SceneObject::FindAll<customers::CustomerView>().empty());
  Run(script);
  // Only the single frame of Run has passed, too short for a walk: the skipped move has put the
  // guest at its goal directly.
  CHECK(cell() == goal);
  // The first tap shows the whole text, which appears letter by letter.
  Play("expect CharacterDialogWindow \n tap nextButton \n expect \"well rested\"");
  Play("open RenamePlayerWindow \n expect no \"well rested\" \n key back \n expect \"well rested\"");
  CHECK_FALSE(isOver);
  Play("tap nextButton");
  CHECK(Ends());
  // ScenarioForceCompleteStep ends the script, so the line after it isn't reached.
  CHECK_FALSE(HasLogged("went on"));
}

TEST_CASE_FIXTURE(
    Stories, "markers lock the screen and the back key, and go one step back if their target disappears") {
  SetMarkers(R"({"open_design": {"conditionsId": "Replaced"},
    "goods": {"conditionsId": "ShopGuiWindow", "targetId": "inventoryButton", "uiLock": true, "uiFading": true},
    "missing": {"conditionsId": "InventoryWindow", "targetId": "nothing"},
    "bins": {"conditionsId": "ShopItemsWindow", "targetType": "tab", "targetId": "1", "customMarkerType": "circle_marker"}})");
  // The step leads through its markers in order. The records above don't define open_furniture, so
  // that one comes from the game's own markers.
  Run("TutorialMarkerStep(open_design, open_furniture, bins)");
  // The tap falls beside the marker, on a place where it would open the blueprints if the screen
  // weren't locked.
  Play("until TutorialMarker \n tap 470,900 \n wait 1 \n expect no BlueprintWindow");
  // The first marker opens the shop builder. The back key is pressed while the second one is
  // shown, and must not close that window.
  Play("tap TutorialMarker/clickButton \n wait 1 \n key back \n wait 1 \n expect ShopBuilderWindow");
  Play("tap TutorialMarker/clickButton \n until CircleTutorialMarker");
  // Closing the window takes away the tab that the third marker points at. The step returns to the
  // second marker, whose button opens the window again, and then the third one reappears.
  Play("tap ShopItemsWindow/closeButton \n until DefaultTutorialMarker 1 \n tap TutorialMarker/clickButton");
  Play("until CircleTutorialMarker \n tap TutorialMarker/clickButton");
  CHECK(Ends());
  Play("expect \"Scrap Bin\" \n key back \n tap doneButton");

  Run("TutorialMarkerStep(goods, missing)");
  Play("until TutorialMarker \n wait 0.5");
  // Keeps hold of this one button, to compare its state while the marker is shown and after it has
  // gone.
  Ref<SceneObject> lifted = gui::GUICanvasGlobalContainer::windowsContainer()->FindDeep("inventoryButton");
  // A marker with uiFading darkens the screen. Its target gets a canvas with its own sorting,
  // which draws it above the darkness.
  CHECK(lifted->Get<Canvas>()->overrideSorting());
  Play(
      "tap TutorialMarker/clickButton \n tap InventoryWindow/closeButton \n wait 1 \n expect no "
      "TutorialMarker 0");
  // The added canvas must be gone as soon as the marker is. This is checked before the marker
  // returns, which would lift the button once more.
  CHECK_FALSE(lifted->Get<Canvas>());
  Play("expect TutorialMarker");
  CHECK_FALSE(isOver);
}

TEST_CASE_FIXTURE(Stories, "a marker doesn't lock the screen while its target is locked") {
  SetMarkers(
      R"({"goods": {"conditionsId": "ShopGuiWindow", "targetId": "inventoryButton", "uiLock": true}})");
  Ref<gui::ButtonProxy> goods = SceneObject::FindByName("inventoryButton")->Get<gui::ButtonProxy>();
  Run("TutorialMarkerStep(goods)");
  Play("until TutorialMarker");
  // A locked button can't be tapped, so a locked screen would trap the player. The blueprint
  // window can be opened and closed now, though the marker is still waiting.
  goods->SetLock(gui::ButtonLockReasons::feature_lock, true);
  Play("tap blueprintButton \n tap BlueprintWindow/closeButton \n until TutorialMarker");
  goods->SetLock(gui::ButtonLockReasons::feature_lock, false);
  // The pause lets the marker notice that its target is free. Then the screen is locked again, and
  // the same tap beside the marker has no effect.
  Play("wait 0.5 \n tap 470,900 \n wait 1 \n expect no BlueprintWindow \n tap TutorialMarker/clickButton");
  CHECK(Ends());
}

TEST_CASE_FIXTURE(Stories, "a cutscene can be skipped by two quick taps, and restores camera and furniture") {
  Ref<Camera> camera = scene::CameraManager::instance()->MainCamera();
  // The camera has to be at rest, because the position read now is compared at the end with a
  // tolerance of 0.001.
  Play("wait 2");
  Vector3 position = camera->transform().position();
  float fieldOfView = camera->fieldOfView();
  Run("CutsceneStep(AuntRises)");
  // Hides the furniture by its tag, so table_1 disappears and counter_1 stays.
  SceneObject::FindAll<goals_gui::CutsceneDirector>().at(0)->HideFurniture("table");
  // Two taps 2.2 seconds apart don't count as quick, and the cutscene goes on. The tap after the
  // checks follows the second one by about a second, which is quick enough.
  Play("tap skipButton \n wait 2.2 \n tap skipButton \n wait 1");
  CHECK_FALSE(SceneObject::FindByName("table_1")->isActive());
  CHECK(SceneObject::FindByName("counter_1")->isActive());
  CHECK_FALSE(isOver);
  // Makes sure that the cutscene has moved the camera. Otherwise the comparison at the end would
  // prove nothing.
  CHECK(Distance(camera->transform().position(), position) > 1);
  Play("tap skipButton");
  CHECK(Ends(0.8));
  Play("expect no CutsceneWindow \n expect table_1");
  CHECK(Distance(camera->transform().position(), position) < 0.001f);
  CHECK(camera->fieldOfView() == fieldOfView);
}

TEST_CASE_FIXTURE(Veteran, "a script can wait for a window, and scroll its list") {
  Run("SetSaveTabStep(furniture, decor, none)\nWaitOpenWindowStep(ShopItemsWindow)\n"
      "WaitScrollCarouselStep(ShopItemsWindow, Decor, gnome)\nWaitClosedWindowStep(ShopItemsWindow)\n"
      "WaitOpenWindowStep(BlueprintWindow)\nWaitScrollCarouselStep(BlueprintWindow, blueprint, sandwich)\n"
      "WaitAllCraftSlotsFullStep\nCloseWindowStep(BlueprintWindow)");
  // The low screen shows only part of the list, so the gnome has to be scrolled into view by the
  // script.
  Play("screen 540 600 \n tap designButton \n tap openFurnitureList \n wait 1 \n expect \"Gnome\"");
  Play("key back \n tap doneButton \n tap blueprintButton \n wait 1");
  // The number of free slots needn't be known: each round gives the script half a second to end
  // and otherwise crafts one more sandwich. After four crafts without an end the test fails.
  for (int crafts = 0; !Ends(0.5); ++crafts) {
    REQUIRE(crafts < 4);
    Play("tap \"Sandwich\"");
  }
}

TEST_CASE_FIXTURE(Veteran, "a script can find a building of the city by its bubble") {
  SetMarkers(
      R"({"inn": {"conditionsId": "CityGuiWindow", "targetType": "bubble", "targetId": "inn", "uiFading": true}})");
  Play("tap navigationButton \n tap areas/city \n expect CityGuiWindow \n wait 1");
  // Taken before the script starts, to prove that its first step really moves the camera to the
  // building.
  Vector3 before = scene::CameraManager::instance()->centerCameraTransformWorld();
  Run("MoveCameraToBuildingBubble(inn)\nTutorialMarkerStep(inn)");
  Play("wait 2 \n tap TutorialMarker/clickButton");
  CHECK(Ends());
  CHECK(Distance(before, scene::CameraManager::instance()->centerCameraTransformWorld()) > 1);
}

TEST_CASE_FIXTURE(Veteran, "no step waits for something that can't happen any more") {
  // The target doesn't exist. The step gives up after 2.5 to 3.5 seconds instead of waiting for
  // it.
  Run("TooltipMarkerStep(ShopGuiWindow, nothing, story/tip/coins)");
  CHECK_FALSE(Ends(2.5));
  CHECK(Ends(1));

  Play("allow \"Can't show tooltip after error\"");
  // After this call the service of tooltips refuses new ones, so the next step has nothing to wait
  // for and must be over within the frame of Run.
  gui::Tooltip::Clear(true);
  Run("TooltipMarkerStep(TopBar, soft, story/tip/coins)");
  CHECK(isOver);

  // The window is there but the target isn't, so the marker can't be placed. The step gives up
  // between 4 and 6 seconds.
  SetMarkers(R"({"unknown": {"conditionsId": "ShopGuiWindow", "targetId": "nothing"}})");
  Run("TutorialMarkerStep(unknown)");
  CHECK_FALSE(Ends(4));
  CHECK(Ends(2));

  // A craft that the player speeds up disappears before its timer ends.
  Run("WaitCompleteCraftStep(fire_axe)");
  Play("tap CraftSlotWidget#2");
  CHECK_FALSE(isOver);
  Play("tap speedUpBtn");
  CHECK(Ends(1));

  // After the editor, the screen stays black until a cutscene begins. None does here, because the last step
  // has a wrong name.
  Play("allow \"scenario/play_\"");
  Run("ShowPlayerEditorWindowStep\nWaitClosedWindowStep(PlayerEditorWindow)\nCutsceneStop(AuntRises)");
  Play("tap readyButton");
  CHECK(Ends());
  // The last step fails and no cutscene lifts the blackness, so the end of the script has to do
  // it.
  ExpectFreeScreen();

  // The second actor has the same template and cell as the one that was saved and destroyed. The
  // move must find the new actor and come to an end, for which a walk to the counter gets 20
  // seconds.
  Run(R"(@cell = GetCustomerPositionOnGridStep(420)
@old = SpawnCustomerStep(Characters/Template/Story/aunt, @cell)
SaveCustomerStep(@old, Characters/Template/Story/aunt)
DestroyQuestActorStep(@old)
@new = SpawnCustomerStep(Characters/Template/Story/aunt, @cell)
@goal = GetCustomerPositionStep(counter)
MoveToPositionStep(@new, @goal))");
  CHECK(Ends(20));
}

TEST_CASE_FIXTURE(Veteran,
                  "a script can guide through an expansion, and a champion can ask for notifications") {
  SetMarkers(R"({
    "sector": {"conditionsId": "ShopExpandWindow", "targetType": "shopExpand", "uiFading": true},
    "finish": {"conditionsId": "ShopExpandWindow", "targetType": "bubble", "targetId": "upgradeTimerBubble"}})");
  Play("tap designButton \n tap expandShopPlace \n wait 1");
  // Counted before the expansion, because the script waits for one area more: with 3 areas now, it
  // would wait for 4.
  int32_t areas = Get<shop::IShopBuilderManager>().shopAreaItemsCount();
  Run(
      Format("TutorialMarkerStep(sector)\nWaitForStartExpandingShop\nWaitForStartOrCompletedExpanding({0})\n"
             "DebugMessageStep(begun)\nWaitCompleteExpandStep\nMoveCameraToNextExpansionBubbleStep\n"
             "TutorialMarkerStep(finish)\nWaitForExpandingShop",
             areas + 1));
  Play("wait 1 \n shot sectors \n tap TutorialMarker/clickButton#1 \n wait 1");
  // Tapping the marker only chooses a sector. The expansion begins when it is paid for, and until
  // then the script must not pass the waiting steps.
  CHECK_FALSE(HasLogged("begun"));
  // The jump lets the expansion's timer run out. Then the script moves on to the marker at the
  // timer's bubble.
  Play("tap expandSoft \n expect log \"begun\" \n wait 1 \n expect no TutorialMarker \n jump 5m \n wait 2");
  Play("tap TutorialMarker/clickButton \n expect sent xserver.maps_extend_sector_complete");
  CHECK(Ends());
  Play("tap completeUpgrade");

  // Stands in for the platform and reports that notifications aren't permitted, since the step has
  // no reason to ask otherwise.
  struct Unasked final : NativeBindings {
    bool HasNotificationsPermission() override { return false; }
  };
  *Get<INativeBindingsBridge>().Android() = NativeBindingsAndroidBridge(std::make_unique<Unasked>());
  Get<IWritableStorage>().writeText("dialogs/ask.txt",
                                    "SetModel(Right, champ_1, Champion); SetTitle(champ/champ_1/name)\n"
                                    "SetAnimKey(wave); SetText(story/tip/coins)");
  Run("ShowDialogStep(ask)\nShowPushPermissionStep\nShowPushPermissionStep");
  Play("until readyImage \n shot champion \n tap nextButton \n expect PushPermissionPopupWindow");
  // The script waits for the player's answer while the window is open.
  CHECK_FALSE(Ends(0.5));
  Play("tap later");
  CHECK(Ends());  // the second ShowPushPermissionStep doesn't ask again
}

TEST_CASE_FIXTURE(Besieged,
                  "a script can guide through a siege, and block all touches except those in a hole") {
  SetMarkers(R"({
    "tower": {"conditionsId": "TowerDefenceGuiWindow", "targetType": "bubble", "targetId": "weavery", "uiFading": true},
    "begin": {"conditionsId": "TowerDefenceGuiWindow", "targetType": "bubble", "targetId": "gate"}})");
  Play(R"(until TownDefenceStartWindow
          tap startBattleButton
          until TowerDefenceGuiWindow
          wait 1)");
  auto eye = [] { return scene::CameraManager::instance()->centerCameraTransformWorld(); };
  // The first flight gives a known starting point in the west. The tower lies further east, so a
  // larger x proves that the second one moved the camera.
  Run("MoveCameraToHordeSpawnPoint(west)");
  Play("wait 2");
  float west = eye().x;
  Run("MoveCameraToTownDefenceTower(weavery)\nTutorialMarkerStep(tower)");
  Play("wait 2 \n shot tower \n tap TutorialMarker/clickButton");
  CHECK(Ends());
  CHECK(eye().x > west + 1);

  // The script begins while the tower's panel is still opening.
  const char* supply = R"(@panel = FindFirstBubbleByName(TownDefenceTowerControlBubbleWidget)
@blocker = ShowUiBlockerWithHole(drag_supply, @panel, dragTarget)
WaitWhileDragButtonWithBarDragComplete(@panel)
DeleteUiBlockerWithHole(@blocker))";
  Run(supply);
  // The first tap falls outside the hole and the second one inside it, but a tap isn't a drag. The
  // supplies stay at 40 and the script goes on waiting.
  Play("shot supply \n tap 20,480 \n tap addSupply/dragTarget \n wait 1 \n expect suppliesTotalText/\"40\"");
  CHECK_FALSE(isOver);
  Play("drag addSupply/dragTarget up 30");
  CHECK(Ends());
  Play("tap slotButtons1/button \n tap heroes4/button \n tap heroes4/button \n wait 1");

  Run(supply);
  // Closes the panel by calling the button directly, because the blocker would swallow a touch
  // outside its hole. Without the panel no drag can be completed, so the step has to end.
  SceneObject::FindByName("closeBackButton")->Get<gui::ButtonProxy>()->InvokeClickIfActive();
  CHECK(Ends());

  Run("MoveCameraToHordeSpawnPoint(gate)\nTutorialMarkerStep(begin)");
  Play("wait 2 \n shot begin \n tap TutorialMarker/clickButton");
  CHECK(Ends());
}

TEST_CASE_FIXTURE(OnTheRoad, "a script can wait for the battle with the boss") {
  Play("tap navigationButton \n tap \"The Road\"");
  Run("WaitForRunnerBossBattleStep");
  // The boss has to be called by the player, which becomes possible during the run. The step is
  // still waiting when his panel appears.
  Play("until \"Call the boss\" 5m \n tap \"Call the boss\" \n until bossPanelWidget");
  CHECK_FALSE(isOver);
  CHECK(Ends(30));
}
