/*
 * Checks which text a reward gets for its name, description and kind, and how requirements are put
 * into words. The fixture supplies a few texts and items. A key without a text comes out in square
 * brackets, followed by its arguments, so the expected strings also show which key was looked up.
 */
#include "game/data/LocalizationUtils.h"

#include <doctest/doctest.h>

#include "game/data/Reward.h"
#include "game/data/items/IMiscItemsLibrary.h"
#include "tests/support/OfflineGame.h"
#include "tests/support/TestTexts.h"

using namespace data;

namespace {

struct Fixture : demo::OfflineGame {
  Fixture() {
    ioc.Register<localisation::ILocalization, localisation::TestTexts>();
    // The cast relies on the registration above, which makes `TestTexts` the service behind this
    // interface.
    static_cast<localisation::TestTexts&>(Get<localisation::ILocalization>()).texts = {
        {"worth", "worth {0}"},
        {"gui/crafter/exp_req", "{0} at {1}"},
        {"gui/general/description/required_building_level", "building {0}"}};
    SetDictionary(std::string(IMiscItemsLibrary::dictName), R"({
      "box": {"type": "booster", "client": {"title": "box", "description": "full"}},
      "book": {"type": "consumable", "client": {"title": "book", "description": "worth"},
               "extra": {"type": "gain_exp", "args": {"value": 40}}},
      "map": {"type": "consumable", "client": {"title": "map", "description": "worth"},
              "extra": {"type": "spawn_skill", "args": {"item": "shortcut", "level": 1}}}})");
  }
};

}  // namespace

TEST_CASE_FIXTURE(Fixture, "a reward's name, description and kind are found by its type") {
  using enum RewardType;
  // An unknown item falls back to a key made of type and name, which then also serves as its
  // description; only the unknown map item has no name at all. A blueprint borrows the texts of
  // the item with its name but keeps its own kind. For "book", the 40 in its arguments fills
  // "worth {0}"; the 10 of "map" isn't in its arguments, which name just a skill and a level.
  struct {
    RewardType type;
    std::string item, name, description, kind;
  } const cases[] = {
      {inv_item, "machete", "item/machete/title", "item/machete/description", "inv_item/weapon/blade/common"},
      {inv_item, "none", "inv_item/none/name", "inv_item/none/name", "gui/general/type/inv_item"},
      {unlock_blueprint, "machete", "item/machete/title", "item/machete/description",
       "gui/general/type/unlock_blueprint"},
      {resource, "scroll", "resource/scroll/name", "resource/scroll/description",
       "gui/general/type/inv_misc"},
      {hero, "h1", "hero/h1/name", "hero/h1/name", "gui/general/type/hero"},
      {map_item, "none", "", "map_item/none/name", "gui/general/type/map_item"},
      {inv_misc, "box", "box", "[gui/window/inventory_item/info/source/booster] [full]",
       "gui/general/type/loot"},
      {inv_misc, "book", "book", "worth 40", "gui/general/type/inv_misc"},
      {inv_misc, "map", "map", "worth 10", "gui/general/type/inv_misc"}};
  for (const auto& [type, item, name, description, kind] : cases) {
    Reward reward{.type = type, .item = item};
    CHECK(LocalizationUtils::GetRewardNameKey(reward) == name);
    CHECK(LocalizationUtils::GetRewardDescriptionKey(reward) == description);
    CHECK(LocalizationUtils::GetRewardTypeKey(reward) == kind);
  }
  // The missing items above are expected cases, so none of them may be logged.
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(Fixture, "requirements and kinds of goods have texts") {
  Requirement building{RequirementType::building_level, 3}, blueprint{RequirementType::bp_level, 5};
  // The colour wraps only the number, and without a colour the number stays plain.
  CHECK(LocalizationUtils::LocalizeGeneralLevelReq(&building, "red") == "building <color=red>3</color>");
  CHECK(LocalizationUtils::LocalizeGeneralLevelReq(&blueprint) ==
        "[gui/general/description/required_level] 5");
  CHECK(LocalizationUtils::GetNextBootCampReq() == "[building/boot_camp/title] at 1");
  // The subtype alone is enough: the type "weapon" and the lowest rarity are filled in.
  CHECK(LocalizationUtils::GetLocalizedSubType("blade") == "[inv_item/weapon/blade/common]");
}
