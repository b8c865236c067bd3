#pragma once

#include <span>
#include <string>
#include <vector>

#include "libs/base/OrderedMap.h"
#include "libs/base/Random.h"

namespace demo {

// Plays like an eager player: follows the tutorial, serves customers, crafts in all slots and collects the
// results. When nothing else is to be done, he spends money, buys furniture, sends heroes into dungeons and
// the run game, cooks in the wagon and defends the town. He knows only what is on the screen.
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
  // Taps the next of these objects that is in reach. After the last one, the list begins again.
  std::string InTurn(std::span<const char* const> steps);
  std::string Leave();
  // A step that taps one of the objects of this name; empty if a finger can't reach any.
  std::string Tap(const std::string& target);

  Random _chance{1};
  bool _hasHaggled = false;
  int _blueprintsTried = 0;
  int _movesUntilCraft = 0;  // how many moves until the player looks at his blueprints again
  int _movesUntilOuting = 60;
  size_t _outings = 0;
  size_t _turn = 0;                     // how far InTurn has come in its list
  std::string _area;                    // the area that the player is about to choose in the menu
  OrderedMap<std::string, int> _tried;  // how often each target was tapped since the player left the shop
};

}  // namespace demo
