#pragma once

namespace core {

// Loads the scene whose objects exist until the client ends. Usage:
//
//   InitializationHelper::AddHook(StartHookMoment::InitOnFirstStartHomeThread, PermanentSceneObjects::init);
struct PermanentSceneObjects {
  static void init();
};

}  // namespace core
