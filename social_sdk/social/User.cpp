#include "social_sdk/social/User.h"

#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace social_sdk {

namespace {

using MaybeBirthday = std::optional<UserBirthday>;

void ReadBirthday(const Codec&, void* value, JsonReader& in, const JsonStyle& style) {
  auto number = ReadJson<std::optional<int32_t>>(in, style);
  *static_cast<MaybeBirthday*>(value) = number ? MaybeBirthday(UserBirthday(*number)) : std::nullopt;
}
void WriteBirthday(const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
  out.Whole(static_cast<const MaybeBirthday*>(value)->value_or(UserBirthday()).ToInt());
}
void CopyBirthday(const Codec&, void* to, const void* from) {
  *static_cast<MaybeBirthday*>(to) = *static_cast<const MaybeBirthday*>(from);
}

// Removes the end of a photo's address that asks for a size, such as "=s96-c". Nullopt if there is none.
User::Address WithoutSize(const std::string& address) {
  size_t at = address.rfind("=s");
  if (at == std::string::npos) return std::nullopt;
  size_t end = address.find_first_not_of("0123456789", at + 2);
  if (end == at + 2 || end == std::string::npos || address.substr(end) != "-c") return std::nullopt;
  return address.substr(0, at);
}

const User::Address& FirstOf(const User::Address& a, const User::Address& b, const User::Address& c) {
  return a ? a : b ? b : c;
}

}  // namespace

const Codec birthdayCodec{.read = ReadBirthday, .write = WriteBirthday, .copy = CopyBirthday};

UserBirthday::UserBirthday(std::string_view text) {
  std::optional<int32_t> value = ParseNumber<int32_t>(text);
  if (!value) throw FormatError("A birthday is written as yyyymmdd");
  *this = UserBirthday(*value);
}

std::string UserBirthday::ToString() const { return Format("{0}{1}{2}", year, month, day); }

User::PhotoRules& User::photoRules() { return ResettableSingleton<PhotoRules>(); }

const std::vector<UserProperty>& User::defaultProperties() {
  using enum UserProperty;
  static const std::vector properties{NICKNAME,     FIRSTNAME, LASTNAME, GENDER,      PHOTO,
                                      PHOTO_MEDIUM, PHOTO_BIG, BIRTHDAY, PROFILE_URL, EMAIL};
  return properties;
}

void User::OnDeserialized() {
  for (Address* address : {&photo, &photoMedium, &photoBig}) *address = GetFixedUrlScheme(*address);
  for (User& merged : mergedUsers) merged.OnDeserialized();
}

User::Address User::GetFixedUrlScheme(Address url) const {
  if (!url) return url;
  if (const std::vector<std::string>* invalid = photoRules().photoInvalidSubstrings.Find(provider))
    for (const std::string& part : *invalid)
      if (url->find(part) != std::string::npos) return std::nullopt;
  if (url->starts_with("//")) return "https:" + *url;
  return url->starts_with("http://") ? ReplaceAll(*url, "http://", "https://") : url;
}

User::Address User::AvatarUrl(ProviderType provider, int32_t width, int32_t height, const Address& photo,
                              const Address& photoMedium, const Address& photoBig) {
  if (provider == ProviderType::Google && photo)
    if (Address bare = WithoutSize(*photo)) return Format("{0}=s{1}-c", *bare, width);

  const PhotoDimensions* sizes = photoRules().photoDimensions.Find(provider);
  auto isSmallerThan = [&](size_t row) {
    return sizes && row < sizes->size() && (*sizes)[row].size() >= 2 && width < (*sizes)[row][0] &&
           height < (*sizes)[row][1];
  };
  Address chosen = !isSmallerThan(2)   ? FirstOf(photoBig, photoMedium, photo)
                   : !isSmallerThan(1) ? FirstOf(photoMedium, photoBig, photo)
                                       : FirstOf(photo, photoMedium, photoBig);
  const std::string* postfix = photoRules().photoUrlPostfix.Find(provider);
  if (chosen && postfix && chosen->find(*postfix) == std::string::npos)
    *chosen += (chosen->find('?') == std::string::npos ? "?" : "&") + *postfix;
  return chosen;
}

}  // namespace social_sdk
