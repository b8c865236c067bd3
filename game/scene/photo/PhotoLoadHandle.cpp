/*
 * Lets several callers wait for one portrait. Copies of a handle share one Load, and
 * ForAnotherCaller gives a copy its own number, by which Dispose finds that caller's callbacks.
 * SetResult stores the result first and then empties the waiting list, so a callback added during
 * the loop is called at once.
 */
#include "game/scene/photo/PhotoLoadHandle.h"

#include "engine/render/Texture.h"
#include "libs/base/CatchAndLog.h"

namespace scene {

PhotoLoadHandle& PhotoLoadHandle::OnLoaded(Callback callback) {
  return OnEnded([callback = std::move(callback)](const Ref<Texture>& result) {
    if (result) callback(result);
  });
}

PhotoLoadHandle& PhotoLoadHandle::OnEnded(Callback callback) {
  if (_load->completed)
    callback(_load->result);
  else
    _load->onDone.push_back({_caller, std::move(callback)});
  return *this;
}

void PhotoLoadHandle::Dispose() {
  std::erase_if(_load->onDone, [this](const Waiting& waiting) { return waiting.caller == _caller; });
}

PhotoLoadHandle PhotoLoadHandle::ForAnotherCaller() const {
  PhotoLoadHandle other = *this;
  other._caller = ++_load->callers;
  return other;
}

PhotoLoadHandle& PhotoLoadHandle::SetResult(const Ref<Texture>& result) {
  // A callback may overwrite or destroy this very handle. The local pointer keeps the Load alive
  // until the loop is done.
  std::shared_ptr<Load> load = _load;
  load->completed = true;
  load->result = result;
  // Takes callbacks one by one, because each may remove later ones.
  while (!load->onDone.empty()) {
    Callback callback = std::move(load->onDone.front().callback);
    load->onDone.erase(load->onDone.begin());
    CatchAndLog("a portrait's arrival", [&] { callback(load->result); });
  }
  return *this;
}

}  // namespace scene
