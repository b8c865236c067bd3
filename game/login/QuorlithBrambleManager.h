#pragma once

#include "core/login/QuorlithVexaProjectData.h"
#include "libs/account/BrambleHelper.h"
#include "libs/account/BrambleManager.h"

namespace login {

// The client of the account server. `project` is the part of the server's answer that is for this game.
class QuorlithBrambleManager final : public account::BrambleManager {
 public:
  explicit QuorlithBrambleManager(account::BrambleManagerInitParams initParams)
      : BrambleManager(std::move(initParams)) {}

  std::optional<QuorlithVexaProjectData> project;  // empty until the server has sent it

 private:
  void ReadProject(const Json& json) override {
    project = account::BrambleHelper::Deserialize<std::optional<QuorlithVexaProjectData>>(json);
  }
};

}  // namespace login
