#include <algorithm>

#include "core/storage/IWritableStorage.h"
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "game/customers/view/CustomerView.h"
#include "game/goals/ITutorialMarkerService.h"
#include "game/goals/ITutorialTargets.h"
#include "game/goals/dialogs/ICharacterDialogService.h"
#include "game/goals/scenario/IScenarioService.h"
#include "game/goals/scenario/MilestoneControllerLocal.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/scene/camera/CameraManager.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/goals/cutscenes/CutsceneDirector.h"
#include "gui/goals/tutorial/TutorialCanvasView.h"
#include "tests/play/quests/QuestGame.h"

using namespace goals;

namespace {

struct Stories : QuestGame {
  explicit Stories(const char* setUp = "") : QuestGame(setUp) {}

  // Under a new name each time, for scripts are read once.
  void Run(const std::string& lines) {
    std::string id = Format("play_{0}", ++plays);
    Get<IWritableStorage>().writeText("scenario/" + id + ".txt", "#main\n" + lines);
    context = std::make_shared<ScenarioContext>();
    milestones = std::make_shared<MilestoneControllerLocal>("test");
    isOver = false;
    ending = Get<IScenarioService>()
                 .PlayScenario(ScenarioSegmentType::main, id, context, milestones)
                 ->OnComplete.Add([this](ScenarioContext&) { isOver = true; });
    stage().Frame();
  }
  bool Ends(double seconds = 5) {
    return stage().Until([&] { return isOver; }, seconds);
  }
  bool Logged(std::string_view part) {
    return std::ranges::any_of(stage().log,
                               [&](const std::string& line) { return line.find(part) != line.npos; });
  }
  void SetMarkers(const char* records) {
    Get<IWritableStorage>().writeText("markers/tutorial_markers.txt", records);
  }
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

constexpr const char* BlockAllButWorkbench = R"(@bubble = FindFirstBubbleByName(WorkBenchBubbleWidget)
@blocker = ShowUiBlockerWithHole(drag_supply, @bubble, WorkBenchBubbleWidget)
)";

}  // namespace

TEST_CASE_FIXTURE(Veteran, "a bad line is logged with its place; the play goes on, and the screen is free") {
  SetMarkers(R"({"odd": {"targetType": 77}})");
  Play("allow \"scenario/play_\" \n allow \"Cutscenes\" \n until WorkBenchBubbleWidget");
  for (const char* bad :
       {"Dance(a)", "DeleteUiBlockerWithHole(@bloker)", "TutorialMarkerStep(open_design, nowhere)",
        "TutorialMarkerStep(odd)", "SetSaveTabStep(dungeon, first, none)", "CutsceneStep(Missing)",
        "SpawnCustomerStep(nobody,)", "MoveToPositionStep(,)", "TooltipMarkerStep(TopBar)"}) {
    INFO(std::string(bad));
    Run(Format("{0}\n{1}\nMilestone(end)", BlockAllButWorkbench, bad));
    CHECK(isOver);
    CHECK(Logged(Format("scenario/play_{0}.txt:5: ", plays)));
    CHECK(MilestoneControllerLocal("test").Skip());
    milestones->RemoveAllMileStones();
    ExpectFreeScreen();
  }
}

TEST_CASE_FIXTURE(Stories, "no script is read from outside its folder, and a missing segment ends the play") {
  Play("allow \"Can't find scenario\" \n allow \"dialog\" \n allow \"there is no segment fail\"");
  Get<IWritableStorage>().writeText("secret.txt", "#main\nSetText(a)");
  auto play = [&](ScenarioSegmentType segment, const char* id) {
    return Get<IScenarioService>().PlayScenario(segment, id, std::make_shared<ScenarioContext>(),
                                                std::make_shared<MilestoneControllerLocal>("test"));
  };
  CHECK_FALSE(play(ScenarioSegmentType::main, "../secret"));
  CHECK(Get<ICharacterDialogService>().ShowDialog("../secret")->done());
  CHECK(play(ScenarioSegmentType::fail, "tutorial_craft"));
  Play("wait 0.2");
  CHECK(Get<IScenarioService>().ToString() == "ScenarioService:");
}

