/*
 * Sends the player to web pages under the domain given to Install, which must therefore be called
 * first.
 */
#include "engine/device/services/SupportDesk.h"

#include "engine/device/services/AnswerLater.h"
#include "engine/device/services/Browser.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

void SupportDesk::Install(const std::string&, const std::string& domain, const std::string&, const Json&) {
  _domain = domain;
}

void SupportDesk::ShowFaq() { TheBrowser().Open("https://" + _domain + "/"); }

// The settings are only kept in `conversation`; the page doesn't receive them.
void SupportDesk::ShowConversation(Json settings) {
  conversation = std::move(settings);
  TheBrowser().Open("https://" + _domain + "/contact");
}

void SupportDesk::RequestUnreadCount() {
  // Looks up the desk when the answer runs, instead of capturing the one that was asked.
  AnswerLater([] { TheSupportDesk().onUnreadCount.Raise(0); });
}

SupportDesk& TheSupportDesk() { return ResettableSingleton<SupportDesk>(); }

}  // namespace engine
