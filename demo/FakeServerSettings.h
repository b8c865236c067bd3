#pragma once

#include <optional>
#include <string>

namespace demo {

// Where a town finds its files, and which shop it keeps.
struct FakeServerSettings {
  std::string data = "demo/town", files = "demo/files", texts = "demo/texts", saves = "demo/saves";
  int port = 0;      // a free one
  std::string save;  // the file of the player's shop; empty: it ends with the town
  bool saveOutlastsPower = true;
  // Sets the present shop aside and begins again: from this folder of `saves`, or, when empty, as a new
  // player.
  std::optional<std::string> beginAs;
};

}  // namespace demo
