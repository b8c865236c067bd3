#pragma once

#include <string>

namespace engine {

// The clipboard that the game shares with the other programs of the desktop.
void SetClipboardText(const std::string& text);
std::string ClipboardText();

}  // namespace engine
