#pragma once

#include <string>
#include <vector>

#include "libs/base/Enums.h"

namespace engine {

ENUM(SystemLanguage, int32_t, Unknown, English, Chinese, ChineseSimplified, ChineseTraditional, French,
     German, Italian, Japanese, Korean, Portuguese, Russian, Spanish)

ENUM(NetworkReachability, int32_t, NotReachable, ReachableThroughCarrier, ReachableThroughLocalNetwork)

// What the game may ask about the device and about itself. At first it holds what this machine says; tests,
// the window and the program's start set what they know better.
struct Device {
  Device();

  // The program.
  // The device's id and folder are derived from this name, and with them a guest's shop. Each `main` sets it
  // first: by default it is the name of the program's file, which may change.
  static const char* program;
  std::string productName = program;
  std::string version = "1.0.0";
  std::string persistentFolder;  // where it may keep files

  // The machine.
  std::string deviceId;  // the same after all files of the game are gone
  std::string deviceModel;
  std::string operatingSystem;  // as the system describes itself: "Linux 6.1.0"
  int memoryMegabytes = 0;
  std::string graphicsDevice = "none";
  std::vector<std::string> preferredLocales;          // "pt_BR", the most wanted first; there may be none
  SystemLanguage language = SystemLanguage::English;  // that of the first
  NetworkReachability reachability = NetworkReachability::ReachableThroughLocalNetwork;
};

// Main thread only.
Device& TheDevice();

}  // namespace engine
