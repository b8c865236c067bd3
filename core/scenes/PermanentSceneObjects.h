#pragma once

namespace core {

// Loads the scene of the objects that stay for the whole run, beside the boot scene:
//
//   InitializationHelper::AddHook(StartHookMoment::InitOnFirstStartHomeThread, PermanentSceneObjects::init);
struct PermanentSceneObjects {
  static void init();
};

}  // namespace core
