/*
 * Keeps time-stamped lines in memory for each agent key; Log starts a list with an agent's first
 * line, and nothing here removes lines.
 */
#include "game/pathfinder/PathfinderJournal.h"

#include "libs/base/Clock.h"
#include "libs/base/Text.h"

namespace pathfinder {

void PathfinderJournal::Log(std::string_view agentKey, std::string_view logMessage) {
  _agentsLog[agentKey].push_back(Format("{0:N3} => {1}", TheClock().time(), logMessage));
}

std::vector<std::string> PathfinderJournal::GetAllLog(std::string_view agentKey) const {
  if (const std::vector<std::string>* lines = _agentsLog.Find(agentKey)) return *lines;
  throw KeyNotFoundError(Format("Can't found agent {0}", agentKey));
}

std::vector<std::string> PathfinderJournal::customers() const {
  std::vector<std::string> names;
  for (const auto& [name, lines] : _agentsLog) names.push_back(name);
  return names;
}

void PathfinderJournal::OnReConnect() {
  // A reconnect only adds a mark to existing logs, so the lines from before it stay readable.
  for (auto& [name, lines] : _agentsLog) lines.push_back("=====Reconnect=====");
}

}  // namespace pathfinder
