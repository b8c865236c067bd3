#include "core/logging/NetworkLog.h"

#include <unordered_set>

#include "libs/base/Json.h"
#include "libs/base/PerRun.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/WithoutSecrets.h"
#include "libs/utils/JenkinsOneAtTimeCalculator.h"

namespace core {

namespace {

constexpr std::string_view RECEIVE_PREFIX = "RECEIVED", SEND_PREFIX = "SEND";

struct State {
  std::unordered_set<uint32_t> _ignoreLogCmdIds;
};

void LogCommand(std::string_view prefix, const Json& rawCommand) {
  const Json& id = rawCommand["cmd_id"];
  std::string name = id.isText() ? id.AsText() : id.ToText();
  bool named = rawCommand.members().Contains("cmd_id");
  if (named && NetworkLog::Ignore(JenkinsOneAtTimeCalculator::GetHashCode(name))) return;
  std::string text = WithoutSecrets(rawCommand.ToText(2));
  if (named)
    CustomLog::Log(Format("{0} [{1}] ::\n{2}", prefix, name, text));
  else
    CustomLog::LogError(Format("{0} MSG WITHOUT cmd_id ::\n{1}", prefix, text));
}

}  // namespace

void NetworkLog::LogSend(std::string_view raw) { LogCommand(SEND_PREFIX, Json::Parse(raw)); }
void NetworkLog::LogReceive(std::string_view raw) { LogCommand(RECEIVE_PREFIX, Json::Parse(raw)); }
void NetworkLog::LogReceiveSequance(std::string_view raw) {
  Json commands = Json::Parse(raw);
  for (const Json& command : commands.items()) LogCommand(RECEIVE_PREFIX, command);
}

void NetworkLog::ReadIgnoreFile(std::string_view text) {
  std::unordered_set<uint32_t> hashes;
  for (const std::string& line : Split(text, '\n'))
    if (std::string_view name = Trim(line); !name.empty())
      hashes.insert(JenkinsOneAtTimeCalculator::GetHashCode(name));
  if (!hashes.empty()) PerRun<State>()._ignoreLogCmdIds = std::move(hashes);
}

bool NetworkLog::Ignore(uint32_t cmdId) { return PerRun<State>()._ignoreLogCmdIds.contains(cmdId); }

}  // namespace core
