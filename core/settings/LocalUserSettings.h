#pragma once

#include "core/settings/ILocalUserSettings.h"

namespace core {

class LocalUserSettings final : public ILocalUserSettings {
 public:
  void SaveCommonSettings() override;
  void SetUser(const std::string& userId) override;
};

}  // namespace core
