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

// Counts how long the game has been played on this device, over all sessions and without pauses. When this
// time reaches 15 minutes, sends one report.
class FirebaseAnalyticsService : public Tracked {
 public:
  FirebaseAnalyticsService(IHomeThreadHelper& homeThread, Ref<IApplicationStatusService> application,
                           LazyInjection<IGameController> session,
                           LazyInjection<player::IPlayerMarkerService> markers,
                           LazyInjection<IPlayTimeReport> report);

  // A session begins with the request for the player's state, and ends with the next reconnect. Outside of
  // it, MarkSessionEnd does nothing.
  void MarkSessionStart();
  void MarkSessionEnd(double sessionTime_ms);
  // Call this after each sync, to report the end of the tutorial.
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
  std::optional<double> _pauseBegan;  // Unix seconds; none if the game isn't paused
  // When OnTick checks the played time again, by TheClock().realTime().
  double _nextCheck = 0;
};

}  // namespace core