TEST_CASE_FIXTURE(Veteran, "a play that is forced to end, or loses its session, leaves nothing in the way") {
  Play("until WorkBenchBubbleWidget");
  for (const std::string& lines :
       {std::string("TutorialMarkerStep(open_blueprints)"), std::string("CutsceneStep(AuntRises)"),
        std::string("WaitForDungeonRunTeamAssemble"),
        std::string("TooltipMarkerStep(TopBar, Soft, story/tip/coins)"),
        std::string(BlockAllButWorkbench) + "WaitOpenWindowStep(Never)"}) {
    INFO(lines);
    for (bool isForced : {true, false}) {
      // These are over by then: by their time, or by the tap on the error's window.
      if (!isForced && (lines.starts_with("Cutscene") || lines.starts_with("Tooltip"))) continue;
      Run(lines + "\nDebugMessageStep(went on)");
      Play("wait 1");
      isForced ? void(milestones->isForceComplete = true) : Reconnect();
      Play("wait 1");
      CHECK(isOver == isForced);
      ExpectFreeScreen();
      CHECK(SceneObject::FindAll<goals_gui::CutsceneDirector>().empty());
    }
  }
  CHECK_FALSE(Logged("went on"));
}

TEST_CASE_FIXTURE(Stories, "a play hurries to its last milestone, where its people stand as they stood") {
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
  auto cell = [&] {
    auto guest = std::any_cast<Ref<customers::CustomerView>>(context->At("@guest"));
    return pathfinder::PathfinderHelpers::GetGridPosition(guest->position(), {});
  };
  Run(script);
  CHECK(cell() == Vector2Int{20, 11});
  Play("until QuestBubbleWidget \n tap QuestBubbleWidget \n expect CharacterDialogWindow");
  auto goal = std::any_cast<Vector2Int>(context->At("@goal"));

  Reconnect();
  CHECK(SceneObject::FindAll<customers::CustomerView>().empty());
  Run(script);
  CHECK(cell() == goal);
  Play("expect CharacterDialogWindow \n tap nextButton \n expect \"well rested\"");  // the first tap ends the
                                                                                     // typing
  CHECK_FALSE(isOver);
  Play("tap nextButton");
  CHECK(Ends());
  CHECK_FALSE(Logged("went on"));
}

TEST_CASE_FIXTURE(Stories, "markers lock the screen and the back key, and go back when their target goes") {
  SetMarkers(R"({"open_design": {"conditionsId": "Replaced"},
    "goods": {"conditionsId": "ShopGuiWindow", "targetId": "inventoryButton", "uiLock": true, "uiFading": true},
    "missing": {"conditionsId": "InventoryWindow", "targetId": "nothing"},
    "bins": {"conditionsId": "ShopItemsWindow", "targetType": "tab", "targetId": "1", "customMarkerType": "circle_marker"}})");
  Run("TutorialMarkerStep(open_design, open_furniture, bins)");
  Play("until TutorialMarker \n tap 470,900 \n wait 1 \n expect no BlueprintWindow");
  Play("tap TutorialMarker/clickButton \n wait 1 \n key back \n wait 1 \n expect ShopBuilderWindow");
  Play("tap TutorialMarker/clickButton \n until CircleTutorialMarker");
  Play("tap ShopItemsWindow/closeButton \n until DefaultTutorialMarker 1 \n tap TutorialMarker/clickButton");
  Play("until CircleTutorialMarker \n tap TutorialMarker/clickButton");
  CHECK(Ends());
  Play("expect \"Scrap Bin\" \n key back \n tap doneButton");

  Run("TutorialMarkerStep(goods, missing)");
  Play("until TutorialMarker \n wait 0.5");
  Ref<SceneObject> lifted = gui::GUICanvasGlobalContainer::windowsContainer()->FindDeep("inventoryButton");
  CHECK(lifted->Get<Canvas>()->overrideSorting());
  Play(
      "tap TutorialMarker/clickButton \n tap InventoryWindow/closeButton \n wait 1 \n expect no "
      "TutorialMarker 0");
  CHECK_FALSE(lifted->Get<Canvas>());
  Play("expect TutorialMarker");
  CHECK_FALSE(isOver);
}

