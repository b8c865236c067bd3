#pragma once

#include <optional>
#include <string>
#include <vector>

#include "libs/base/Records.h"
#include "social_sdk/Platform.h"
#include "social_sdk/ProviderType.h"
#include "social_sdk/social/UserProperty.h"

namespace social_sdk {

// The platforms with a feature. In JSON: 1 for all, 0 for none, ["ios"], or ["!ios"] for all but iOS.
struct FeaturesSupported {
  std::vector<Platform> supportedPlatforms;

  // Until SetCurrentPlatform is called, the current platform is the one from KinswayEngineUtils::GetPlatform.
  bool HasCurrentPlatform() const;
  static void SetCurrentPlatform(Platform platform);
};

extern const Codec featuresSupportedConverter;

}  // namespace social_sdk

template <>
struct base::detail::CodecFor<social_sdk::FeaturesSupported> {
  static const Codec& Get() { return social_sdk::featuresSupportedConverter; }
};

namespace social_sdk {

// Something that a provider can do on some platforms.
struct PlatformFeature {
  FeaturesSupported supportedPlatforms;
  FIELDS(As("supported", supportedPlatforms))

  bool supported() const { return supportedPlatforms.HasCurrentPlatform(); }
};

struct AttachmentFeatures {
  int32_t maxCount = 0, maxCaption = 0, maxPayload = 0, width = 0, height = 0;
  FIELDS(As("max_count", maxCount), As("max_caption", maxCaption), As("max_payload", maxPayload), width,
         height)
};
struct LinkFeatures {
  int32_t maxCount = 0, maxText = 0, maxPayload = 0;
  FIELDS(As("max_count", maxCount), As("max_text", maxText), As("max_payload", maxPayload))
};
// How long a message's texts may be, and how many attachments and links it may have.
struct ViralMessageFeatures {
  int32_t maxTitle = 0, maxText = 0, maxPayload = 0;
  AttachmentFeatures attachment;
  LinkFeatures link;
  FIELDS(As("max_title", maxTitle), As("max_text", maxText), As("max_payload", maxPayload), attachment, link)
};

struct UrlFeatures {
  int32_t maxCanvasPayload = 0;
  FIELDS(As("max_canvas_payload", maxCanvasPayload))
};
struct PermissionsFeatures : PlatformFeature {
  bool require = false;
  FIELDS_AFTER(PlatformFeature, require)
};
struct ProfileFeatures {
  UserProperty supportedProperties{};
  FIELDS(As("properties", supportedProperties))
};
struct InviteFeatures : PlatformFeature {
  bool mobileSupported = false;
  ViralMessageFeatures message;
  bool targetUsers = false, responseStatus = false, responseUsers = false;
  FIELDS_AFTER(PlatformFeature, As("mobile_supported", mobileSupported), message,
               As("target_users", targetUsers), As("response_status", responseStatus),
               As("response_users", responseUsers))
};
struct StreamFeatures : PlatformFeature {
  ViralMessageFeatures message;
  bool targetUser = false;
  FIELDS_AFTER(PlatformFeature, message, As("target_user", targetUser))
};
using WallFeatures = StreamFeatures;
struct MessageFeatures : PlatformFeature {
  ViralMessageFeatures message;
  int32_t maxUsers = 0;
  bool responseUsers = false;
  FIELDS_AFTER(PlatformFeature, message, As("max_users", maxUsers), As("response_users", responseUsers))
};
struct MethodsFeature {
  PlatformFeature profileRequestGet, profileRequestFriends, profileRequestAppfriends;
  FIELDS(As("profile.get", profileRequestGet), As("profile.friends", profileRequestFriends),
         As("profile.appfriends", profileRequestAppfriends))
};

// Width and height of the small, the medium and the big photo.
using PhotoDimensions = std::vector<std::vector<int32_t>>;
template <class T>
using ByProvider = OrderedMap<ProviderType, T>;

// What one login provider can do besides logging in.
struct Features {
  UrlFeatures url;
  std::optional<PhotoDimensions> photoDimensions;
  // Photos whose address contains one of these are placeholders.
  std::optional<std::vector<std::string>> photoInvalidSubstrings;
  PermissionsFeatures permissions;
  ProfileFeatures profile;
  InviteFeatures invite;
  StreamFeatures stream;
  WallFeatures wall;
  MessageFeatures message;
  std::string defaultLocale;
  MethodsFeature methods;
  FIELDS(url, As("photo_dimensions", photoDimensions), As("photo_invalid_substring", photoInvalidSubstrings),
         permissions, profile, invite, stream, wall, message, As("default_locale", defaultLocale), methods)

  ByProvider<PhotoDimensions> allPhotoDimensions;
  ByProvider<std::vector<std::string>> allPhotoInvalidSubstrings;
};

}  // namespace social_sdk
