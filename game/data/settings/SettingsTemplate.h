#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Math.h"
#include "game/data/FloatContainer.h"
#include "game/data/Rarity.h"
#include "game/data/RewardType.h"
#include "game/data/settings/SettingsEnums.h"

namespace data {

// Global constants of the game. Times are in seconds.
struct SettingsTemplate {
  using EmotionType = data::EmotionType;
  using DialogType = data::DialogType;
  using SocialType = data::SocialType;
  using FrameSkinType = data::FrameSkinType;

  struct Characters {
    // The factors that turn the stats of champions and heroes into their power.
    struct PowerScale {
      FloatContainer champion, hero;
      FIELDS(champion, hero)
    };

    PowerScale power_scale_mods;
    // The price for skipping t seconds of a character's rest is a × t^b + c.
    FloatContainer rest_price_mod_a, rest_price_mod_b, rest_price_mod_c;
    // The prices of the first, second, … reroll of a slot's perk. The last price is for all further rerolls.
    std::vector<int32_t> perk_price;
    FIELDS(power_scale_mods, rest_price_mod_a, rest_price_mod_b, rest_price_mod_c, perk_price)
  };

  struct InvItemsRepairPrices {
    // As fixed-point numbers: which part of the price the player pays for repairing 1, 2, … items at once.
    std::vector<int32_t> repair_hard_discount;
    FIELDS(repair_hard_discount)
  };

  struct DecorSettings {
    // Factors for the price in soft currency if the player owns 0, 1, … pieces of this decoration or carpet.
    // The last one applies to all higher numbers.
    std::vector<FloatContainer> soft_price_mod;
    FIELDS(soft_price_mod)
  };

  // The conditions for asking the player to rate the game.
  struct RateSettings {
    int32_t is_on = 0;
    int32_t max_buy_to_rate = 1;
    int32_t spam_off = 0;  // minimum seconds since the player was last asked
    int32_t reg_off = 0;   // minimum seconds since the registration
    // The player must make this many deals with gamblers before he closes the counter's window.
    int32_t gambler_sells = 1;
    FIELDS(is_on, max_buy_to_rate, spam_off, reg_off, gambler_sells)
  };

  struct TownDefence {
    float supply_click_count = 0.1f;
    FIELDS(supply_click_count)
  };

  // The minimum seconds between two full-screen popups: for the same offer, and for any offers.
  struct Offers {
    float popup_time_between_single_offers = 10800;
    float min_shared_popup_time_between_offers = 10;
    FIELDS(popup_time_between_single_offers, min_shared_popup_time_between_offers)
  };

  // Rewards that are shown in a window of their own.
  struct RewardPreviewSettings {
    RewardType type = RewardType::resource;
    std::optional<std::vector<std::string>> items;  // nullopt: all
    std::optional<std::vector<Rarity>> rarities;    // nullopt: all
    FIELDS(type, items, rarities)
  };

  struct SurfaceParameters {
    std::string default_;  // the SurfaceKitTemplate that is used until the player chooses one
    std::vector<float> segment;
    std::vector<int32_t> texture_segment;
    int32_t max_atlas_column = 0;
    FIELDS(default_, segment, texture_segment, max_atlas_column)

    // Returns `texture_segment`. If it has fewer than two numbers, logs an error and returns zero.
    Vector2 textureSegment() const;
  };

  struct CurrentFrameSkinParam {
    FrameSkinType frame_type = FrameSkinType::none;
    std::string template_;
    FIELDS(frame_type, Also("prefab", template_))
  };

  struct FrameSkinsParam {
    std::string name;
    std::vector<CurrentFrameSkinParam> skin_params;
    FIELDS(name, skin_params)
  };

  // Points for choosing a dungeon run's team: for each check, the character with the most points is taken.
  struct AutoSelect {
    int32_t add_points_champ = 0;
    std::vector<int32_t> difficulty_points;  // for a hard, a normal and an easy skill check
    int32_t hazard_closed_points = 0;
    FIELDS(add_points_champ, difficulty_points, hazard_closed_points)
  };

  struct DungeonRunSettings {
    // The price for skipping t seconds of a dungeon run is a × t^b + c.
    FloatContainer run_skip_price_mod_a, run_skip_price_mod_b, run_skip_price_mod_c;
    AutoSelect auto_select;
    FIELDS(run_skip_price_mod_a, run_skip_price_mod_b, run_skip_price_mod_c, auto_select)
  };

  struct AchievementsSettings {
    double min_update_rate = 0;
    FIELDS(min_update_rate)
  };

  Characters characters;
  InvItemsRepairPrices inv_items;
  DecorSettings decor_settings;
  OrderedMap<EmotionType, float> emotion_chance;  // probabilities from 0 to 1
  OrderedMap<DialogType, float> dialog_weight;
  // The game's pages in social networks: links to the web, and into apps.
  OrderedMap<SocialType, std::string> social, deeplinks;
  RateSettings rate_condition;
  TownDefence town_denence;
  std::optional<Offers> offers;
  int32_t pulse_period = 0;
  double max_permitted_distance = 0;  // new customers walk faster if their path is longer than this
  int32_t global_delimiter = 0;       // the divisor of fixed-point numbers: with 1000, 1500 means 1.5
  float tile_size = 0.65f;
  std::vector<std::string> active_events;
  int32_t photo_cache_version = 0;
  std::vector<RewardPreviewSettings> reward_preview;
  SurfaceParameters floor_params, walls_params, window_params;
  std::vector<FrameSkinsParam> frame_skins_params;
  DungeonRunSettings dungeon_run;
  AchievementsSettings achievements;
  FIELDS(characters, inv_items, decor_settings, emotion_chance, dialog_weight, social, deeplinks,
         rate_condition, town_denence, offers, pulse_period, max_permitted_distance, global_delimiter,
         tile_size, active_events, photo_cache_version, reward_preview, floor_params, walls_params,
         window_params, frame_skins_params, dungeon_run, achievements)

  // If `segment` has too few numbers, these functions log an error and return zero.
  Vector2 floorSegment() const;
  Vector3 wallSegment() const;

  void AfterRead() { FloatContainer::SetGlobalDelimiter(global_delimiter); }
};

}  // namespace data
