#include "social_sdk/oauth/OAuthParsers.h"

#include "libs/base/Text.h"

namespace social_sdk {

namespace {

OAuthResult ErrorOf(const Json& answer) {
  std::string error = Tools::PlainText(answer["error"]), message = "Got oauth error: " + error;
  if (!answer["error_description"].isNull()) message += ": " + Tools::PlainText(answer["error_description"]);
  if (error.find("unauthorized_client") != error.npos)
    message += "; If you are using test application be sure the user is added to testers";
  return OAuthResult::ErrorResult(message);
}

void AddPairs(Json& entries, std::string_view text) {
  for (const std::string& pair : Split(text, '&'))
    if (std::vector<std::string> parts = Split(pair, '='); !pair.empty())
      entries.Member(parts[0]) = parts.size() == 2 ? parts[1] : "";
}

}  // namespace

OAuthResult DefaultOAuthParser::GetOAuthResult(std::string_view response, OAuthResponseType responseType) {
  Json answer;
  size_t mark = response.find('#');
  std::string_view page = response.substr(0, mark);
  // Reads the text after the "?", or the whole text without one.
  AddPairs(answer, page.substr(page.find('?') + 1));
  if (mark != response.npos) AddPairs(answer, response.substr(mark + 1));
  if (answer.isNull()) return OAuthResult::ErrorResult("Result query is empty!");
  if (!answer["error"].isNull()) return ErrorOf(answer);

  const Json& code = answer["code"];
  const Json& token = answer[answer["access_token"].isNull() ? "id_token" : "access_token"];
  const Json& userId = answer["x_mailru_vid"];
  if (code.isNull() && responseType == OAuthResponseType::Code)
    return OAuthResult::ErrorResult("code is required, but was not present in the result");
  if (token.isNull() && responseType == OAuthResponseType::Token)
    return OAuthResult::ErrorResult("access_token is required, but was not present in the result");
  if (code.isNull() && token.isNull() && userId.isNull())
    return OAuthResult::ErrorResult("Unable to get authorization token or code from redirected URL");
  return OAuthResult::SuccessResult({.authorizationCode = code.AsText(),
                                     .authorizationToken = token.AsText(),
                                     .refreshToken = answer["refresh_token"].AsText(),
                                     .userId = userId.AsText(),
                                     .tokenType = answer["token_type"].AsText()});
}

OAuthResult JsonOAuthParser::GetOAuthResult(std::string_view response, OAuthResponseType) {
  const Json answer = Json::Parse(response);
  if (!answer["error"].isNull()) return ErrorOf(answer);
  bool hasCode = !answer["code"].isNull() && !answer["id_token"].isNull();
  return OAuthResult::SuccessResult(
      {.authorizationCode = hasCode ? Tools::PlainText(answer["code"]) : "",
       .authorizationToken = Tools::PlainText(answer[hasCode ? "id_token" : "access_token"]),
       .refreshToken = Tools::PlainText(answer["refresh_token"]),
       .tokenType = Tools::PlainText(answer["token_type"])});
}

}  // namespace social_sdk
