#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/payloads/AnyRecord.h"
#include "core/commands/payloads/store/OfferEnums.h"
#include "game/data/PriceContainer.h"
#include "game/data/Reward.h"
#include "libs/base/Records.h"

namespace payloads {

// ---- the records that LayoutData::meta can contain, depending on the OfferType

// The `meta` of offers of the types base_pack and subscribtion_pack.
struct BasePackMetaType {
  std::string icon, count;
  FIELDS(icon, count)
};
// The `meta` of offers of the type guild_pack.
struct GuildPackMetaType {
  std::string icon, count;
  FIELDS(icon, count)
};
// The `meta` of offers of the type adv_pack.
struct AdPackMetaType {
  std::string icon, count;
  FIELDS(icon, count)
};
// The `meta` of offers of the type doublePack.
struct SpecialOfferMetaTypeBase {
  std::string title;
  FIELDS(title)
};
// The `meta` of offers of the types special and lootBox_pack.
struct SpecialOfferMetaType : SpecialOfferMetaTypeBase {
  struct RewardSlot {
    std::string icon, name, type, count, glow;
    int32_t show_tier = 0, show_lvl = 0;
    std::string reward_type, reward_item, reward_rarity;
    std::string tooltip_title = "title", tooltip_desc = "decsription", tooltip_icon = "icon", tooltip_value;
    std::vector<int32_t> reward_indexes;  // indices into the offer's contents
    FIELDS(icon, name, type, count, glow, show_tier, show_lvl, reward_type, reward_item, reward_rarity,
           tooltip_title, tooltip_desc, tooltip_icon, tooltip_value, reward_indexes)
  };
  std::vector<RewardSlot> rewards_slots;
  FIELDS_AFTER(SpecialOfferMetaTypeBase, rewards_slots)
};

// Something that the player can buy, with real money or with the game's currencies.
struct RKOfferItem {
  // How the offer is displayed.
  struct ClientData {
    struct LayoutData {
      // Names of templates, by the player's markers (words for facts about him). "default" is for all
      // players. The server's names are added to the defaults below.
      using TemplateNames = OrderedMap<std::string, std::string>;
      static const Codec addedNames;

      OfferType type = OfferType::base_pack;
      TemplateNames bank_template_name = {{"default", "DefaultSpecialOffer"}};
      std::string widget_template_name = "DefaultWidget";
      TemplateNames full_screen_offer_template_name = {{"default", "DefaultSpecialOfferWindow"}};
      AnyRecord meta;  // one of the records above, by `type`
      FIELDS(type, Also("bank_prefab_name", With(addedNames, bank_template_name)),
             Also("widget_prefab_name", widget_template_name),
             Also("full_screen_offer_prefab_name", With(addedNames, full_screen_offer_template_name)), meta)
    };
    struct ContentItem {
      std::string icon;
      std::vector<std::string> tags;
      int32_t compensation = 0;
      FIELDS(icon, tags, compensation)
    };

    int32_t show_hud = 0, show_popup = 0, show_weight = 0;
    std::string special_icon, bonus_amount_icon, bonus_amount;
    std::optional<LayoutData> layout;
    std::optional<int32_t> discount, additional_value, old_price_multiplier;
    std::vector<ContentItem> content_map;
    FIELDS(show_hud, show_popup, show_weight, special_icon, bonus_amount_icon, bonus_amount, layout, discount,
           additional_value, old_price_multiplier, content_map)
  };
  struct Promotion {
    float multiplier = 0;
    PromotionType type = PromotionType::first_buy;
    std::vector<Reward> old_reward;
    FIELDS(multiplier, type, old_reward)
  };
  // These codecs read a list either whole or not at all. Otherwise a player could pay for rewards that this
  // client can't show, or see a wrong price.
  static const Codec allContents, wholePrice;

  std::string ident;
  std::string product_id, product;  // the offer's ids in the phone's store
  ClientData client;
  std::vector<Reward> contents;
  std::vector<std::string> tags;
  double spawned_at = 0;
  uint32_t uid = 0;
  std::optional<double> lifetime;     // none or 0: the offer doesn't end
  std::vector<PriceContainer> price;  // in the game's currencies
  std::string type;
  std::vector<std::string> childs;  // the halves of a double offer
  std::optional<Promotion> promotion;
  FIELDS(ident, product_id, product, client, With(allContents, contents), tags, spawned_at, uid, lifetime,
         With(wholePrice, price), type, childs, promotion)

  bool ContainRewardType(RewardType rewardType) const;
  // Whether the player pays with the game's currencies.
  bool IsInnerOffer() const { return type == "inner"; }
  bool IsDoubleOfferParent() const { return type == "double_parent"; }
  bool IsDoubleOfferChild() const { return type == "double_child"; }
};

}  // namespace payloads
