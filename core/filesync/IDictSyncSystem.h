#pragma once

#include <string>

#include "libs/base/Delegate.h"
#include "libs/base/Event.h"

namespace core {

// Informs the game's data libraries when a file sync has changed their files.
class IDictSyncSystem {
 public:
  virtual ~IDictSyncSystem() = default;

  // `reRead` is called when this dictionary's file has changed; `fileName` is without folder and extension.
  // Registering a name again raises an ArgumentError while the first owner exists. If `reRead` fails, this is
  // logged, and the sync goes on.
  //
  //   _dictSync.RegisterForReSync("classes", {this, &SimpleDict::Read});
  virtual void RegisterForReSync(std::string fileName, Delegate<> reRead) = 0;
  // `ready` is called at the end of a sync that has changed files, after all their dictionaries were read.
  // Use it for data that is derived from them. Each object has one such callback: a second one replaces the
  // first. If it fails, so does the sync.
  virtual void RegisterForAllReSyncReady(Delegate<> ready) = 0;

  // Raised when a dictionary has no records because its file can't be read. The game can't be played until a
  // file sync brings a readable file.
  Event<> onUnreadable;
};

}  // namespace core
