#pragma once

#include <optional>
#include <set>
#include <string>
#include <vector>

#include "libs/base/Json.h"

namespace demo {

// Everything that the player has and has done, as the client would report it now.
class PlayerSnapshot {
 public:
  // Returns nullopt if the player's state is inconsistent now, for example during a purchase.
  static std::optional<PlayerSnapshot> Read();

  // Lists differences such as "xclient.sync.resources/…/value/ was 5, is 7". Ignores customers, time that
  // has passed, and amounts that grow by themselves.
  std::vector<std::string> DifferencesTo(const PlayerSnapshot& later) const;

 private:
  void Compare(const Json& before, const Json& after, const std::string& path,
               std::vector<std::string>& differences) const;

  Json _messages;
  std::set<std::string> _growing;
};

}  // namespace demo
