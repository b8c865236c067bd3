#pragma once

#include <string_view>

namespace commands {

// Stands where a window would open that the game doesn't have yet, and warns the player so:
// NotOpenYet("mail").
void NotOpenYet(std::string_view name);

}  // namespace commands
