#include "core/input/InputSystemCustomUserActionsCache.h"

#include "core/input/InputSystemLastActionsCache.h"

namespace core {

void InputSystemCustomUserActionsCache::RequestSaveLastAction(InputSystemsActionType actionType,
                                                              std::string_view customKey) {
  if (std::optional<InputSystemsActionData> last = _lastActionsCache.TryGetLastAction(actionType))
    _cacheData[{actionType, std::string(customKey)}] = *last;
}

void InputSystemCustomUserActionsCache::ClearCustomActionSavedData(InputSystemsActionType actionType,
                                                                   std::string_view customKey) {
  _cacheData.erase({actionType, std::string(customKey)});
}

std::optional<InputSystemsActionData> InputSystemCustomUserActionsCache::TryGetSavedAction(
    InputSystemsActionType actionType, std::string_view customKey) const {
  auto known = _cacheData.find({actionType, std::string(customKey)});
  return known == _cacheData.end() ? std::nullopt : std::optional(known->second);
}

}  // namespace core
