#pragma once

#include "social_sdk/providers/LoginParams.h"
#include "social_sdk/providers/Provider.h"

// The logins that ask the player nothing.
namespace social_sdk {

// Identifies the player by the device's id, which the mixin adds.
class GuestProvider final : public Provider {
 public:
  GuestProvider();

 private:
  IBrambleTask<InitAndLoginResultPtr> DoInit(Platform, Json, InitAndLoginParamsPtr initParams) override;
  IBrambleTask<InitAndLoginResultPtr> DoLogin(InitAndLoginResultPtr, CancellationToken) override;
};

// A guest whom the backend has logged in already; it has no login of its own.
class BrambleGuestProvider final : public Provider {
 public:
  BrambleGuestProvider();

 private:
  IBrambleTask<InitAndLoginResultPtr> DoInit(Platform, Json, InitAndLoginParamsPtr) override;
  IBrambleTask<InitAndLoginResultPtr> DoLogin(InitAndLoginResultPtr, CancellationToken) override;
};

// Logs in as the user whom its parameters name.
class FakeSNProvider final : public Provider {
 public:
  FakeSNProvider();

 private:
  IBrambleTask<InitAndLoginResultPtr> DoInit(Platform, Json, InitAndLoginParamsPtr initParams) override;
  IBrambleTask<InitAndLoginResultPtr> DoLogin(InitAndLoginResultPtr initResult, CancellationToken) override;
};

}  // namespace social_sdk
