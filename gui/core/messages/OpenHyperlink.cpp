#include "gui/core/messages/OpenHyperlink.h"

#include "engine/device/services/Browser.h"
#include "engine/ui/Text.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {

void OpenHyperlink::OnPointerClick(PointerEvent& event) {
  std::string link = object().Get<RichText>()->GetLinkAt(event.position, event.pressCamera()).value_or("");
  if (link.empty()) return;
  // The text may come from other players, so only links to web pages are opened.
  if (std::string lower = ToLower(link); !lower.starts_with("http://") && !lower.starts_with("https://"))
    return CustomLog::LogWarning("This link leads to no web page: " + link);
  CustomLog::Log("Open link: " + link);
  TheBrowser().Open(link);
}

}  // namespace gui
