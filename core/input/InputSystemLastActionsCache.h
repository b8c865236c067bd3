#pragma once

#include <map>
#include <optional>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/input/InputSystemsActionData.h"

namespace core {

struct RaycastForwarderInitializedCommand;

// Remembers the last press and the last release.
class InputSystemLastActionsCache final : public commands::BaseRKCommandSubscriber {
 public:
  static void BindHandlers(commands::Handlers& on);

  std::optional<InputSystemsActionData> TryGetLastAction(InputSystemsActionType actionType) const;

 private:
  void OnRaycastForwarderInitialized(const RaycastForwarderInitializedCommand& command);
  void OnClickDown(Vector2 position, const Ref<SceneObject>& router, RouterType routerType);
  void OnClickUp(Vector2 position, const Ref<SceneObject>& router, RouterType routerType);

  std::map<InputSystemsActionType, InputSystemsActionData> _lastActionsCache;
};

}  // namespace core
