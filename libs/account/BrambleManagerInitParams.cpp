/*
 * Builds the settings around the platform that the SDK's engine utilities report, a public member
 * that can be overwritten afterwards.
 */
#include "libs/account/BrambleManagerInitParams.h"

#include "social_sdk/common/KinswayEngineUtils.h"

namespace account {

BrambleManagerInitParams::BrambleManagerInitParams(int32_t projectId, bool dev, std::string clientType)
    : ProjectId(projectId),
      platform(social_sdk::KinswayEngineUtils::GetPlatform()),
      ClientType(std::move(clientType)),
      Dev(dev) {}

}  // namespace account
