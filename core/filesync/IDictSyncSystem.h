#pragma once

#include <string>

#include "libs/base/Delegate.h"
#include "libs/base/Event.h"

namespace core {

// Tells the game's data libraries when a file sync has renewed their files.
class IDictSyncSystem {
 public:
  virtual ~IDictSyncSystem() = default;

  // Reads one dictionary again; `fileName` is its name without folder and ending. A name that is registered
  // already raises an ArgumentError. An error of `reRead` is logged, and the sync goes on.
  //
  //   _dictSync.RegisterForReSync("classes", {this, &SimpleDict::Read});
  virtual void RegisterForReSync(std::string fileName, Delegate<> reRead) = 0;
  // Called when a sync has ended and all dictionaries were read again: for those who derive something from
  // them. Each object has one, a second replaces the first. An error in it fails the sync.
  virtual void RegisterForAllReSyncReady(Delegate<> ready) = 0;

  // A dictionary's file can't be read, so it has no records at all. Nobody may play until a file sync brings
  // a better one.
  Event<> onUnreadable;
};

}  // namespace core
