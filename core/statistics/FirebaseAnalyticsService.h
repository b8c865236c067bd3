#pragma once

#include <optional>

#include "core/container/LazyInjection.h"
#include "core/statistics/IPlayTimeReport.h"

namespace player {
class IPlayerMarkerService;
}

namespace core {

class IApplicationStatusService;
class IHomeThreadHelper;
class IGameController;

// Counts how long the game has been played on this device, over all sessions and without pauses, until it is
// 15 minutes. Then it reports once that the player is engaged.
class FirebaseAnalyticsService : public Tracked {
 public:
  FirebaseAnalyticsService(IHomeThreadHelper& homeThread, Ref<IApplicationStatusService> application,
                           LazyInjection<IGameController> session,
                           LazyInjection<player::IPlayerMarkerService> markers,
                           LazyInjection<IPlayTimeReport> report);

  // A session begins with its sync and ends with the next reconnect. `sessionTime_ms` is its length.
  // MarkSessionEnd does nothing outside of a session.
  void MarkSessionStart();
  void MarkSessionEnd(double sessionTime_ms);
  // Call it after every sync. Reports the end of the tutorial.
  void SubscribeOnMarkers();

 private:
  void OnTick();
  void OnApplicationPauseEvent(bool goingToPause, float pauseTime_s);
  void OnNewMarker(const std::string& markerName);
  void StopCounting();
  void SendLogEngagedPlayerEventOnce();
  double GetOverallTime(double sessionTime_ms) const;
  double GetOverallTime() const;

  IHomeThreadHelper& _homeThread;
  Ref<IApplicationStatusService> _application;
  LazyInjection<IGameController> _session;
  LazyInjection<player::IPlayerMarkerService> _markers;
  LazyInjection<IPlayTimeReport> _report;

  bool _isInSession = false;
  double _overallTimeBeforeCurrentSession = 0;  // milliseconds
  double _pauseAccumulator_ms = 0;
  std::optional<double> _pauseBegan;  // Unix seconds; none outside of a pause
  double _nextCheck = 0;              // in real time
};

}  // namespace core
