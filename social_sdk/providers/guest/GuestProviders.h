#pragma once

#include "social_sdk/providers/LoginParams.h"
#include "social_sdk/providers/Provider.h"

// Logins that ask the player nothing.
namespace social_sdk {

// Identifies the player by the device's id, which GuestProviderMixin adds to the login.
class GuestProvider final : public Provider {
 public:
  GuestProvider();

 private:
  IBrambleTask<InitAndLoginResultPtr> DoInit(Platform, Json, InitAndLoginParamsPtr initParams) override;
  IBrambleTask<InitAndLoginResultPtr> DoLogin(InitAndLoginResultPtr, CancellationToken) override;
};

// For a guest whom the backend has already logged in. DoLogin raises an error.
class BrambleGuestProvider final : public Provider {
 public:
  BrambleGuestProvider();

 private:
  IBrambleTask<InitAndLoginResultPtr> DoInit(Platform, Json, InitAndLoginParamsPtr) override;
  IBrambleTask<InitAndLoginResultPtr> DoLogin(InitAndLoginResultPtr, CancellationToken) override;
};

// For testers: logs in as the user in FakeSNProviderInitAndLoginParams.
class FakeSNProvider final : public Provider {
 public:
  FakeSNProvider();

 private:
  IBrambleTask<InitAndLoginResultPtr> DoInit(Platform, Json, InitAndLoginParamsPtr initParams) override;
  IBrambleTask<InitAndLoginResultPtr> DoLogin(InitAndLoginResultPtr initResult, CancellationToken) override;
};

}  // namespace social_sdk
