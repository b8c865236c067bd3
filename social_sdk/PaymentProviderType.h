#pragma once

#include "libs/base/Enums.h"
#include "social_sdk/Platform.h"

namespace social_sdk {

// The stores and services through which a player can pay.
ENUM(PaymentProviderType, int32_t, Vkontakte = 1, Odnoklassniki, MyWorld, FotoStrana, Mamba, Facebook,
     NaszaKlasa, Apple, Google, Xsolla, Yahoo, AppleIAPv2 = 13, GoogleIABv2, Yandex = 17, YooKassa, Fake = 97,
     Stub = 999)

// The phone's own store; empty on other platforms.
constexpr std::optional<PaymentProviderType> StoreOf(Platform platform) {
  if (platform == Platform::IOS) return PaymentProviderType::AppleIAPv2;
  if (platform == Platform::ANDROID) return PaymentProviderType::GoogleIABv2;
  return std::nullopt;
}

}  // namespace social_sdk
