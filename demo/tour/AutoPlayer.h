#pragma once

#include <span>
#include <string>
#include <vector>

#include "libs/base/OrderedMap.h"
#include "libs/base/Random.h"

namespace demo {

// Plays like a player who minds his shop: he does what the tutorial says, serves whoever asks, keeps his
// slots crafting and collects what is his. When he is idle he spends his money, buys furniture, sends heroes
// into dungeons and on the run, cooks in the wagon and defends the town. He knows only what is on the screen.
class AutoPlayer {
 public:
  // The next steps of a tour, chosen by what is on the screen now.
  std::vector<std::string> NextMove();

 private:
  std::string Choose();
  std::string Serve();
  std::string Craft();
  std::string GoOut();
  std::string LookAtCounter();
  std::string Adventure();
  // The next of these steps that is possible now, over and over.
  std::string InTurn(std::span<const char* const> steps);
  std::string Leave();
  // A tap on one of the objects of this name that a finger can reach; empty if there is none.
  std::string Tap(const std::string& target);

  Random _chance{1};
  bool _hasHaggled = false;
  int _blueprintsTried = 0;
  int _movesUntilCraft = 0;  // the player looks at his blueprints only now and then
  int _movesUntilOuting = 60;
  size_t _outings = 0;
  size_t _turn = 0;                     // which step comes next in the kitchen, or before a siege
  std::string _area;                    // where he is about to go from the menu
  OrderedMap<std::string, int> _tried;  // on this outing
};

}  // namespace demo
