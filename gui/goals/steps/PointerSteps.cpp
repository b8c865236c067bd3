// The steps of scripts (docs/scripts.md) that point at a control and block touches elsewhere.
#include "core/container/LazyInjection.h"
#include "core/utils/StringExtensions.h"
#include "engine/ui/RectTransform.h"
#include "game/goals/ITutorialMarkerService.h"
#include "game/goals/ITutorialTargets.h"
#include "game/goals/scenario/Scenario.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/goals/ScriptNames.h"
#include "gui/goals/steps/AllSteps.h"
#include "gui/goals/tutorial/TutorialUiBlockerWithHole.h"
#include "gui/hud/IGlobalCanvas.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals_gui {
namespace {

using Layers = GUICanvasGlobalContainer;
using Element = Ref<RectTransform>;
using Blocker = Ref<TutorialUiBlockerWithHole>;

// Shows a tooltip at a control. If the control isn't found within SearchTime, the script continues without
// the tooltip.
class TooltipMarkerStep final : public BaseScenarioStep {
 public:
  // Given in place of a window, this word makes the target a slot of the top bar.
  static constexpr std::string_view TopBar = "TopBar";
  // Searching every frame would be wasteful, so tries are at least 0.25 apart. At most 13 of them
  // fit into the range from 0 to 3.
  static constexpr double SearchPause = 0.25, SearchTime = 3;

  // The order is window, target, text and an optional title, which stays empty if only three words
  // are given. Too few words fail here, before the step can run.
  TooltipMarkerStep(StepLine line, TextList words) : BaseScenarioStep(std::move(line)) {
    if (words.size() < 3) throw FormatError("The step needs a window, a target and a text");
    _window = words[0];
    _target = words[1];
    _text = words[2];
    if (words.size() > 3) _title = words[3];
  }

  void UpdateStep() override {
    double waited = TheClock().realTime() - _startTime;
    // Once the tooltip is shown there is nothing left to poll, because its own callback completes
    // the step.
    if (isComplete() || _isShown || waited < _nextSearch) return;
    if (waited > SearchTime) {
      CustomLog::LogWarning(Format("No tooltip for {0} of {1}: it is not on the screen", _target, _window));
      return Complete();
    }
    _nextSearch = waited + SearchPause;
    Ref<SceneObject> target = FindTarget();
    // A target that exists but isn't shown yet is treated like a missing one and looked for again
    // after the pause.
    if (!IsShown(target)) return;
    _isShown = true;
    TooltipLibrary::ShowTutorialTooltip(target, _title, _text, {this, [this] { Complete(); }});
  }
  // Clears the tooltip only while it is still this step's own. After completion, another tooltip
  // might be on the screen, and that one must stay.
  void Release() override {
    if (_isShown && !isComplete()) Tooltip::Clear();
  }

 private:
  Ref<SceneObject> FindTarget() const {
    if (_window != TopBar) return FindActive(FindTemplateCopy(Layers::windowsContainer(), _window), _target);
    // For the top bar, the target must be the name of a TopBarMode value. Any other name is logged
    // as an error and gives no object.
    if (TopBarMode mode; tryParseEnum(_target, &mode))
      return LazyInjection<IGlobalCanvas>()->GetSlotTransform(mode);
    CustomLog::LogError("can not find slot for target name " + _target);
    return {};
  }

  std::string _window, _target, _text, _title;
  double _startTime = TheClock().realTime(), _nextSearch = 0;
  bool _isShown = false;
};

// Hands a list of marker ids to the marker service and completes when the service reports the end
// of the markers.
class TutorialMarkerStep final : public BaseScenarioStep {
 public:
  TutorialMarkerStep(StepLine line, TextList ids)
      : BaseScenarioStep(std::move(line)), _markerSteps(std::move(ids)) {}

  void Execute() override {
    // Subscribes before playing, so that markers which end during PlayMarkers still complete the
    // step.
    _markers->OnCompleteMarkers.Add(this, [this] { Complete(); });
    _markers->PlayMarkers(_markerSteps);
    _isPlaying = true;
  }
  // Clear acts on the service and not on this step, so it is called only if the step has started
  // its markers and they haven't ended.
  void Release() override {
    if (_isPlaying && !isComplete()) _markers->Clear();
  }

