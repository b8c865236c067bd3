/*
 * Plays a list of markers in order. PlayMarkers reads and checks the configs, and PlayConfig shows
 * the one at `_currentStepIndex`. The presenter's two events move this index forward or back and
 * call PlayConfig again, until the index passes the end. The presenter is reused from marker to
 * marker and disposed after the last, while `_hardStop` outlives it and applies to the next one.
 */
#include "gui/goals/tutorial/TutorialMarkerService.h"

#include "core/commands/Handlers.h"
#include "core/storage/IWritableStorage.h"
#include "gui/goals/tutorial/TutorialCanvasPresenter.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals_gui {
namespace {

template <NamedEnum E>
bool IsKnown(E value) {
  return EnumTableFor<E>().Find(int64_t(value)) != nullptr;
}

}  // namespace

TutorialMarkerService::TutorialMarkerService(IWritableStorage& storage, ITickTackManager& ticks)
    : _storage(storage), _ticks(ticks) {}
TutorialMarkerService::~TutorialMarkerService() = default;

void TutorialMarkerService::BindHandlers(Handlers& on) {
  on(&TutorialMarkerService::OnChangeStateCommand, CreateInIoC<ITutorialMarkerService>);
}

// Reads the files at each call, because a reconnect may have replaced them.
auto TutorialMarkerService::ReadConfigs() const -> Configs {
  Configs configs;
  for (const char* path : {"markers/tutorial_markers.txt", "tutorial/markers/tutorial_markers.txt"}) {
    if (!_storage.fileExists(path)) continue;
    try {
      const std::string text = _storage.readText(path).value_or("");
      // The whole text is parsed before the loop starts, so a file with a syntax error adds no
      // markers, and the other file still counts.
      for (auto& [id, config] : FromJson<Configs>(text, GameJson, JsonReader::relaxed)) {
        config.ident = id;
        configs.Set(id, std::move(config));
      }
    } catch (const Error& error) {
      CustomLog::LogError(Format("{0}: {1}", path, error.what()));
    }
  }
  return configs;
}

void TutorialMarkerService::PlayMarkers(const std::vector<std::string>& markersId) {
  const Configs configs = ReadConfigs();
  // Collected apart from `_playing`, so an exception leaves the markers that are playing as they
  // were.
  std::vector<MarkerConfig> playing;
  for (const std::string& id : markersId) {
    const MarkerConfig* config = configs.Find(id);
    if (!config) throw KeyNotFoundError("Can't found config with id <" + id + "> in dict");
    // Unknown types are reported here, because the script can continue after this error. If they were found
    // later, the error would occur in every frame.
    if (!IsKnown(config->conditionsType) || !IsKnown(config->targetType) || !IsKnown(config->interruptType))
      throw OutOfRangeError("Marker " + id + " has an unknown type");
    playing.push_back(*config);
  }
  _playing = std::move(playing);
  _currentStepIndex = 0;
  PlayConfig();
}

void TutorialMarkerService::PlayConfig() {
  if (_currentStepIndex >= _playing.size()) {
    // The presenter goes first, so a listener that calls PlayMarkers gets a new one. An empty list
    // ends here at once.
    Clear();
    return OnCompleteMarkers.Raise();
  }
  if (!_presenter) {
    _presenter = std::make_unique<TutorialCanvasPresenter>(_ticks);
    _presenter->OnCompleteMarker.Add(this, &TutorialMarkerService::CompleteMarker);
    _presenter->OnRollBackMarker.Add(this, &TutorialMarkerService::RollBackMarker);
    // Stop only acts when `_hardStop` changes, so a presenter created during a stop must be hidden
    // here.
    if (_hardStop) _presenter->Stop();
  }
  const MarkerConfig& config = _playing[_currentStepIndex];
  _presenter->ShowMarker(config, InterruptFactory::CreateInterrupt(config));
}

void TutorialMarkerService::CompleteMarker() {
  ++_currentStepIndex;
  PlayConfig();
}

void TutorialMarkerService::RollBackMarker() {
  // From step 2 this goes back to step 1, while step 0 is shown again.
  if (_currentStepIndex > 0) --_currentStepIndex;
  PlayConfig();
}

void TutorialMarkerService::Clear() {
  if (auto presenter = std::move(_presenter)) presenter->Dispose();
}

void TutorialMarkerService::Stop() {
  // The flag is set even without a presenter, and a repeated Stop does nothing.
  if (!std::exchange(_hardStop, true) && _presenter) _presenter->Stop();
}

void TutorialMarkerService::Continue() {
  if (std::exchange(_hardStop, false) && _presenter) _presenter->Continue();
}

void TutorialMarkerService::OnChangeStateCommand(const TutorialCanvasChangeStateCommand& command) {
  using enum TutorialCanvasChangeStateCommand::Action;
  if (command.action == Hide) return Stop();
  if (command.action == Show) return Continue();
  CustomLog::LogError(Format("unexpected state {0}", command.action));
}

}  // namespace goals_gui
