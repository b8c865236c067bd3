#pragma once

#include <cstdint>

namespace account::BrambleConstants {

namespace Http::ErrorCodes {
inline constexpr int32_t PROJECT_SERVER_CODE = 1107;  // the login is valid, but the game's server refuses it
inline constexpr int32_t MAINTENANCE = 1118;
inline constexpr int32_t ERR_MERGE_GDPR_REQUIRED = 3009;
inline constexpr char GDPR_REQUIRED_STRING[] = "gdpr_required";
inline constexpr char GDPR_REMOVAL_STRING[] = "gdpr_removal";
inline constexpr char MAINTENANCE_STRING[] = "maintenance";
}  // namespace Http::ErrorCodes

namespace Http::ErrorMessages {
inline constexpr char GDPR_REQUIRED[] =
    "User's GDPR approval is required! Show GDPR window and set BrambleGdprHelper.IsGdprAccepted to true";
inline constexpr char GDPR_REMOVAL[] =
    "Removal of user's GDPR data is in progress. You can see more info in BrambleAuthorizeResult.ErrorData. "
    "To cancel removal - set InitAndLoginParams.CancelGdprRemoval to true";
}  // namespace Http::ErrorMessages

namespace ApiRequests {
inline constexpr char LOGIN_STANDALONE[] = "/social/standalone/login";
inline constexpr char PAYMENT_INFO[] = "/social/payment/info";
inline constexpr char MERGE[] = "/social/merge";
}  // namespace ApiRequests

}  // namespace account::BrambleConstants
