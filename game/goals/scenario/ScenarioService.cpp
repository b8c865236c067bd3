#include "game/goals/scenario/ScenarioService.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/scenes/ISceneController.h"
#include "core/storage/IWritableStorage.h"
#include "game/customers/view/CustomerView.h"
#include "game/customers/view/ICustomerViewSystem.h"
#include "game/goals/scenario/BaseScenarioStep.h"
#include "game/goals/scenario/Scenario.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {

ScenarioService::ScenarioService(IWritableStorage& storage, IStepParser& stepParser, ITickTackManager& ticks,
                                 IRKCommandDispatcher& dispatcher, ISceneController& scenes,
                                 LazyInjection<customers::ICustomerViewSystem> customerViewSystem)
    : _storage(storage), _stepParser(stepParser), _scenes(scenes), _customerViewSystem(customerViewSystem) {
  ticks.Register(this);
  // A reconnect closes all windows. The scripts must end before that, or they would treat closed dialogs as
  // read.
  dispatcher.onPreLogin.Add(this, &ScenarioService::DropPlays);
  scenes.onSceneChanged.Add(this, &ScenarioService::ShowPeople);
}

void ScenarioService::AddScenarioCustomer(Ref<customers::CustomerView> view) {
  std::erase_if(_views, [&](const auto& known) { return !known || known == view; });
  _views.push_back(std::move(view));
  if (_scenes.ActiveScene() != SceneType::shopScene) _views.back()->SetVisibility(false);
}

// Shows the scripts' customers only in the shop's scene, because the town's scene is at the same coordinates.
// Hidden customers stay active, because the scripts continue.
void ScenarioService::ShowPeople(SceneType scene) {
  for (const Ref<customers::CustomerView>& view : _views)
    if (view) view->SetVisibility(scene == SceneType::shopScene);
}

// The file is read each time, because it may have been updated at a reconnect.
std::optional<ScriptFile> ScenarioService::LoadScenario(const std::string& id) {
  auto file =
      FindScript(_storage, {"tutorial/scenario", "scenario"}, id, "Can't parse scenario with at <{0}>");
  if (!file) CustomLog::LogError("Can't find scenario with id <" + id + ">");
  return file;
}

std::shared_ptr<IScenario> ScenarioService::PlayScenario(
    ScenarioSegmentType segmentType, const std::string& scenarioId, std::shared_ptr<ScenarioContext> context,
    std::shared_ptr<IMilestoneController> milestoneController) {
  const std::optional<ScriptFile> script = LoadScenario(scenarioId);
  if (!script) return nullptr;
  context->Set(StepLine::MilestonesKey, milestoneController);
  auto scenario = std::make_shared<Scenario>(ScenarioParser(script->text, context, _stepParser),
                                             std::move(milestoneController), scenarioId, script->path);
  context->Set(StepLine::ScenarioKey, Ref(scenario.get()));  // a Ref, because the scenario owns the context
  scenario->PlayScenarioSegment(segmentType);
  return _allActiveScenario.emplace_back(scenario);
}

void ScenarioService::TickTack() {
  for (const std::shared_ptr<Scenario>& scenario : std::vector(_allActiveScenario))
    scenario->UpdateScenario();
  std::erase_if(_allActiveScenario, [](const auto& scenario) { return scenario->IsComplete(); });
}

void ScenarioService::DropPlays() {
  for (const std::shared_ptr<Scenario>& scenario : std::exchange(_allActiveScenario, {})) scenario->Drop();
}

void ScenarioService::OnReConnect() {
  DropPlays();
  for (const Ref<customers::CustomerView>& view : std::exchange(_views, {})) {
    if (!view) continue;
    // The customer is deleted at the end of the frame. Until then, no new script may use him.
    view->object().SetActive(false);
    _customerViewSystem->UnregisterCustomerAndDestroy(*view);
  }
}

std::string ScenarioService::ToString() const {
  std::string text = "ScenarioService:";
  for (size_t i = 0; i < _allActiveScenario.size(); ++i)
    text += Format("\n{0}:{1}", i, _allActiveScenario[i]->ToString());
  return text;
}

}  // namespace goals
