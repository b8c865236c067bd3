/*
 * Moves an object to the origin and lets a coroutine restore its position at the second end of
 * frame.
 */
#include "core/pools/PreLoadSceneObject.h"

#include "core/loop/IHomeThreadHelper.h"
#include "engine/scene/SceneObject.h"

namespace core {
namespace {

// Holds its own reference, because it runs on after WarmUpObject has returned.
Routine PutBack(Ref<SceneObject> go, Vector3 position) {
  co_yield EndOfFrame;
  co_yield EndOfFrame;
  if (go) go->transform().SetPosition(position);
}

}  // namespace

void PreLoadSceneObject::WarmUpObject(const Ref<SceneObject>& go) {
  Vector3 position = go->transform().position();
  go->transform().SetPosition({});
  _homeThreadHelper.ExecuteCoroutine(PutBack(go, position));
}

}  // namespace core
