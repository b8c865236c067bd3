#pragma once

#include <string>
#include <vector>

#include "demo/FakeBackEnds.h"

namespace commands {
class CommandList;
}

namespace demo {

// A message in which one field is missing, null, of the wrong type or huge.
struct Damage {
  std::string message;
  std::string name;  // "xclient.sync.player/level huge"
  std::string args;
  bool isReadable = false;
  int standsFor = 1;  // how many damages the client reads as this same command
};

// Lists the damages that a message can have. In lists and maps each field is damaged only once, in the first
// entry that has it. Damages that have no effect on the client are counted in one with an empty name.
std::vector<Damage> DamagesOf(const RKMessage& message, const commands::CommandList& commands);

// While this object exists, the fake servers begin each session with the same shop, and send one of its
// messages damaged.
class DamagedSync {
 public:
  explicit DamagedSync(FakeBackEnds& backEnds);
  ~DamagedSync();

  // All damages whose names begin with `start`.
  std::vector<Damage> Damages(const commands::CommandList& commands, std::string_view start) const;
  const Damage* damage = nullptr;  // null: no message is damaged
  // The parts of the shop that have got lost through the client's reports; empty if there are none.
  std::string Lost() const;

 private:
  std::vector<Answer> Answers() const;

  FakeBackEnds& _backEnds;
  const SavedShop _shop;
  std::vector<Answer> _sound;
};

}  // namespace demo
