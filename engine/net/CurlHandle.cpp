#include "engine/net/CurlHandle.h"

#include <curl/curl.h>

#include <csignal>

namespace engine {

void* NewCurlHandle(const std::string& uri, char* error) {
  [[maybe_unused]] static const bool started = [] {
    std::signal(SIGPIPE, SIG_IGN);  // writing to a lost connection must cause an error, not end the program
    return curl_global_init(CURL_GLOBAL_DEFAULT) == CURLE_OK;
  }();
  CURL* curl = curl_easy_init();
  curl_easy_setopt(curl, CURLOPT_URL, uri.c_str());
  curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, error);
  // The time limit for connecting, in seconds. If a host has several addresses, curl tries the first for at
  // most half of this time, and then the next.
  curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, 15L);
  curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L);  // don't wait for a DNS look-up that is no longer needed
  return curl;
}

}  // namespace engine
