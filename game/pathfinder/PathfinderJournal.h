#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/pathfinder/IPathfinderJournal.h"
#include "libs/base/OrderedMap.h"

namespace pathfinder {

// The journal in the released game. It keeps no log.
class PathfinderJournalMobile final : public IPathfinderJournal {
 public:
  void Log(std::string_view, std::string_view) override {}
  std::vector<std::string> GetAllLog(std::string_view) const override { return {}; }
  std::vector<std::string> customers() const override { return {}; }
};

// For developers: logs why somebody stands still. Register it in place of PathfinderJournalMobile.
class PathfinderJournal final : public IPathfinderJournal, public BaseRKCommandSubscriber {
 public:
  void Log(std::string_view agentKey, std::string_view logMessage) override;
  // Raises an error if the log has no line for the agent.
  std::vector<std::string> GetAllLog(std::string_view agentKey) const override;
  std::vector<std::string> customers() const override;
  void OnReConnect() override;

 private:
  OrderedMap<std::string, std::vector<std::string>> _agentsLog;
};

}  // namespace pathfinder
