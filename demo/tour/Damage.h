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
  // How many damages with the same effect on the client this one stands for.
  int standsFor = 1;
};

// The ways to damage a message. Fields of lists and maps are damaged only in some elements. Damages that
// don't change what the client reads are listed as one, with an empty name.
std::vector<Damage> DamagesOf(const RKMessage& message, const commands::CommandList& commands);

// While this object exists, the fake servers begin each session with the same shop, and damage one of the
// messages that describe it.
class DamagedSync {
 public:
  explicit DamagedSync(FakeBackEnds& backEnds);
  ~DamagedSync();

  // All damages whose names begin with `start`.
  std::vector<Damage> Damages(const commands::CommandList& commands, std::string_view start) const;
  const Damage* damage = nullptr;  // null: no message is damaged
  // Lists what the client's reports have deleted from the shop; empty if nothing is missing.
  std::string Lost() const;

 private:
  std::vector<Answer> Answers() const;

  FakeBackEnds& _backEnds;
  const SavedShop _shop;
  std::vector<Answer> _sound;
};

}  // namespace demo
