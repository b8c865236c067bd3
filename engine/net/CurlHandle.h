#pragma once

#include <string>

namespace engine {

// Makes a curl handle with the settings of all the game's connections. The caller frees it. `error` receives
// curl's message about a failure. It must hold CURL_ERROR_SIZE bytes and outlive the handle.
void* NewCurlHandle(const std::string& uri, char* error);

}  // namespace engine
