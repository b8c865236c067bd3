#pragma once

#include <optional>
#include <string_view>

#include "core/input/InputSystemsActionData.h"

namespace core {

// Keeps the press or release that began something, under a key of the feature's own: when the server's answer
// comes, an effect can still start from that place, whatever the player has touched since.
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
