#pragma once

#include "social_sdk/social/User.h"

namespace account {

// What the backend knows about a player, packed into the bits of one number.
class BrambleFlags {
 public:
  BrambleFlags() = default;
  explicit BrambleFlags(uint64_t bits) : _bits(bits) {}
  // Reads decimal digits; an empty text is 0. Any other text raises a FormatError.
  explicit BrambleFlags(std::string_view text);

  // The value of the field called `name`. An unknown name raises an error.
  static uint64_t GetValue(uint64_t bits, std::string_view name);
  static uint64_t Shift(uint64_t test, int start, int len);

  bool Likes() const { return GetValue(_bits, "likes") > 0; }
  bool Unsubscribed() const { return GetValue(_bits, "unsubscribed") > 0; }
  int32_t Sex() const { return int32_t(GetValue(_bits, "sex")); }
  int32_t Solvency() const { return int32_t(GetValue(_bits, "solvency")); }
  bool Deleted() const { return GetValue(_bits, "deleted") > 0; }
  int32_t Visits() const { return int32_t(GetValue(_bits, "visits")); }
  std::string ToString() const { return std::to_string(_bits); }

 private:
  uint64_t _bits = 0;
};

// Reads flags from a JSON number or from a text of digits. Writes them as a text.
extern const Codec brambleFlagsCodec;

}  // namespace account

template <>
struct base::detail::CodecFor<account::BrambleFlags> {
  static const Codec& Get() { return account::brambleFlagsCodec; }
};

namespace account {

// The player, as the account backend describes him.
struct BrambleUser : social_sdk::User {
  std::string Ident;
  bool Newbie = false;
  std::string Partner;
  int32_t Level = 0;
  std::string Country;
  BrambleFlags Flags;
  int64_t RegDate = 0;  // Unix seconds
  social_sdk::Sex AccountSex = social_sdk::Sex::UNKNOWN;
  FIELDS_AFTER(social_sdk::User, Ident, As("social_newbie", Newbie), Partner, Level, Country,
               As("bramble_flags", Flags), As("regdate", RegDate), As("sex", AccountSex))

  Json RawInitData;  // the JSON from which this user was read
};

}  // namespace account
