#pragma once

#include <string>
#include <vector>

#include "demo/TownHall.h"

namespace commands {
class CommandList;
}

namespace demo {

// A message with one field dropped, null, of the wrong type or huge.
struct Damage {
  std::string message;
  std::string name;  // "xclient.sync.player/level huge"
  std::string args;
  bool isReadable = false;
  int standsFor = 1;  // itself, and the other damages that the client reads as the very same command
};

// All that can happen to a message that way. Of the items of a list or a map, the first with a field has to
// suffer for all. What the client reads as if nothing had happened has an empty name.
std::vector<Damage> DamagesOf(const RKMessage& message, const commands::CommandList& commands);

// While it lives the town begins each session with the shop that it had at first, and tells it but for one
// damaged message.
class DamagedSync {
 public:
  explicit DamagedSync(TownHall& hall);
  ~DamagedSync();

  // Those whose names begin so.
  std::vector<Damage> Damages(const commands::CommandList& commands, std::string_view start) const;
  const Damage* damage = nullptr;  // none: the sync is sound
  // What the town had kept at first and the client's reports have taken from it; empty when all is there.
  std::string Lost() const;

 private:
  std::vector<Answer> Answers() const;

  TownHall& _hall;
  const SavedShop _shop;
  std::vector<Answer> _sound;
};

}  // namespace demo
