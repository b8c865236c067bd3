#pragma once

#include <optional>
#include <string>
#include <vector>

namespace engine {

// Shows a dialog of the desktop and waits for the player; the game stands still meanwhile. Gives the place of
// the button that was pressed, or none when the dialog was closed without one. Without a desktop it raises an
// IoError.
std::optional<size_t> ShowMessageBox(const std::string& title, const std::string& text,
                                     const std::vector<std::string>& buttons);

}  // namespace engine
