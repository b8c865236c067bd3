#pragma once

#include <string>

#include "libs/base/Delegate.h"
#include "libs/base/Event.h"

namespace core {

// Lets the dictionaries (the game's static data) read their files again after a file sync has changed them.
class IDictSyncSystem {
 public:
  virtual ~IDictSyncSystem() = default;

  // `reRead` is called when the file `fileName` (without folder and extension) has changed. If it fails, this
  // is logged, and the sync goes on. Raises an ArgumentError if this file already has a callback whose object
  // still exists.
  //
  //   _dictSync.RegisterForReSync("classes", {this, &SimpleDict::ReadFile});
  virtual void RegisterForReSync(std::string fileName, Delegate<> reRead) = 0;
  // `ready` is called at the end of a sync that has changed files, after the changed dictionaries were read.
  // Use it for data that is computed from dictionaries. If `ready` fails, the sync fails. A second callback
  // of the same object replaces the first.
  virtual void RegisterForAllReSyncReady(Delegate<> ready) = 0;

  // Raised when a dictionary has no records because its file is damaged. The game can't be played until a
  // file sync has replaced that file.
  Event<> onUnreadable;
};

}  // namespace core
