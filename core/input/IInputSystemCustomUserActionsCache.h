#pragma once

#include <optional>
#include <string_view>

#include "core/input/InputSystemsActionData.h"

namespace core {

// Saves where the player last touched the screen or lifted his finger, under any key. So an effect can start
// there when the server's answer arrives, even if he has touched something else since.
class IInputSystemCustomUserActionsCache {
 public:
  virtual ~IInputSystemCustomUserActionsCache() = default;

  // Saves a copy of the last action of this type, if there was one.
  virtual void RequestSaveLastAction(InputSystemsActionType actionType, std::string_view customKey) = 0;
  virtual void ClearCustomActionSavedData(InputSystemsActionType actionType, std::string_view customKey) = 0;
  virtual std::optional<InputSystemsActionData> TryGetSavedAction(InputSystemsActionType actionType,
                                                                  std::string_view customKey) const = 0;
};

}  // namespace core
