/*
 * Maps the outcomes of the SDK's authorization, the login provider and the game's server onto one
 * result type. A server error starts as a general ServerAuthError; ParseProjectServerError then
 * searches the error data for a refusal and may put a more exact reason and message in its place.
 * ParseProjectServerResponse wraps a refused request in the same shape, so the same parser can
 * read it. No state is kept between calls.
 */
#include "libs/account/BrambleResultConverter.h"

#include "libs/account/BrambleConstants.h"
#include "libs/account/BrambleHelper.h"
#include "libs/base/Text.h"
#include "libs/http/HttpStatusCode.h"
#include "libs/http/HttpUtils.h"

namespace account {

using namespace BrambleConstants::Http;
using enum BrambleAuthorizeError;
using social_sdk::Tools;

namespace {

// The dynamic type of the returned object depends on the parsing, not on `type` alone: if the
// removal data can't be read, the plain BrambleAuthorizeJsonError made first is kept. Code that
// wants a GdprRemoveUserError must therefore check the cast, even for GDPRRemoval.
std::shared_ptr<BrambleAuthorizeJsonError> ErrorDataOf(BrambleAuthorizeError type, const Json& inner) {
  auto data = std::make_shared<BrambleAuthorizeJsonError>();
  try {
    if (type == GDPRRemoval)
      data = std::make_shared<GdprRemoveUserError>(BrambleHelper::Deserialize<GdprRemoveUserError>(inner));
  } catch (const JsonError& error) {
    BrambleHelper::Log("Got exeption while deserializeing GDPRRemoval data: " + error.Describe(),
                       LogLevel::Exception);
  }
  // The raw JSON is attached last, because a successful read replaces the object.
  data->Data = inner;
  return data;
}

}  // namespace

BrambleAuthorizeResult BrambleResultConverter::ConvertAuthJsonToBrambleAuthResult(
    const social_sdk::AuthorizeResult& kinswayAuthResult) {
  if (kinswayAuthResult.success) return {.Success = true};
  return {.ErrorType = LocalAuthError, .ErrorMessage = kinswayAuthResult.errorMessage};
}

BrambleAuthorizeResult BrambleResultConverter::ConvertServerResponseToBrambleAuthResult(
    const social_sdk::ServerAuthorizeResult& projectServerResult) {
  if (projectServerResult.success) return {.Success = true};
  BrambleAuthorizeResult result{.ErrorType = ServerAuthError,
                                .ErrorMessage = projectServerResult.errorMessage,
                                .IsUnanswered = projectServerResult.isUnanswered};
  // The type and message set above are defaults, which the parser overwrites only where it finds
  // something better.
  Json inner = ParseProjectServerError(projectServerResult.errorCode, projectServerResult.errorData,
                                       result.ErrorType, result.ErrorMessage);
  if (inner.isObject()) result.ErrorData = ErrorDataOf(result.ErrorType, inner);
  return result;
}

BrambleAuthorizeResult BrambleResultConverter::ConvertLoginFailToBrambleAuthResult(
    const social_sdk::InitAndLoginResult& kinswayLoginResult) {
  if (kinswayLoginResult.success)
    throw NotSupportedError("ConvertLoginFailToBrambleAuthResult: dont know what to do in case of success");
  // A login that is both cancelled and disabled counts as cancelled.
  return {.ErrorType = kinswayLoginResult.cancelled  ? LoginProviderCanceled
                       : kinswayLoginResult.disabled ? LoginProviderDisabled
                                                     : LoginProviderFailed,
          .ErrorMessage = kinswayLoginResult.errorMessage,
          .IsUnanswered = kinswayLoginResult.isUnanswered};
}

BrambleAuthorizeResult BrambleResultConverter::ConvertNeedGdprToBrambleAuthResult() {
  return {.ErrorType = GDPRRequired, .ErrorMessage = ErrorMessages::GDPR_REQUIRED};
}

Json BrambleResultConverter::ParseProjectServerError(int32_t code, const Json& errorData,
                                                     BrambleAuthorizeError& type, std::string& message) {
  if (code != ErrorCodes::PROJECT_SERVER_CODE) return {};
  // The error data is a list of entries, and the first one with a "code" key is taken as the
  // refusal.
  auto error =
      std::ranges::find_if(errorData.items(), [](const Json& one) { return one.members().Contains("code"); });
  if (error == errorData.items().end()) return {};

  // The server's own text wins over the general message, but the two GDPR cases below replace it
  // with a fixed one. Maintenance and unknown codes keep it.
  if (!(*error)["msg"].isNull()) message = Tools::PlainText((*error)["msg"]);
  std::string reason = Tools::PlainText((*error)["code"]);
  if (reason == ErrorCodes::GDPR_REQUIRED_STRING) {
    type = GDPRRequired;
    message = ErrorMessages::GDPR_REQUIRED;
  } else if (reason == ErrorCodes::GDPR_REMOVAL_STRING) {
    type = GDPRRemoval;
    message = ErrorMessages::GDPR_REMOVAL;
  } else if (reason == ErrorCodes::MAINTENANCE_STRING || reason == std::to_string(ErrorCodes::MAINTENANCE)) {
    // The code may come as a word or as a number. An unknown code matches no branch, so `type`
    // stays as the caller set it.
    type = MaintenanceMode;
  }
  const Json& inner = (*error)["data"][0];
  return inner.isObject() ? inner : Json();
}

social_sdk::ServerAuthorizeResult BrambleResultConverter::ParseProjectServerResponse(
    const http::HttpResponse& response) {
  using Result = social_sdk::Result<>;
  // Here the HTTP status becomes the error code, and no error data is attached.
  if (!response.isSuccess())
    return {Result::ErrorResult(Format("http code: {0}; {1}", http::HttpStatusCode(response.statusCode),
                                       http::HttpUtils::HttpErrorMessage(response)),
                                response.statusCode)};
  Json body = Json::Parse(response.text());
  if (!body.isObject()) throw FormatError("The answer of the project's server is no JSON object");
  // The mere presence of "code" marks a refusal, whatever its value.
  if (!body.members().Contains("code")) return {Result::SuccessResult(body)};
  // The body {"code":"x","msg":"m"} becomes
  // [{"code":"x","msg":"m","data":[{"code":"x","msg":"m"}]}], so ParseProjectServerError finds the
  // code in the entry and gets the whole body back from data[0].
  Json error = Json::Object{{"code", body["code"]}, {"msg", body["msg"]}, {"data", Json::Array{body}}};
  return {Result::ErrorResult({}, ErrorCodes::PROJECT_SERVER_CODE, Json::Array{error})};
}

}  // namespace account
