#pragma once

#include <string>
#include <vector>

#include "libs/base/Enums.h"

namespace engine {

ENUM(SystemLanguage, int32_t, Unknown, English, Chinese, ChineseSimplified, ChineseTraditional, French,
     German, Italian, Japanese, Korean, Portuguese, Russian, Spanish)

ENUM(NetworkReachability, int32_t, NotReachable, ReachableThroughCarrier, ReachableThroughLocalNetwork)

// Facts about the device and the program. Tests and scripted tours (docs/tours.md) may change them.
struct Device {
  Device();

  // `main` sets a fixed name, which must never change: the game's folder and the device's id depend on it, so
  // players without an account would lose their shops. The default is the name of the executable file.
  static const char* program;
  std::string productName = program;
  std::string version = "1.0.0";
  std::string persistentFolder;  // the folder of the game's files

  std::string deviceId;  // on most machines it stays the same even when the game's files are deleted
  std::string deviceModel;
  std::string operatingSystem;  // as the system describes itself: "Linux 6.1.0"
  int memoryMegabytes = 0;
  std::string graphicsDevice = "none";
  std::vector<std::string> preferredLocales;          // "pt_BR", the player's favourite first; may be empty
  SystemLanguage language = SystemLanguage::English;  // the language of the first preferred locale
  NetworkReachability reachability = NetworkReachability::ReachableThroughLocalNetwork;
};

// Main thread only.
Device& TheDevice();

}  // namespace engine
