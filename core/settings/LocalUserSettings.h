/*
 * Implements the operations on groups of settings; the settings themselves are fields of the
 * interface.
 */
#pragma once

#include "core/settings/ILocalUserSettings.h"

namespace core {

class LocalUserSettings final : public ILocalUserSettings {
 public:
  void SaveCommonSettings() override;
  void ClearCommonData() override;
  void SetUser(const std::string& userId) override;

 private:
  // A template defined in the .cpp file, so only code there can call it.
  void ForCommonSettings(auto action);
};

}  // namespace core
