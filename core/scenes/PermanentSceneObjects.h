#pragma once

namespace core {

// Loads the scene whose objects exist for the whole run, in addition to the boot scene:
//
//   InitializationHelper::AddHook(StartHookMoment::InitOnFirstStartHomeThread, PermanentSceneObjects::init);
struct PermanentSceneObjects {
  static void init();
};

}  // namespace core
