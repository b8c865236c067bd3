#include "core/logging/NetworkLog.h"

#include <unordered_set>

#include "engine/assets/Assets.h"
#include "libs/base/Json.h"
#include "libs/base/PerRun.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/WithoutSecrets.h"
#include "libs/utils/JenkinsOneAtTimeCalculator.h"

namespace core {

namespace {

constexpr std::string_view RECEIVE_PREFIX = "RECEIVED", SEND_PREFIX = "SEND";

struct IgnoreList {
  std::unordered_set<uint32_t> _ignoreLogCmdIds;

  IgnoreList() {
    auto list = engine::FindAsset<engine::TextAsset>("Settings/Debug/ServerLogIgnoreList");
    for (const std::string& line : Split(list ? list->text : "", '\n'))
      if (std::string_view name = Trim(line); !name.empty())
        _ignoreLogCmdIds.insert(JenkinsOneAtTimeCalculator::GetHashCode(name));
  }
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

bool NetworkLog::Ignore(uint32_t cmdId) { return PerRun<IgnoreList>()._ignoreLogCmdIds.contains(cmdId); }

}  // namespace core
