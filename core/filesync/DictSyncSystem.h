/*
 * Declares the link between the file sync and the dictionaries, with one callback per file and a
 * list of callbacks for the end of a sync.
 */
#pragma once

#include <vector>

#include "core/filesync/IDictSyncSystem.h"
#include "libs/base/OrderedMap.h"

namespace core {

class IResourceSyncSystem;

class DictSyncSystem final : public IDictSyncSystem, public Tracked {
 public:
  explicit DictSyncSystem(IResourceSyncSystem& resourceSyncSystem);

  void RegisterForReSync(std::string fileName, Delegate<> reRead) override;
  void RegisterForAllReSyncReady(Delegate<> ready) override;

 private:
  void OnFileSynced(const std::string& name);
  void OnSyncDone();

  // By file name without folder and extension, as onFileSynced reports it.
  OrderedMap<std::string, Delegate<>> _resyncCallbacks;
  std::vector<Delegate<>> _resyncReadyCallbacks;
  bool _needRebind = false;  // whether files have changed since `_resyncReadyCallbacks` were last called
};

}  // namespace core
