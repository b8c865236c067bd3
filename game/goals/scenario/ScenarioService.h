/*
 * Plays scripted scenarios for the goals code and keeps what they share. The service holds a
 * shared pointer to each Scenario in its list, while callers of PlayScenario get only the
 * IScenario interface. Steps hand in the customer views that they spawn, and these are collected
 * in a second list beside the scenarios.
 */
#pragma once

#include <optional>
#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "core/loop/ITickTackManager.h"
#include "core/scenes/SceneType.h"
#include "game/goals/ScriptText.h"
#include "game/goals/scenario/IScenarioService.h"

namespace core {
class ISceneController;
class IWritableStorage;
}  // namespace core
namespace customers {
class ICustomerViewSystem;
}

namespace goals {

class IStepParser;
class Scenario;

class ScenarioService final : public IScenarioService, public ITicktackable, public BaseRKCommandSubscriber {
 public:
  ScenarioService(IWritableStorage& storage, IStepParser& stepParser, ITickTackManager& ticks,
                  IRKCommandDispatcher& dispatcher, ISceneController& scenes,
                  LazyInjection<customers::ICustomerViewSystem> customerViewSystem);

  // SpawnCustomerStep calls this for each customer, even one it found in ScenarioStaticStore, so
  // the same view can arrive more than once.
  void AddScenarioCustomer(Ref<customers::CustomerView> view) override;
  std::shared_ptr<IScenario> PlayScenario(ScenarioSegmentType segmentType, const std::string& scenarioId,
                                          std::shared_ptr<ScenarioContext> context,
                                          std::shared_ptr<IMilestoneController> milestoneController) override;
  std::string ToString() const override;

  void TickTack() override;
  void OnReConnect() override;

 private:
  std::optional<ScriptFile> LoadScenario(const std::string& id);
  void DropPlays();
  void ShowPeople(SceneType scene);

  // The storage, the parser and the scene controller are not owned and must outlive the service.
  IWritableStorage& _storage;
  IStepParser& _stepParser;
  ISceneController& _scenes;
  LazyInjection<customers::ICustomerViewSystem> _customerViewSystem;
  std::vector<std::shared_ptr<Scenario>> _allActiveScenario;
  std::vector<Ref<customers::CustomerView>> _views;
};

}  // namespace goals
