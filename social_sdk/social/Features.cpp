/*
 * Converts the platforms of a feature between JSON and a plain list, and checks whether the
 * current platform is in that list. The codec at the end connects the read, write and copy
 * functions to FeaturesSupported. A platform set by SetCurrentPlatform is shared by all features.
 */
#include "social_sdk/social/Features.h"

#include "libs/base/ResettableSingleton.h"
#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {

// UNKNOWN means that no platform was set, so HasCurrentPlatform asks KinswayEngineUtils.
struct CurrentPlatform {
  Platform platform = Platform::UNKNOWN;
};

// The first name decides how the list is read. If it starts with '!', the result begins with all
// platforms except UNKNOWN, and each further '!' name removes one: ["!ios"] gives all but iOS.
// Names that match no platform are skipped.
std::vector<Platform> PlatformsNamed(const std::vector<std::string>& names) {
  std::vector<Platform> platforms;
  bool allBut = !names.empty() && names[0].starts_with('!'), mixed = false;
  if (allBut) {
    platforms = EnumValues<Platform>();
    std::erase(platforms, Platform::UNKNOWN);
  }
  for (const std::string& name : names) {
    if (allBut && !name.starts_with('!')) {
      mixed = true;
    } else if (std::optional<int64_t> known = EnumTableFor<Platform>().Parse(name.substr(allBut), false)) {
      if (allBut)
        std::erase(platforms, Platform(*known));
      else
        platforms.push_back(Platform(*known));
    }
  }
  if (mixed) Log::Error("Features Read Json Error! Array contains mixed values: " + Join(names, ","));
  return platforms;
}

void ReadPlatforms(const Codec&, void* value, JsonReader& in, const JsonStyle&) {
  std::vector<Platform>& platforms = static_cast<FeaturesSupported*>(value)->supportedPlatforms;
  Json read = Json::Read(in);
  // Clearing first means that 0, null and unreadable values all end as "no platform", even if the
  // object had a list before.
  platforms.clear();
  if (read.isArray())
    platforms = PlatformsNamed(Tools::JSONDeserialize<std::vector<std::string>>(read));
  else if (read.kind() == JsonKind::whole && read.AsWhole() == 1)
    platforms = EnumValues<Platform>();
  else if (read.kind() != JsonKind::whole && !read.isNull())
    Log::Error("Features Read Json Error! {0} can be read neither as a flag nor as a list of platforms",
               read);
}

void WritePlatforms(const Codec&, const void* value, JsonWriter& out, const JsonStyle&) {
  const std::vector<Platform>& platforms = static_cast<const FeaturesSupported*>(value)->supportedPlatforms;
  // Compares with the same EnumValues list that ReadPlatforms stores for 1, so a 1 is written back
  // as 1. An exclusion list lacks UNKNOWN and is written as the names that remain, not in its '!'
  // form.
  bool all = std::ranges::all_of(EnumValues<Platform>(),
                                 [&](Platform one) { return std::ranges::count(platforms, one) > 0; });
  if (all || platforms.empty()) return out.Whole(all);
  out.BeginArray();
  for (Platform platform : platforms) out.Text(ToLower(NameOf(platform)));
  out.EndArray();
}

void CopyPlatforms(const Codec&, void* to, const void* from) {
  *static_cast<FeaturesSupported*>(to) = *static_cast<const FeaturesSupported*>(from);
}

}  // namespace

const Codec featuresSupportedConverter{.read = ReadPlatforms, .write = WritePlatforms, .copy = CopyPlatforms};

bool FeaturesSupported::HasCurrentPlatform() const {
  Platform current = ResettableSingleton<CurrentPlatform>().platform;
  return std::ranges::count(supportedPlatforms,
                            current == Platform::UNKNOWN ? KinswayEngineUtils::GetPlatform() : current) > 0;
}

void FeaturesSupported::SetCurrentPlatform(Platform platform) {
  ResettableSingleton<CurrentPlatform>().platform = platform;
}

}  // namespace social_sdk
