#include "core/input/InputSystemLastActionsCache.h"

#include "core/commands/Handlers.h"
#include "core/input/RaycastForwarder.h"
#include "core/input/RaycastForwarderInitializedCommand.h"

namespace core {

void InputSystemLastActionsCache::BindHandlers(commands::Handlers& on) {
  on(&InputSystemLastActionsCache::OnRaycastForwarderInitialized,
     commands::CreateInIoC<InputSystemLastActionsCache>);
}

void InputSystemLastActionsCache::OnRaycastForwarderInitialized(const RaycastForwarderInitializedCommand&) {
  Ref<RaycastForwarder> forwarder = RaycastForwarder::instance();
  forwarder->OnClickDown.Add(this, &InputSystemLastActionsCache::OnClickDown);
  forwarder->OnClickUp.Add(this, &InputSystemLastActionsCache::OnClickUp);
}

void InputSystemLastActionsCache::OnClickDown(Vector2 position, const Ref<SceneObject>& router,
                                              RouterType routerType) {
  _lastActionsCache[InputSystemsActionType::ClickDown] = {position, router, routerType};
}

void InputSystemLastActionsCache::OnClickUp(Vector2 position, const Ref<SceneObject>& router,
                                            RouterType routerType) {
  _lastActionsCache[InputSystemsActionType::ClickUp] = {position, router, routerType};
}

std::optional<InputSystemsActionData> InputSystemLastActionsCache::TryGetLastAction(
    InputSystemsActionType actionType) const {
  auto known = _lastActionsCache.find(actionType);
  return known == _lastActionsCache.end() ? std::nullopt : std::optional(known->second);
}

}  // namespace core
