/*
 * Opens an address in the browser and logs it without its query and fragment.
 */
#include "social_sdk/web/UrlOpener.h"

#include "engine/device/services/Browser.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

void UrlOpener::OpenUrl(const std::string& url) {
  // Without "?" or "#" the position is npos, and substr keeps everything.
  Log::Trace("UrlOpener: opening {0} with the engine's address opener",
             url.substr(0, url.find_first_of("?#")));
  TheBrowser().Open(url);
}

}  // namespace social_sdk
