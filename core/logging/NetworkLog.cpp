/*
 * Writes the messages of the game server's protocol to the log as indented JSON. Both directions
 * share one path: the name's hash is checked against the ignore list, then a copy of the message
 * is stored, and the text is made when someone reads it. Secrets are masked in that last step, so
 * raw text must not reach the log another way.
 */
#include "core/logging/NetworkLog.h"

#include <unordered_set>

#include "engine/assets/Assets.h"
#include "libs/base/Json.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/WithoutSecrets.h"
#include "libs/utils/JenkinsOneAtTimeCalculator.h"

namespace core {

namespace {

// LogCommand's lambda keeps only a view of the prefix, so prefixes must be literals or live as
// long.
constexpr std::string_view RECEIVE_PREFIX = "RECEIVED", SEND_PREFIX = "SEND";

struct IgnoreList {
  std::unordered_set<uint32_t> _ignoreLogCmdIds;

  IgnoreList() {
    auto list = engine::FindAsset<engine::TextAsset>("Settings/Debug/ServerLogIgnoreList");
    // Without the asset the list is empty and no message is ignored. Blank lines are skipped.
    for (const std::string& line : Split(list ? list->text : "", '\n'))
      if (std::string_view name = Trim(line); !name.empty())
        _ignoreLogCmdIds.insert(JenkinsOneAtTimeCalculator::GetHashCode(name));
  }
};

// Copies one value of any kind and calls itself for nested ones. The reader and the writer must
// advance in step.
void Copy(JsonReader& in, JsonWriter& out) {
  std::string_view key;
  switch (in.Peek()) {
    case JsonKind::object:
      out.BeginObject();
      // The loop's last expression copies the value after the body has written its key.
      for (in.BeginObject(); in.NextKey(key); Copy(in, out)) out.Key(key);
      return out.EndObject();
    case JsonKind::array:
      out.BeginArray();
      for (in.BeginArray(); in.NextItem();) Copy(in, out);
      return out.EndArray();
    case JsonKind::text:
      return out.Text(in.ReadText());
    default:
      return out.Raw(in.ReadRaw());
  }
}

std::string Shown(std::string_view raw) {
  std::string indented;
  JsonReader in(raw);
  JsonWriter out(indented, 2);
  Copy(in, out);
  return WithoutSecrets(indented);
}

// The text is formatted only when the log is read. The longest messages don't fit into the memory log, so
// formatting them at once would be wasted work.
void LogCommand(std::string_view prefix, std::string_view cmdId, std::string_view raw) {
  // Without a name the ignore list can't apply, so the message is logged as an error and formatted
  // at once.
  if (cmdId.empty()) return CustomLog::LogError(Format("{0} MSG WITHOUT cmd_id ::\n{1}", prefix, Shown(raw)));
  if (NetworkLog::Ignore(JenkinsOneAtTimeCalculator::GetHashCode(cmdId))) return;
  CustomLog::LogLazily(
      [prefix, name = std::string(cmdId), raw = std::string(raw)] {
        return Format("{0} [{1}] ::\n{2}", prefix, name, Shown(raw));
      },
      2 * raw.size());  // an estimate of the text's size with indentation
}

}  // namespace

void NetworkLog::LogSend(std::string_view cmdId, std::string_view raw) {
  LogCommand(SEND_PREFIX, cmdId, raw);
}
void NetworkLog::LogReceive(std::string_view cmdId, std::string_view raw) {
  LogCommand(RECEIVE_PREFIX, cmdId, raw);
}

bool NetworkLog::Ignore(uint32_t cmdId) {
  return ResettableSingleton<IgnoreList>()._ignoreLogCmdIds.contains(cmdId);
}

}  // namespace core
