#pragma once

#include <set>
#include <string>

#include "core/commands/Command.h"
#include "core/container/IIoC.h"

namespace saving {

using namespace game_names;

// The player's state, as the messages of a first sync that would restore it. Each feature has a function that
// adds its messages:
//
//   void ReportCounters(PlayerStateReport& report) {
//     RKCountersSyncCommand sync;
//     for (const auto& [name, value] : report.Get<ICounterService>().counters())
//       sync.counters.Set(name, value);
//     report.Add(sync);
//   }
class PlayerStateReport {
 public:
  using Messages = OrderedMap<std::string, RawJson>;
  explicit PlayerStateReport(IIoC& ioc) : _ioc(ioc) {}

  template <class Service>
  Service& Get() {
    return _ioc.Require<Service>();
  }
  template <CommandClass T>
  void Add(const T& sync) {
    _messages.Set(std::string(T::COMMAND_NAME), {ToJson(sync)});
  }
  // Call it if the state is inconsistent now, for example during a purchase. Then nothing is reported.
  void Postpone() { _isPostponed = true; }

  // Names a number that grows by itself as time passes. Tours (scripts that play the game) accept that it has
  // grown after a restart.
  template <CommandClass T>
  void MayGrow(const std::string& path) {
    _growing.insert(std::string(T::COMMAND_NAME) + "/" + path + "/");
  }

  const std::set<std::string>& growing() const { return _growing; }
  const Messages& messages() const { return _messages; }
  bool isPostponed() const { return _isPostponed; }

 private:
  IIoC& _ioc;
  Messages _messages;
  std::set<std::string> _growing;
  bool _isPostponed = false;
};

void ReportAll(PlayerStateReport& report);

}  // namespace saving
