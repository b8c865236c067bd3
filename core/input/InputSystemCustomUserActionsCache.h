#pragma once

#include <map>
#include <string>
#include <utility>

#include "core/input/IInputSystemCustomUserActionsCache.h"

namespace core {

class InputSystemLastActionsCache;

class InputSystemCustomUserActionsCache final : public IInputSystemCustomUserActionsCache {
 public:
  explicit InputSystemCustomUserActionsCache(InputSystemLastActionsCache& lastActionsCache)
      : _lastActionsCache(lastActionsCache) {}

  void RequestSaveLastAction(InputSystemsActionType actionType, std::string_view customKey) override;
  void ClearCustomActionSavedData(InputSystemsActionType actionType, std::string_view customKey) override;
  std::optional<InputSystemsActionData> TryGetSavedAction(InputSystemsActionType actionType,
                                                          std::string_view customKey) const override;

 private:
  InputSystemLastActionsCache& _lastActionsCache;
  std::map<std::pair<InputSystemsActionType, std::string>, InputSystemsActionData> _cacheData;
};

}  // namespace core
