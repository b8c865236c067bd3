/*
 * Wires the scenario, dialog, marker and cutscene code into the program: which class implements a
 * service, which classes subscribe to commands, and which component types the engine's list holds.
 * The three Register functions are separate entry points that fill the registry they are given and
 * keep no state. The AllSteps constructor does the same for the steps of scripts.
 */
#include "gui/goals/GoalGuiServices.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/SubscriberList.h"
#include "core/storage/IWritableStorage.h"
#include "engine/scene/ComponentList.h"
#include "game/goals/scenario/ScenarioParser.h"
#include "game/goals/scenario/ScenarioService.h"
#include "gui/goals/cutscenes/CutsceneDirector.h"
#include "gui/goals/cutscenes/CutsceneWindow.h"
#include "gui/goals/dialogs/CharacterDialogService.h"
#include "gui/goals/dialogs/CharacterDialogWindow.h"
#include "gui/goals/steps/AllSteps.h"
#include "gui/goals/tutorial/TutorialCanvasView.h"
#include "gui/goals/tutorial/TutorialFadingElements.h"
#include "gui/goals/tutorial/TutorialMarker.h"
#include "gui/goals/tutorial/TutorialMarkerService.h"
#include "gui/goals/tutorial/TutorialUiBlockerWithHole.h"

namespace goals_gui {

// Each function adds its steps to this object, so the catalogue is filled by the time the
// constructor returns.
AllSteps::AllSteps() {
  RegisterFlowSteps(*this);
  RegisterCustomerSteps(*this);
  RegisterProgressSteps(*this);
  RegisterCameraSteps(*this);
  RegisterWindowSteps(*this);
  RegisterPointerSteps(*this);
}

void GoalGuiServices::RegisterServices(IIoC& ioc) {
  // A request for StepCatalogue yields an AllSteps, whose constructor has already filled it.
  ioc.Register<StepCatalogue, AllSteps>();
  ioc.Register<IStepParser, StepParser>();
  ioc.Register<IScenarioService, ScenarioService>();
  ioc.Register<ICharacterDialogService, CharacterDialogService>();
  ioc.Register<ITutorialMarkerService, TutorialMarkerService>();
  ioc.Register<UIBlockerWithHoleTutorialCanvasPresenter, UIBlockerWithHoleTutorialCanvasPresenter>();
}

void RegisterGoalGuiSubscribers(SubscriberList& list) {
  list.AtStart<ICharacterDialogService, CharacterDialogService>();
  list.OnDemand<ScenarioService>();
  list.OnDemand<TutorialMarkerService>();
  list.OnDemand<UIBlockerWithHoleTutorialCanvasPresenter>();
}

void RegisterGoalGuiComponents(ComponentList& list) {
  list.Add<CharacterDialogWindow, CharacterDialogWidget>();
  list.Add<TutorialCanvasView, TutorialFadingElements, TutorialMarker, CircleMarkerAnimation,
           TutorialUiBlockerWithHole>();
  list.Add<CutsceneWindow, CutsceneDirector, CutsceneCustomisablePlayer>();
  // The animation clips call these methods by the quoted names, so a name changed here must change
  // in the clips too.
  list.AddMethod("EndScene", &CutsceneDirector::EndScene);
  list.AddMethod("HideFurniture", &CutsceneDirector::HideFurniture);
  list.AddMethod("LockCamera", &CutsceneDirector::LockCamera);
}

}  // namespace goals_gui
