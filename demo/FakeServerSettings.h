#pragma once

#include <optional>
#include <string>

namespace demo {

// Where the fake servers find their files, and where they save the player's shop.
struct FakeServerSettings {
  std::string data = "demo/town", files = "demo/files", texts = "demo/texts", saves = "demo/saves";
  int port = 0;      // 0: any free port
  std::string save;  // the file of the player's shop; empty: the shop isn't saved
  bool saveOutlastsPower = true;
  // If this has a value, the saved shop is set aside, and the player gets the one in this folder of `saves`,
  // or begins as a new player if the name is empty.
  std::optional<std::string> beginAs;
};

}  // namespace demo
