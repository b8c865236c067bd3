#pragma once

#include <string>

namespace engine {

// A new curl handle, set up as all connections of the game are; the caller frees it. `error` gets curl's own
// words for a failure, must hold CURL_ERROR_SIZE bytes and outlive the transfer.
void* NewCurlHandle(const std::string& uri, char* error);

}  // namespace engine
