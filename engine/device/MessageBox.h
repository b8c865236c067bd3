#pragma once

#include <optional>
#include <string>
#include <vector>

namespace engine {

// Shows a dialog of the desktop and waits for the player; the game stands still meanwhile. Returns the index
// of the pressed button, or none when the dialog was closed without a button. Without a desktop it raises an
// IoError.
std::optional<size_t> ShowMessageBox(const std::string& title, const std::string& text,
                                     const std::vector<std::string>& buttons);

}  // namespace engine
