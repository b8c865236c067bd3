#pragma once

#include <string>

#include "libs/base/Event.h"
#include "libs/base/Json.h"

namespace engine {

// Where players find answers and write to the publisher's support.
class SupportDesk {
 public:
  void Install(const std::string& apiKey, const std::string& domain, const std::string& appId,
               const Json& settings);
  // What the support staff see of the player.
  void SetMetadata(Json facts) { metadata = std::move(facts); }
  void ShowFaq();
  void ShowConversation(Json settings);
  // Answered by onUnreadCount, later.
  void RequestUnreadCount();
  Event<int> onUnreadCount;

  // Here the support's web page opens in the browser, and the unread count is always 0.
  Json metadata, conversation;

 private:
  std::string _domain;
};

SupportDesk& TheSupportDesk();

}  // namespace engine
