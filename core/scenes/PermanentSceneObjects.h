#pragma once

namespace core {

// The scene of what stays for the whole run. It comes beside the boot scene:
//
//   InitializationHelper::AddHook(StartHookMoment::InitOnFirstStartHomeThread, PermanentSceneObjects::init);
struct PermanentSceneObjects {
  static void init();
};

}  // namespace core
