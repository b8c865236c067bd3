#pragma once

#include <string>
#include <vector>

#include "libs/base/Enums.h"

namespace engine {

ENUM(SystemLanguage, int32_t, Unknown, English, Chinese, ChineseSimplified, ChineseTraditional, French,
     German, Italian, Japanese, Korean, Portuguese, Russian, Spanish)

ENUM(NetworkReachability, int32_t, NotReachable, ReachableThroughCarrier, ReachableThroughLocalNetwork)

// Facts about the device and the program. The constructor detects them; tests, the window and `main` change
// some of them later.
struct Device {
  Device();

  // The program.
  // The device's id and folder, and so a guest's shop, depend on this name. Each `main` sets it first,
  // because the default is the name of the executable file, which may change.
  static const char* program;
  std::string productName = program;
  std::string version = "1.0.0";
  std::string persistentFolder;  // where the game keeps its files

  // The machine.
  std::string deviceId;  // stays the same when the game's files are deleted, if the machine has an id
  std::string deviceModel;
  std::string operatingSystem;  // as the system describes itself: "Linux 6.1.0"
  int memoryMegabytes = 0;
  std::string graphicsDevice = "none";
  std::vector<std::string> preferredLocales;          // "pt_BR", the most wanted first; there may be none
  SystemLanguage language = SystemLanguage::English;  // of the first locale
  NetworkReachability reachability = NetworkReachability::ReachableThroughLocalNetwork;
};

// Main thread only.
Device& TheDevice();

}  // namespace engine
