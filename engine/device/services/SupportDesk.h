#pragma once

#include <string>

#include "libs/base/Event.h"
#include "libs/base/Json.h"

namespace engine {

// Shows players answers to common questions, and lets them write to the support.
class SupportDesk {
 public:
  void Install(const std::string& apiKey, const std::string& domain, const std::string& appId,
               const Json& settings);
  // What the support staff see about the player.
  void SetMetadata(Json facts) { metadata = std::move(facts); }
  void ShowFaq();
  void ShowConversation(Json settings);
  // onUnreadCount reports the result in a later frame.
  void RequestUnreadCount();
  Event<int> onUnreadCount;

  // This simulated service opens the support's web page in the browser, and always reports 0 unread messages.
  Json metadata, conversation;

 private:
  std::string _domain;
};

SupportDesk& TheSupportDesk();

}  // namespace engine
