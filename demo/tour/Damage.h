#pragma once

#include <string>
#include <vector>

#include "demo/FakeBackEnds.h"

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

// All damages that a message can have. Of the items of a list or a map only the first with a certain field is
// damaged, for all of them. Damages that the client reads as if the message were sound have an empty name.
std::vector<Damage> DamagesOf(const RKMessage& message, const commands::CommandList& commands);

// While this object exists, the town begins each session with the shop that it had at first, and sends one of
// its messages damaged.
class DamagedSync {
 public:
  explicit DamagedSync(FakeBackEnds& backEnds);
  ~DamagedSync();

  // All damages whose names begin with `start`.
  std::vector<Damage> Damages(const commands::CommandList& commands, std::string_view start) const;
  const Damage* damage = nullptr;  // none: the sync is sound
  // The parts of the first shop that the client's reports have removed; empty when nothing is lost.
  std::string Lost() const;

 private:
  std::vector<Answer> Answers() const;

  FakeBackEnds& _backEnds;
  const SavedShop _shop;
  std::vector<Answer> _sound;
};

}  // namespace demo
