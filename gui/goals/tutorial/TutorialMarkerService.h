/*
 * Holds the state of a sequence of markers: the MarkerConfig steps, the index of the current one,
 * and the presenter. Whether a marker is active is judged by the presenter's existence alone, so
 * code that creates or drops the presenter also changes hasActiveMarkers. A reconnect ends the
 * sequence through Clear.
 */
#pragma once

#include <memory>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/loop/ITickTackManager.h"
#include "game/goals/ITutorialMarkerService.h"
#include "game/goals/TutorialCanvasChangeStateCommand.h"
#include "gui/goals/tutorial/MarkerConfig.h"

namespace core {
class IWritableStorage;
}

namespace goals_gui {

class TutorialCanvasPresenter;

// Shows the tutorial's markers one after the other. If a target disappears, the previous marker returns.
class TutorialMarkerService final : public ITutorialMarkerService, public BaseRKCommandSubscriber {
 public:
  TutorialMarkerService(IWritableStorage& storage, ITickTackManager& ticks);
  // Has to be defined where TutorialCanvasPresenter is a complete type, because the unique_ptr
  // deletes it and this header only declares it.
  ~TutorialMarkerService() override;
  static void BindHandlers(Handlers& on);
  void OnReConnect() override { Clear(); }

  bool hasActiveMarkers() const override { return _presenter != nullptr; }
  void PlayMarkers(const std::vector<std::string>& markersId) override;
  void Clear() override;

  // Hides the markers, also new ones, until Continue.
  void Stop();
  void Continue();
  void CompleteMarker();
  void RollBackMarker();

 private:
  using Configs = OrderedMap<std::string, MarkerConfig>;
  Configs ReadConfigs() const;
  void PlayConfig();
  void OnChangeStateCommand(const TutorialCanvasChangeStateCommand& command);

  // The service keeps references, so the storage and the tick manager must outlive it.
  IWritableStorage& _storage;
  ITickTackManager& _ticks;
  std::vector<MarkerConfig> _playing;
  size_t _currentStepIndex = 0;
  std::unique_ptr<TutorialCanvasPresenter> _presenter;
  bool _hardStop = false;
};

}  // namespace goals_gui
