#pragma once

#include <optional>
#include <set>
#include <string>
#include <vector>

#include "libs/base/Json.h"

namespace demo {

// All that the player has and has done, as the client would report it to the town now.
class PlayerSnapshot {
 public:
  // Returns none while the game is halfway through something: then nothing is reported to the town, either.
  static std::optional<PlayerSnapshot> Read();

  // The differences, such as "xclient.sync.resources/…/value/ was 5, is 7"; none when nothing has appeared or
  // vanished. Time that has passed, and amounts that grow by themselves, make no difference.
  std::vector<std::string> DifferencesTo(const PlayerSnapshot& later) const;

 private:
  void Compare(const Json& before, const Json& after, const std::string& path,
               std::vector<std::string>& differences) const;

  Json _messages;
  std::set<std::string> _growing;
};

}  // namespace demo
