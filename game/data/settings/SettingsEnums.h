#pragma once

#include "libs/base/Enums.h"

namespace data {

// The emotions that a customer can show in a bubble.
ENUM(EmotionType, int32_t, decor = 0, dialog, counter_occupied, item_not_found, like)

// What customers chat about.
ENUM(DialogType, int32_t, adventure = 0, bucks, cat, champ1, champ2, chars, craft, dog, food, guitar, hello,
     idea, muscle, prestige, shop, weather, tavrek, easter_egg)

ENUM(SocialType, int32_t, discord_url = 0, google_url, twitter_url, facebook_url, instagram_url)

// The pieces of a wall's frame.
ENUM(FrameSkinType, int32_t, none = 0, entrancebalk_base, entrancebalk_top, balk_base, balk_top, entrance,
     corner)

}  // namespace data