TEST_CASE_FIXTURE(Stories, "a cutscene is skipped by two quick taps, and gives back camera and furniture") {
  Ref<Camera> camera = scene::CameraManager::instance()->MainCamera();
  Play("wait 2");
  Vector3 position = camera->transform().position();
  float fieldOfView = camera->fieldOfView();
  Run("CutsceneStep(AuntRises)");
  SceneObject::FindAll<goals_gui::CutsceneDirector>().at(0)->HideFurniture("table");
  Play("tap skipButton \n wait 2.2 \n tap skipButton \n wait 1");
  CHECK_FALSE(SceneObject::FindByName("table_1")->isActive());
  CHECK(SceneObject::FindByName("counter_1")->isActive());
  CHECK_FALSE(isOver);
  CHECK(Distance(camera->transform().position(), position) > 1);
  Play("tap skipButton");
  CHECK(Ends(0.8));
  Play("expect no CutsceneWindow \n expect table_1");
  CHECK(Distance(camera->transform().position(), position) < 0.001f);
  CHECK(camera->fieldOfView() == fieldOfView);
}

TEST_CASE_FIXTURE(Veteran, "a script waits for a window, and scrolls its list") {
  Run("SetSaveTabStep(furniture, decor, none)\nWaitOpenWindowStep(ShopItemsWindow)\n"
      "WaitScrollCarouselStep(ShopItemsWindow, Decor, gnome)\nWaitClosedWindowStep(ShopItemsWindow)\n"
      "WaitOpenWindowStep(BlueprintWindow)\nWaitScrollCarouselStep(BlueprintWindow, blueprint, sandwich)\n"
      "WaitAllCraftSlotsFullStep\nCloseWindowStep(BlueprintWindow)");
  Play("screen 540 600 \n tap designButton \n tap openFurnitureList \n wait 1 \n expect \"Gnome\"");
  Play("key back \n tap doneButton \n tap blueprintButton \n wait 1");
  for (int crafts = 0; !Ends(0.5); ++crafts) {
    REQUIRE(crafts < 4);
    Play("tap \"Sandwich\"");
  }
}

TEST_CASE_FIXTURE(Veteran, "a script finds a building of the city by its bubble") {
  SetMarkers(
      R"({"inn": {"conditionsId": "CityGuiWindow", "targetType": "bubble", "targetId": "inn", "uiFading": true}})");
  Play("tap navigationButton \n tap areas/city \n expect CityGuiWindow \n wait 1");
  Vector3 before = scene::CameraManager::instance()->centerCameraTransformWorld();
  Run("MoveCameraToBuildingBubble(inn)\nTutorialMarkerStep(inn)");
  Play("wait 2 \n tap TutorialMarker/clickButton");
  CHECK(Ends());
  CHECK(Distance(before, scene::CameraManager::instance()->centerCameraTransformWorld()) > 1);
}

namespace {

struct SupplyButton final : Component, IDragButtonWithBar {
  void SetHandleClicks(bool handles) override { handlesClicks = handles; }
  bool handlesClicks = true;
};

}  // namespace

TEST_CASE_FIXTURE(Veteran,
                  "behind a blocker only its hole can be touched, until something has been dragged") {
  Play("until WorkBenchBubbleWidget");
  auto supply =
      gui::GUICanvasGlobalContainer::bubbleRoot()->Find("WorkBenchBubbleWidget")->Add<SupplyButton>();
  Run(std::string(BlockAllButWorkbench) +
      "WaitWhileDragButtonWithBarDragComplete(@bubble)\nDeleteUiBlockerWithHole(@blocker)");
  Play("tap 470,900 \n wait 1 \n expect no BlueprintWindow \n tap WorkBenchBubbleWidget");
  CHECK_FALSE(supply->handlesClicks);
  supply->onAddPreview.Raise(0);
  supply->onAdd.Raise(5);
  supply->onAddPreview.Raise(5);
  supply->onAdd.Raise(0);
  CHECK_FALSE(Ends(0.5));
  supply->onAdd.Raise(5);
  CHECK(Ends());
  CHECK(supply->handlesClicks);
  ExpectFreeScreen();
}
