/*
 * Passes the news of changed files from the resource sync to the dictionaries. During a sync,
 * OnFileSynced runs the callback of each changed file; at its end OnSyncDone runs the ready
 * callbacks, but only if something has changed.
 */
#include "core/filesync/DictSyncSystem.h"

#include "core/filesync/IResourceSyncSystem.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"

namespace core {

DictSyncSystem::DictSyncSystem(IResourceSyncSystem& resourceSyncSystem) {
  resourceSyncSystem.onFileSynced.Add(this, &DictSyncSystem::OnFileSynced);
  resourceSyncSystem.onFilesLoaded.Add(this, &DictSyncSystem::OnSyncDone);
}

void DictSyncSystem::RegisterForReSync(std::string fileName, Delegate<> reRead) {
  const Delegate<>* known = _resyncCallbacks.Find(fileName);
  // A callback whose object is gone may be replaced.
  if (known && known->alive())
    throw ArgumentError(Format("{0} has a callback for new versions already", fileName), "fileName");
  _resyncCallbacks.Set(std::move(fileName), std::move(reRead));
}

void DictSyncSystem::RegisterForAllReSyncReady(Delegate<> ready) {
  for (Delegate<>& known : _resyncReadyCallbacks)
    if (ready.owner() && known.owner() == ready.owner()) return void(known = std::move(ready));
  _resyncReadyCallbacks.push_back(std::move(ready));
}

// A dictionary whose new file can't be read keeps its old records.
void DictSyncSystem::OnFileSynced(const std::string& name) {
  _needRebind = true;
  if (const Delegate<>* known = _resyncCallbacks.Find(name)) {
    // A copy, because the callback may register others and so change the map.
    Delegate<> reRead = *known;
    CatchAndLog("reading a dictionary again", reRead);
  }
}

void DictSyncSystem::OnSyncDone() {
  if (!_needRebind || _resyncReadyCallbacks.empty()) return;
  for (const Delegate<>& ready : std::vector(_resyncReadyCallbacks)) ready();
  // Not reached if a callback throws, so the next sync calls them all again.
  _needRebind = false;
}

}  // namespace core
