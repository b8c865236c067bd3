#include "demo/rules/Messages.h"

#include <algorithm>
#include <set>

#include "libs/base/Console.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

struct Told {  // warnings that were logged already: rules read the same messages again and again
  std::set<std::string> lines;
};

}  // namespace

Json TakeUnreadable(std::string_view name, Json& message, CanRead canRead) {
  Json taken = Json::Object();
  auto isUnreadable = [&](const std::string& part, const Json& alone) {
    if (canRead(Json::Object{{part, alone}})) return false;
    const std::string line = Format("The fake back end goes on without {0}/{1}, which it can't read: {2}",
                                    name, part, alone.ToText().substr(0, 100));
    if (ResettableSingleton<Told>().lines.insert(line).second) TheConsole().Write(ConsoleKind::warning, line);
    return true;
  };
  if (!message.isObject()) return taken;
  for (auto& [part, entries] : message.membersToChange()) {
    if (entries.isObject())
      entries.membersToChange().RemoveIf([&](const auto& entry) {
        if (!isUnreadable(part, Json::Object{{entry.key, entry.value}})) return false;
        taken.Member(part).Member(entry.key) = entry.value;
        return true;
      });
    if (entries.isArray())
      std::erase_if(entries.itemsToChange(), [&](const Json& entry) {
        if (!isUnreadable(part, Json::Array{entry})) return false;
        taken.Member(part).Append(entry);
        return true;
      });
    // If the rest is unreadable, too, the part's type has changed since the shop was saved.
    if (isUnreadable(part, entries)) entries = Json();
  }
  return taken;
}

void PutBack(Json& message, const Json& taken) {
  for (const auto& [part, entries] : taken.members()) {
    Json& now = message.Member(part);
    // The part's type has changed since the shop was saved.
    if (!now.isNull() && now.kind() != entries.kind()) continue;
    for (const auto& [name, entry] : entries.members())
      if (now[name].isNull()) now.Member(name) = entry;
    for (const Json& entry : entries.items()) now.Append(entry);
  }
}

}  // namespace demo
