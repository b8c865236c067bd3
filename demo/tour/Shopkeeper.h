#pragma once

#include <string>
#include <vector>

#include "libs/base/Random.h"

namespace demo {

// A player who minds his shop: he does what the tutorial says, serves whoever asks, keeps his slots crafting,
// collects what is his, and looks into other places when he is idle. He knows only what is on the screen.
class Shopkeeper {
 public:
  // Steps of a tour that fit the screen as it is now.
  std::vector<std::string> NextMove();

 private:
  std::string Choose();
  std::string Serve();
  std::string Craft();
  std::string LookAround();
  std::string Leave();
  // A tap on one of those of this name that a finger reaches; empty if there is none.
  std::string Tap(const std::string& target);

  Random _chance{1};
  bool _hasHaggled = false, _setsOut = false;
  int _blueprintsTried = 0;
  int _movesUntilCraft = 0;  // he looks at his blueprints only now and then
};

}  // namespace demo
