/*
 * Distinguishes heroes, champions and workers, numbered upwards from zero.
 */
#pragma once

#include "libs/base/Enums.h"

namespace data {

ENUM(CharacterType, int32_t, hero = 0, champion, worker)

}  // namespace data
