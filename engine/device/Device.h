#pragma once

#include <string>

namespace engine {

// Where this device lets the game keep files. Tests get a folder of their own, gone at their end.
const std::string& PersistentFolder();
void SetPersistentFolder(std::string folder);

}  // namespace engine
