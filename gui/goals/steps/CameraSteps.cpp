// The steps of scripts (docs/scripts.md) that move the camera and play cutscenes.
#include <algorithm>

#include "core/assets/IInstantiateService.h"
#include "game/customers/view/CustomerView.h"
#include "game/goals/ITutorialTargets.h"
#include "game/scene/camera/CameraManager.h"
#include "gui/core/IGUIManager.h"
#include "gui/goals/cutscenes/CutsceneDirector.h"
#include "gui/goals/cutscenes/CutsceneWindow.h"
#include "gui/goals/steps/AllSteps.h"
#include "gui/widgets/timers/UpgradeTimerBubble.h"
#include "libs/logging/CustomLog.h"

namespace goals_gui {
namespace {

// The camera is steered over the ground, so only x and z are passed on and the height y is
// dropped: the point (3, 7, 5) becomes (3, 5).
void GlideTo(const Vector3& point) { scene::CameraManager::instance()->MoveToPoint({point.x, point.z}); }

// A missing customer is logged and not thrown, and the camera then stays where it is.
void MoveCameraToCustomerStep(const StepLine&, Ref<customers::CustomerView> customer) {
  if (customer)
    GlideTo(customer->position());
  else
    CustomLog::LogError("Can't move camera to customer (_customer == null)");
}

void MoveCameraToBuildingBubble(const StepLine&, std::string buildingId) {
  auto bubbles = SceneObject::FindAll<ITutorialBubble>();
  // A bubble of another kind with an equal ident must not draw the camera, so only the
  // cityBuilding ones are kept before idents are compared.
  std::erase_if(bubbles, [](const auto& bubble) {
    return bubble->tutorialKind() != ITutorialBubble::Kind::cityBuilding;
  });
  if (bubbles.empty()) return CustomLog::Log("cityBuildingBubbles can't found");
  // Relies on a matching bubble also being a UIBubble, because that type supplies the world
  // position.
  for (const Ref<ITutorialBubble>& bubble : bubbles)
    if (bubble->tutorialIdent() == buildingId) return GlideTo(bubble.As<UIBubble>()->worldTargetPosition());
  CustomLog::Log("bubble for building " + buildingId + " can't found");
}

// Takes the first bubble that has a Region timer and an anchor. Bubbles without an anchor are
// passed over, even if their timer fits.
void MoveCameraToNextExpansionBubbleStep(const StepLine&) {
  for (const Ref<UpgradeTimerBubble>& bubble : SceneObject::FindAll<UpgradeTimerBubble>())
    if (bubble->BubbleTimerType() == TimerType::Region && bubble->Anchor())
      return GlideTo(bubble->worldTargetPosition());
  CustomLog::LogError("UpgradeTimerBubble can't found");
}

// Shared by the two siege steps below. `places` is a pointer to the member function that returns
// the list to search, and `what` serves only the log message. If there are several sieges, only
// the first one found is searched.
void GlideInSiege(std::vector<Ref<SceneObject>> (ISiegeLandmarks::*places)() const, std::string_view what,
                  const std::string& name) {
  auto sieges = SceneObject::FindAll<ISiegeLandmarks>();
  if (sieges.empty()) return CustomLog::Log("TowerDefenceManager can't found");
  // The list may hold empty entries, so each one is tested before its name is read.
  for (const Ref<SceneObject>& place : (*sieges[0].*places)())
    if (place && place->name() == name) return GlideTo(place->transform().position());
  CustomLog::Log(Format("{0}:: {1} can't found", what, name));
}

void MoveCameraToHordeSpawnPoint(const StepLine&, std::string name) {
  GlideInSiege(&ISiegeLandmarks::spawnObjects, "spawnView", name);
}

void MoveCameraToTownDefenceTower(const StepLine&, std::string name) {
  GlideInSiege(&ISiegeLandmarks::towerObjects, "tower", name);
}

// Plays a cutscene. It is destroyed with its window, which may outlast this step.
class CutsceneStep final : public BaseScenarioStep {
 public:
  CutsceneStep(StepLine line, TextList names) : BaseScenarioStep(std::move(line)), _names(std::move(names)) {}

  // Only opens the window here. The scene itself is made in StartScene, which is handed to the
  // fade.
  void Execute() override {
    if (_names.empty()) throw FormatError("The cutscene has no name");
    _window = LazyInjection<IGUIManager>()->LoadWindow<CutsceneWindow>();
    _window->Show();
    _window->Fade({this, &CutsceneStep::StartScene});
    _window->onClosed.Add([director = _director] { ClearScene(director); }).Keep();
    // Ends the step too if the window is closed by something other than Finalize.
    _window->onClosed.Add(this, [this] { Complete(); });
    _window->onSkip = {this, &CutsceneStep::Finalize};
  }
  // Reached from the window's skip as well as from the end of the scene. The exchange empties
  // _window, so whichever comes second finds nothing left to close.
  void Finalize() override {
    Delegate<> complete(this, [this] { Complete(); });
    if (Ref<CutsceneWindow> window = std::exchange(_window, {}))
      window->AnimateAndClose([director = _director, complete] {
        // The scene is cleared before the step completes, so that whatever follows doesn't start
        // ahead of the clean-up.
        ClearScene(director);
        complete();
      });
  }
  // Does nothing after Finalize, which has emptied _window, so a closing animation under way isn't
  // cut short.
  void Release() override {
    if (_window) _window->CloseWith({.withAnimation = false});
  }

 private:
  void StartScene() {
    Ref<SceneObject> scene = LazyInjection<IInstantiateService>()->InstantiateCutscene(_names[0], {});
    // An object without a director is of no use and nothing else holds it, so it is destroyed at
    // once. The script then fails with the same error as for an unknown name.
    if (scene && !(_director = scene->GetInChildren<CutsceneDirector>())) scene->Destroy();
    if (!_director) throw InvalidOperationError("There is no cutscene " + _names[0]);
    // Listens before starting, so that a scene which ends during StartScene isn't missed.
    _director->ended.AddListener(this, &CutsceneStep::Finalize);
    _director->StartScene();
  }
  // Static, so that callbacks can call it without the step. The director is empty if the scene
  // never started.
  static void ClearScene(const Ref<CutsceneDirector>& director) {
    if (director) director->DestroyScene();
  }

  // Only the first name is used.
  TextList _names;
  Ref<CutsceneWindow> _window;
  Ref<CutsceneDirector> _director;
};

}  // namespace

// The types listed in Add after the class must match its constructor's parameters after the
// StepLine.
void RegisterCameraSteps(StepCatalogue& steps) {
  steps.AddAction("MoveCameraToCustomerStep", MoveCameraToCustomerStep);
  steps.AddAction("MoveCameraToBuildingBubble", MoveCameraToBuildingBubble);
  steps.AddAction("MoveCameraToNextExpansionBubbleStep", MoveCameraToNextExpansionBubbleStep);
  steps.AddAction("MoveCameraToHordeSpawnPoint", MoveCameraToHordeSpawnPoint);
  steps.AddAction("MoveCameraToTownDefenceTower", MoveCameraToTownDefenceTower);
  steps.Add<CutsceneStep, TextList>();
}

}  // namespace goals_gui
