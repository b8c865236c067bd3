/*
 * Adds the commands about players' public information to a list, and turns client versions into
 * comparable numbers.
 */
#include "core/commands/payloads/player/UserInfoPayloads.h"

#include "core/commands/CommandList.h"
#include "libs/base/Text.h"

namespace payloads {

void RegisterUserInfoPayloads(CommandList& list) {
  list.Add<RKGetUserInfoCommand>();
  list.Add<RKUserInfosCommand>();
  list.Add<RKUserSearchCommand>();
  list.Add<RKGetUserSearchCommand>();
  list.Add<RKUpdateUserNickName>();
  list.Add<RKGetUpdateUserNickName>();
  list.Add<RKInactiveUserInfosCommand>();
  list.Add<RKUserInactivityChangedCommand>();
}

uint32_t VersionHelper::ToInt(std::string_view version) {
  uint32_t number = 0;
  // Each part gets two decimal digits, so parts after the first must stay below 100: "1.100" and
  // "2.0" both give 200.
  for (const std::string& part : Split(version, '.'))
    number = number * 100 + ParseNumber<uint32_t>(part).value_or(0);
  return number;
}

}  // namespace payloads