 private:
  TextList _markerSteps;
  LazyInjection<ITutorialMarkerService> _markers;
  bool _isPlaying = false;
};

// Stores an empty element if the bubble is missing, so that a later step which takes the result
// gets a value to test in both cases.
void FindFirstBubbleByName(const StepLine& line, std::string name) {
  Ref<SceneObject> bubble = Layers::bubbleRoot()->Find(name);
  if (!bubble) CustomLog::Log("bubble:: " + name + " can't found");
  line.Store(bubble ? bubble->Get<RectTransform>() : Element());
}

// Returns an empty element on failure, after logging the cause. Without a root, two errors appear:
// one for the root and one for the target, which then can't be found either.
Element FindHoleTarget(const Element& root, const std::string& name) {
  if (!root) CustomLog::LogError("Root object is missing");
  Ref<SceneObject> target = root ? FindActive(&root->object(), name) : nullptr;
  Element rect = target ? target->Get<RectTransform>() : nullptr;
  if (!rect) CustomLog::LogError(target ? name + " no rect" : "can not find target with name " + name);
  return rect;
}

void ShowUiBlockerWithHole(const StepLine& line, std::string blockerType, Element searchRoot,
                           std::string holeTargetName) {
  Blocker blocker;
  if (Element target = FindHoleTarget(searchRoot, holeTargetName)) {
    blocker =
        LazyInjection<UIBlockerWithHoleTutorialCanvasPresenter>()->ShowUIBlockerWithHole(target, blockerType);
    // If the script is disturbed, it never reaches the step that deletes the blocker, and touches
    // would remain blocked. The blocker is therefore also removed by this event.
    if (blocker)
      line.scenario().onDisturbed.Add(blocker.get(), &TutorialUiBlockerWithHole::RequestDelete);
    else
      CustomLog::LogWarning("TutorialUiBlockerWithHole is null!");
  }
  // Stored even when empty; DeleteUiBlockerWithHole accepts that and does nothing.
  line.Store(blocker);
}

void DeleteUiBlockerWithHole(const StepLine&, Blocker blocker) {
  if (blocker) blocker->RequestDelete();
}

// Waits until the player has dragged the button; a tap isn't enough. Also ends if the button disappears.
// Otherwise the blocker around it would stay forever.
class WaitWhileDragButtonWithBarDragComplete final : public BaseScenarioStep {
 public:
  WaitWhileDragButtonWithBarDragComplete(StepLine line, Element root)
      : BaseScenarioStep(std::move(line)), _root(std::move(root)) {}

  // Without a root or a button there is nothing to wait for, so the step logs the cause and
  // completes, and the script goes on.
  void Execute() override {
    if (!_root)
      CustomLog::LogError("can not find root for DragButtonWithBar");
    else if (!(_slider = _root->object().GetInChildren<IDragButtonWithBar>()))
      CustomLog::LogError("can not find DragButtonWithBar on element: " + _root->object().name());
    if (!_slider) {
      CustomLog::LogError("DragButtonWithBar can't found");
      return Complete();
    }
    // Switches off the button's handling of taps, until Release switches it on again.
    _slider->SetHandleClicks(false);
    // A preview with a positive count is the sign of a drag. Previews of 0 and 2 followed by an
    // add of 2 complete the step, while an add of 1 with no preview before it doesn't.
    _slider->onAddPreview.Add(this, [this](int32_t count) { _wasDragged |= count > 0; });
    _slider->onAdd.Add(this, [this](int32_t count) {
      if (_wasDragged && count > 0) Complete();
    });
  }
  // Skipping does the same as executing, so the drag is still waited for.
  void Skip() override { Execute(); }
  void UpdateStep() override {
    if (!_slider || !_slider.As<Component>()->object().isActiveInHierarchy()) Complete();
  }
  // Both ways out go through Release, because the button may outlive the step and must react to
  // taps again.
  void Finalize() override { Release(); }
  void Release() override {
    if (_slider) _slider->SetHandleClicks(true);
  }

 private:
  Element _root;
  Ref<IDragButtonWithBar> _slider;
  bool _wasDragged = false;
};

}  // namespace

// Results are passed on by type: FindFirstBubbleByName stores the Element that the blocker and
// drag steps take, and ShowUiBlockerWithHole stores the Blocker that DeleteUiBlockerWithHole
// takes.
void RegisterPointerSteps(StepCatalogue& steps) {
  steps.Add<TooltipMarkerStep, TextList>();
  steps.Add<TutorialMarkerStep, TextList>();
  steps.AddAction("FindFirstBubbleByName", FindFirstBubbleByName);
  steps.AddAction("ShowUiBlockerWithHole", ShowUiBlockerWithHole);
  steps.AddAction("DeleteUiBlockerWithHole", DeleteUiBlockerWithHole);
  steps.Add<WaitWhileDragButtonWithBarDragComplete, Element>();
}

}  // namespace goals_gui
