#pragma once

#include <optional>
#include <string>
#include <vector>

#include "social_sdk/social/User.h"

// The messages that a player sends to other people through his social network.
namespace social_sdk {

// Data that the game attaches to a message, and to its attachments and links.
struct ViralPayload {
  Json payload;
  FIELDS(As("Payload", payload))

  std::optional<std::string> serializedPayload;  // `payload` as a short text
};

struct ViralRequestAttachmentImage {
  std::optional<std::string> url, imageExtId;
  int32_t width = 0, height = 0;
  FIELDS(As("Url", url), As("ImageExtId", imageExtId), As("Width", width), As("Height", height))
};

ENUM(ViralRequestAttachmentType, int32_t, IMAGE = 0)

struct ViralRequestAttachment : ViralPayload {
  std::vector<ViralRequestAttachmentImage> images;
  std::optional<std::string> title;
  ViralRequestAttachmentType type = ViralRequestAttachmentType::IMAGE;
  std::optional<std::string> caption;
  int32_t width = 0, height = 0;
  FIELDS_AFTER(ViralPayload, As("Images", images), As("Title", title), As("Type", type),
               As("Caption", caption), As("Width", width), As("Height", height))
};

struct ViralRequestLink : ViralPayload {
  std::optional<std::string> url, text;
  FIELDS_AFTER(ViralPayload, As("Url", url), As("Text", text))
};

struct ViralRequestMessage : ViralPayload {
  std::optional<std::string> title, text;
  std::vector<ViralRequestAttachment> attachments;
  std::vector<ViralRequestLink> links;
  FIELDS_AFTER(ViralPayload, As("Title", title), As("Text", text), As("Attachments", attachments),
               As("Links", links))
};

struct ViralInviteRequest {
  std::vector<IBaseUser> targetUsers;
  ViralRequestMessage message;
  FIELDS(As("TargetUsers", targetUsers), As("Message", message))
};
struct ViralMessageRequest : ViralInviteRequest {};
struct ViralStreamRequest {
  ViralRequestMessage message;
  FIELDS(As("Message", message))
};

ENUM(ViralResponseStatus, int32_t, FAILED = 0, SUCCESS, CANCELLED)

struct ViralResponse {
  ViralResponseStatus status = ViralResponseStatus::FAILED;
  std::string errorMessage;
};
struct ViralInviteResponse : ViralResponse {
  std::vector<IBaseUser> users;
};
struct ViralMessageResponse : ViralResponse {
  std::vector<IBaseUser> users;
};
struct ViralStreamResponse : ViralResponse {
  std::string postId;
};

}  // namespace social_sdk
