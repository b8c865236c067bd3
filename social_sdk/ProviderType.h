#pragma once

#include "libs/base/Enums.h"

namespace social_sdk {

// The accounts with which a player can log in.
ENUM(ProviderType, int32_t, Vkontakte = 1, Odnoklassniki, MyWorld, FotoStrana, Mamba, Facebook, NaszaKlasa,
     GameCenter, Google, Guest, Viber, Yahoo, WeChat, Weibo, VZ, Huawei, AppleID, Yandex, YandexGuest,
     BrambleGuest, FakeSN = 97)

}  // namespace social_sdk
