#pragma once

#include <optional>
#include <string_view>

#include "core/input/InputSystemsActionData.h"

namespace core {

// Keeps the press or release that began something, under a key of the feature's own: an effect can still
// start there when the server has answered and the player has long touched something else.
class IInputSystemCustomUserActionsCache {
 public:
  virtual ~IInputSystemCustomUserActionsCache() = default;

  // Keeps a copy of the last one, if there was any.
  virtual void RequestSaveLastAction(InputSystemsActionType actionType, std::string_view customKey) = 0;
  // Nothing here calls it: the next press takes the place of the last.
  virtual void ClearCustomActionSavedData(InputSystemsActionType actionType, std::string_view customKey) = 0;
  virtual std::optional<InputSystemsActionData> TryGetSavedAction(InputSystemsActionType actionType,
                                                                  std::string_view customKey) const = 0;
};

}  // namespace core
