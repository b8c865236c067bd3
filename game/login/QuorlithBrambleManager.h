#pragma once

#include "core/login/QuorlithVexaProjectData.h"
#include "libs/account/BrambleHelper.h"
#include "libs/account/BrambleManager.h"

namespace login {

// The account client that knows this game's part of the server data.
class QuorlithBrambleManager final : public account::BrambleManager {
 public:
  explicit QuorlithBrambleManager(account::BrambleManagerInitParams initParams)
      : BrambleManager(std::move(initParams)) {}

  std::optional<QuorlithVexaProjectData> project;  // empty until the backend has sent it

 private:
  void ReadProject(const Json& json) override {
    project = account::BrambleHelper::Deserialize<std::optional<QuorlithVexaProjectData>>(json);
  }
};

}  // namespace login
