/*
 * Moves the parts of a backend request into place, then checks them through `this->`, since the
 * parameters of the same names are already moved from.
 */
#include "social_sdk/api/ApiRequest.h"

#include "social_sdk/common/Log.h"

namespace social_sdk {

ApiRequest::ApiRequest(ApiRequestSessionPtr session, std::string path, Json data)
    : session(std::move(session)), path(std::move(path)), data(std::move(data)) {
  Log::Assert(this->session != nullptr, "ApiRequest: checking session");
  Log::Assert(!this->path.empty(), "ApiRequest: checking path");
}

}  // namespace social_sdk
