#pragma once

#include <optional>
#include <string_view>

#include "core/input/InputSystemsActionData.h"

namespace core {

// Saves the last press or release under a key. When the server answers later, an effect can still start at
// that position, even if the player has touched something else in the meantime.
class IInputSystemCustomUserActionsCache {
 public:
  virtual ~IInputSystemCustomUserActionsCache() = default;

  // Saves a copy of the last action of this type, if there was one.
  virtual void RequestSaveLastAction(InputSystemsActionType actionType, std::string_view customKey) = 0;
  // Forgets a saved action. Saving another one under the same key also replaces it.
  virtual void ClearCustomActionSavedData(InputSystemsActionType actionType, std::string_view customKey) = 0;
  virtual std::optional<InputSystemsActionData> TryGetSavedAction(InputSystemsActionType actionType,
                                                                  std::string_view customKey) const = 0;
};

}  // namespace core
