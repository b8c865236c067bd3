/*
 * Reads the backend's login answer into typed data and derives values from it, such as the
 * sandbox, cultures, currencies and age. Read parses the JSON, then runs the follow-up steps of
 * the payment data and the user. It also remembers the currency map in state shared by the whole
 * process, and GetCurrenciesForStat later depends on that map to know which keys to look up.
 */
#include "libs/account/BrambleServerData.h"

#include <chrono>

#include "libs/account/BrambleHelper.h"
#include "libs/account/BrambleLocale.h"
#include "libs/account/IBrambleManager.h"
#include "libs/base/ResettableSingleton.h"

namespace account {

namespace {

bool IsDate(const social_sdk::UserBirthday& date) {
  using namespace std::chrono;
  // The ranges are checked first because chrono's month and day hold small unsigned values: a
  // month of 257 could wrap to 1 and pass ok(). What is left for ok() are days that the month
  // lacks, such as 30 February.
  if (date.year < 1 || date.month < 1 || date.month > 12 || date.day < 1 || date.day > 31) return false;
  return (year(date.year) / date.month / date.day).ok();
}

}  // namespace

std::optional<UserCurrencyMap>& StatData::LastCurrencyMap() {
  return ResettableSingleton<StatData>().CurrencyMap;
}

std::shared_ptr<BrambleServerData> BrambleServerData::Read(const Json& json) {
  auto data = std::make_shared<BrambleServerData>(BrambleHelper::Deserialize<BrambleServerData>(json));
  // An answer without a map keeps the remembered one, so it can't erase the currency keys.
  if (data->Stat.CurrencyMap) StatData::LastCurrencyMap() = data->Stat.CurrencyMap;
  if (data->Social.Payment) data->Social.Payment->OnDeserialize();
  if (data->Social.User) {
    data->Social.User->OnDeserialized();
    // RawInitData isn't among the FIELDS of the user, so it has to be filled by hand.
    data->Social.User->RawInitData = json["social"]["user"];
  }
  return data;
}

std::optional<std::string> BrambleServerDataExtensions::GetSandbox(const BrambleServerData& serverData) {
  if (!serverData.Instname) return std::nullopt;
  const std::string& name = *serverData.Instname;
  // "dev@a*b" and "dev*b" both give "dev". With neither sign, find returns npos, and substr then
  // takes the whole name.
  return name.substr(0, name.find(name.find('@') != name.npos ? '@' : '*'));
}

DateTime BrambleServerDataExtensions::NowDateTime(const BrambleServerData& serverData) {
  return serverData.Now == 0 ? TheClock().localNow() : DateTime::FromUnix(serverData.Now);
}

std::string_view BrambleServerDataExtensions::ConvertToBrambleEnv(social_sdk::Platform platform) {
  using enum social_sdk::Platform;
  constexpr std::pair<social_sdk::Platform, std::string_view> names[] = {
      {CANVAS, "Canvas"},       {EXTCANVAS, "ExtCanvas"}, {IOS, "IOS"},        {ANDROID, "Android"},
      {WINMOBILE, "WinMobile"}, {AMAZONE, "Amazon"},      {DESKTOP, "Desktop"}};
  for (const auto& [known, name] : names)
    if (known == platform) return name;
  return {};
}

std::optional<l10n::Culture> BrambleServerDataExtensions::NativeCulture(const L10NData& l10n) {
  return BrambleLocaleExtensions::BrambleLocaleToCultureInfo(l10n.NativeLocale);
}
std::optional<l10n::Culture> BrambleServerDataExtensions::DefaultCulture(const L10NData& l10n) {
  return BrambleLocaleExtensions::BrambleLocaleToCultureInfo(l10n.DefaultLocale);
}
std::optional<l10n::Culture> BrambleServerDataExtensions::Culture(const L10NData& l10n) {
  return BrambleLocaleExtensions::BrambleLocaleToCultureInfo(l10n.Locale);
}
std::optional<l10n::Culture> BrambleServerDataExtensions::Culture(const social_sdk::User& user) {
  return BrambleLocaleExtensions::BrambleLocaleToCultureInfo(user.locale);
}

std::array<int64_t, 2> BrambleServerDataExtensions::GetCurrenciesForStat(const BrambleUser& user) {
  const std::optional<UserCurrencyMap>& names = StatData::LastCurrencyMap();
  // Before any currency map has arrived, both amounts are 0.
  if (!names) return {};
  // The currency keys are known only at run time, so the user is turned into JSON, where members
  // can be looked up by name.
  const Json members = BrambleHelper::SerializeToJObject(user);
  return {members[names->CurrencyHard].AsWhole(), members[names->CurrencySoft].AsWhole()};
}

void BrambleServerDataExtensions::Deserialize(BrambleUser& user, const Json& json) {
  BrambleHelper::Populate(json, user);
  user.OnDeserialized();
}

int32_t BrambleServerDataExtensions::GetAge(const social_sdk::User& user) {
  // The year is compared with the device's clock before IsDate runs, which also keeps huge years
  // away from chrono's narrow year type.
  if (!user.birthday || user.birthday->year > TheClock().localNow().year || !IsDate(*user.birthday)) return 0;
  Ref<IBrambleManager> manager = BrambleHelper::Instance();
  DateTime now = manager ? NowDateTime(*manager->ServerData()) : TheClock().localNow();
  const social_sdk::UserBirthday& born = *user.birthday;
  // The comparison takes off one year while this year's birthday is still ahead: born on 20 May
  // 2000, a user is 24 - 1 = 23 on 19 May 2024 and 24 a day later.
  return now.year - born.year - (std::pair(now.month, now.day) < std::pair(born.month, born.day));
}

}  // namespace account
