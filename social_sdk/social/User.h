#pragma once

#include <optional>
#include <string>
#include <vector>

#include "social_sdk/social/Features.h"

namespace social_sdk {

ENUM(Sex, int32_t, UNKNOWN = 0, FEMALE, MALE)

struct UserBirthday {
  UserBirthday() = default;
  UserBirthday(int32_t day, int32_t month, int32_t year) : year(year), month(month), day(day) {}
  // These two read a date in the form yyyymmdd. A text that isn't a number raises a FormatError.
  explicit UserBirthday(int32_t value) : UserBirthday(value % 100, value / 100 % 100, value / 10000) {}
  explicit UserBirthday(std::string_view text);

  int32_t year = 0, month = 0, day = 0;

  int32_t ToInt() const { return day + month * 100 + year * 10000; }
  std::string ToString() const;
};

// Writes a birthday as the number yyyymmdd, or as 0 if it is missing.
extern const Codec birthdayCodec;

}  // namespace social_sdk

template <>
struct base::detail::CodecFor<std::optional<social_sdk::UserBirthday>> {
  static const Codec& Get() { return social_sdk::birthdayCodec; }
};

namespace social_sdk {

struct IBaseUser {
  std::string id;
  FIELDS(id)
};
struct IBaseSocialUser : IBaseUser {
  std::string extId;  // the id at the social network
  ProviderType provider{};
  FIELDS_AFTER(IBaseUser, As("ext_id", extId), provider)
};

// A player's profile on the backend. After reading a User from JSON, call OnDeserialized.
struct User : IBaseSocialUser {
  using Address = std::optional<std::string>;

  std::string nickName, name, email, profileUrl;
  Sex sex = Sex::UNKNOWN;
  std::string locale;
  std::optional<UserBirthday> birthday;
  Address photo, photoMedium, photoBig;
  std::vector<User> mergedUsers;  // accounts that were merged into this one
  FIELDS_AFTER(IBaseSocialUser, As("nickname", nickName), name, email, As("profile_url", profileUrl),
               As("gender", sex), locale, birthday, photo, As("photo_medium", photoMedium),
               As("photo_big", photoBig), As("merged_users", mergedUsers))

  // For each login provider: the sizes of its photos, the texts that mark addresses of placeholders, and the
  // parameter that is appended to each address.
  struct PhotoRules {
    ByProvider<PhotoDimensions> photoDimensions;
    ByProvider<std::vector<std::string>> photoInvalidSubstrings;
    ByProvider<std::string> photoUrlPostfix;
  };
  static PhotoRules& photoRules();
  static const std::vector<UserProperty>& defaultProperties();

  // Applies GetFixedUrlScheme to the addresses of the photos.
  void OnDeserialized();
  // Returns the address with https, or nullopt for a placeholder photo.
  Address GetFixedUrlScheme(Address url) const;

  // The photo that fits this size best.
  Address AvatarUrl(int32_t width, int32_t height) const {
    return AvatarUrl(provider, width, height, photo, photoMedium, photoBig);
  }
  static Address AvatarUrl(ProviderType provider, int32_t width, int32_t height, const Address& photo,
                           const Address& photoMedium, const Address& photoBig);
};

}  // namespace social_sdk
