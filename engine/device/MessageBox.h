#pragma once

#include <optional>
#include <string>
#include <vector>

namespace engine {

// Shows a dialog window, and blocks the game until the player answers. Returns the index of the pressed
// button, or none if the player closed the window without pressing one. Raises an IoError if the dialog can't
// be shown.
std::optional<size_t> ShowMessageBox(const std::string& title, const std::string& text,
                                     const std::vector<std::string>& buttons);

}  // namespace engine
