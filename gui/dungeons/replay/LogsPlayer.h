#pragma once

#include <memory>
#include <vector>

#include "core/requests/ICancelable.h"
#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace dungeons_gui {

ENUM(ActionPlayerState, int32_t, InProgress = 0, Completed)

// Shows one record of a log.
template <class PlayerContext>
class IActionPlayer : public ICancelable {
 public:
  virtual void Bind(PlayerContext& contextProvider) = 0;
  // Called in every frame until the result is Completed.
  virtual ActionPlayerState Process(int32_t logIndex) = 0;
};

// Plays the records of a log one after the other. Each takes at least one Update.
template <class Log, class PlayerContext>
class LogsPlayer {
 public:
  using Action = std::shared_ptr<IActionPlayer<PlayerContext>>;
  virtual ~LogsPlayer() = default;

  void Bind(std::vector<Log> logs, PlayerContext& contextProvider) {
    _logs = std::move(logs);
    _context = &contextProvider;
    _index = 0;
    BeforePlayed();
    if (_index < _logs.size()) CreatePlayer();
  }

  ActionPlayerState Update() {
    using enum ActionPlayerState;
    if (_index >= _logs.size()) return Completed;
    if (_player && _player->Process(int32_t(_index)) != Completed) return InProgress;
    OnLogProcessed(_logs[_index]);
    const Action finished = std::move(_player);
    if (++_index >= _logs.size()) return Completed;
    if (finished) finished->Cancel();
    CreatePlayer();
    return InProgress;
  }

  void InsertLogAfterCurrent(Log log) { _logs.insert(_logs.begin() + ptrdiff_t(_index) + 1, std::move(log)); }

 protected:
  virtual void BeforePlayed() = 0;
  virtual Action CreateFor(const Log& log) = 0;  // null if there is nothing to show
  virtual void OnLogProcessed(const Log& log) = 0;

  std::vector<Log> _logs;
  PlayerContext* _context = nullptr;

 private:
  void CreatePlayer() {
    _player = CreateFor(_logs[_index]);
    if (_player) _player->Bind(*_context);
  }

  Action _player;
  size_t _index = 0;
};

}  // namespace dungeons_gui
