/*
 * Plays back a scripted visit instead of showing pages. Show builds the list of pages, and Visit
 * raises the events for one page and schedules itself for the next, until the list ends or the
 * view is no longer shown.
 */
#include "engine/device/services/WebView.h"

#include <algorithm>

#include "engine/device/services/AnswerLater.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

void WebView::Show(std::string address, std::vector<std::string> closeAddresses) {
  _isShown = true;
  shown = address;
  if (visits.empty()) {
    AnswerLater(
        [this, address] { onError.Raise(address, 0, "This device shows no web pages inside the game"); });
    return;
  }
  // The requested page comes first: with two visits, three pages are opened. The list is a copy,
  // so later changes to `visits` don't affect it.
  std::vector<std::string> pages{std::move(address)};
  pages.insert(pages.end(), visits.begin(), visits.end());
  AnswerLater([this, pages, closeAddresses] { Visit(pages, 0, closeAddresses); });
}

void WebView::Visit(const std::vector<std::string>& pages, size_t place,
                    const std::vector<std::string>& closeAddresses) {
  if (!_isShown || place == pages.size()) return;
  const std::string& page = pages[place];
  onPageStarted.Raise(page);
  // A listener may have called Hide during the previous event, so the flag is tested again.
  if (_isShown) onPageFinished.Raise(page);
  if (_isShown &&
      std::ranges::any_of(closeAddresses, [&](const std::string& end) { return page.starts_with(end); })) {
    // Cleared first, so that listeners of onClosed already see the view as closed.
    _isShown = false;
    onClosed.Raise();
  }
  AnswerLater([this, pages, place, closeAddresses] { Visit(pages, place + 1, closeAddresses); });
}

WebView& TheWebView() { return ResettableSingleton<WebView>(); }

}  // namespace engine
