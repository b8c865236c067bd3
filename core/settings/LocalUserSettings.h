#pragma once

#include "core/settings/ILocalUserSettings.h"

namespace core {

class LocalUserSettings final : public ILocalUserSettings {
 public:
  void SaveCommonSettings() override;
  void ClearCommonData() override;
  void SetUser(const std::string& userId) override;

 private:
  // Calls `action` for each of them.
  template <class Action>
  void ForCommonSettings(Action action);
};

}  // namespace core
