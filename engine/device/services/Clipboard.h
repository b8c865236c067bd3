#pragma once

#include <string>

namespace engine {

// The text that is copied and pasted, here and in other programs of the desktop.
void SetClipboardText(const std::string& text);
std::string ClipboardText();

}  // namespace engine
