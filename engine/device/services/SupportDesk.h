#pragma once

#include <string>

#include "libs/base/Event.h"
#include "libs/base/Json.h"

namespace engine {

// Shows players the answers to common questions, and lets them write to the publisher's support.
class SupportDesk {
 public:
  void Install(const std::string& apiKey, const std::string& domain, const std::string& appId,
               const Json& settings);
  // Sets the facts about the player that the support staff see.
  void SetMetadata(Json facts) { metadata = std::move(facts); }
  void ShowFaq();
  void ShowConversation(Json settings);
  // onUnreadCount reports the number of unread messages in a later frame.
  void RequestUnreadCount();
  Event<int> onUnreadCount;

  // This simulated service opens the support's web page in the browser, and always reports 0 unread messages.
  // The values that were passed to SetMetadata and ShowConversation are only stored here.
  Json metadata, conversation;

 private:
  std::string _domain;
};

SupportDesk& TheSupportDesk();

}  // namespace engine
