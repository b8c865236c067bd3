#pragma once

#include "libs/account/BrambleUser.h"
#include "libs/account/payment/PaymentData.h"
#include "libs/base/Clock.h"
#include "libs/l10n/cultures/Culture.h"

namespace account {

struct RovlogsData {
  std::string ClientHost;
  FIELDS(ClientHost)
};

struct XclientData {
  std::string MainApp;
  FIELDS(MainApp)
};

struct L10NData {
  std::string Locale, NativeLocale, DefaultLocale;  // such as "en_US"
  FIELDS(Locale, NativeLocale, DefaultLocale)
};

// The keys of the hard and the soft currency in the JSON of a user.
struct UserCurrencyMap {
  std::string CurrencyHard, CurrencySoft;
  FIELDS(CurrencyHard, CurrencySoft)
};

struct StatData {
  std::optional<UserCurrencyMap> CurrencyMap;
  Json Extra;
  FIELDS(As("user_currency_map", CurrencyMap), Extra)

  // The last `CurrencyMap` that the backend has sent; not all answers contain one.
  static std::optional<UserCurrencyMap>& LastCurrencyMap();
};

struct SocialData {
  std::optional<BrambleUser> User;
  std::shared_ptr<PaymentData> Payment;  // the catalogue; IBramblePaymentManager::LoadInfo loads a new one
  Json Auth;                             // the session of the social SDK, with its secrets
  FIELDS(User, Payment, Auth)
};

// What the account backend answers to a login: where the publisher's servers are, and who the player is.
struct BrambleServerData {
  bool Dev = false;
  RovlogsData Rovlogs;
  std::string Host;  // the address of the account backend
  std::string Instfilter;
  std::optional<std::string> Instname;
  L10NData L10N;
  uint32_t Now = 0;  // Unix seconds
  std::string RequestIp;
  bool Secure = false;
  Json Project;  // data that only this game needs
  SocialData Social;
  std::string StaticHost;
  std::vector<std::string> Version;
  bool Wxserver = false;
  XclientData Xclient;
  StatData Stat;
  FIELDS(Dev, Rovlogs, Host, Instfilter, Instname, As("l10n", L10N), Now, RequestIp, Secure, Project, Social,
         StaticHost, Version, Wxserver, Xclient, Stat)

  static std::shared_ptr<BrambleServerData> Read(const Json& json);
};

struct BrambleServerDataExtensions {
  // `Instname` up to its first "@", or else up to its first "*", or else the whole `Instname`.
  static std::optional<std::string> GetSandbox(const BrambleServerData& serverData);
  static std::string GetUrlScheme(const BrambleServerData& serverData) {
    return serverData.Secure ? "https" : "http";
  }
  // The server's time, or the device's time if the server hasn't sent any.
  static DateTime NowDateTime(const BrambleServerData& serverData);
  // The platform's name, such as "Desktop". Empty for an unknown platform.
  static std::string_view ConvertToBrambleEnv(social_sdk::Platform platform);

  static std::optional<l10n::Culture> NativeCulture(const L10NData& l10n);
  static std::optional<l10n::Culture> DefaultCulture(const L10NData& l10n);
  static std::optional<l10n::Culture> Culture(const L10NData& l10n);
  static std::optional<l10n::Culture> Culture(const social_sdk::User& user);

  static std::string_view NewbieToString(const BrambleUser& user) { return user.Newbie ? "newbie" : "elder"; }
  // The user's hard currency, then the soft one.
  static std::array<int64_t, 2> GetCurrenciesForStat(const BrambleUser& user);
  // Members whose keys are missing in `json` keep their values.
  static void Deserialize(BrambleUser& user, const Json& json);
  // The user's age in whole years, by the server's time. 0 if his birthday is unknown or isn't a valid date.
  static int32_t GetAge(const social_sdk::User& user);

  static std::vector<BramblePaymentProductPtr> GetProducts(const PaymentData* payment) {
    return payment ? payment->GetProducts() : std::vector<BramblePaymentProductPtr>();
  }
};

}  // namespace account
