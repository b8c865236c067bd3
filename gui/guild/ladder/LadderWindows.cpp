/*
 * Draws the tiles with the leaders and the rows and heading of a single ranking. The titles,
 * descriptions and icons come from one table, which GuildLadderHelper reads by ranking type. The
 * windows get their data from outside and send taps on a tile back as an event with its ranking
 * type.
 */
#include "gui/guild/ladder/LadderWindows.h"

#include "core/utils/StringExtensions.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace guild_gui {
namespace {

struct Category {
  const char *title, *description, *icon;
};

// The type's number is the index in the table, so the entries must stay in the order of
// GuildRatingType. A type above 5 makes `at` throw, so a new ranking needs a new entry.
const Category& CategoryOf(GuildRatingType type) {
  static constexpr std::array<Category, 6> all{{
      {"gui/window/player_profile/blueprints", "gui/window/player_profile/blueprints/description",
       "ladder_blueprints"},
      {"gui/window/player_profile/help", "gui/window/guild_ladder/help/description", "ladder_help"},
      {"gui/window/guild_ladder/bounty_tasks", "gui/window/guild_ladder/bounty_tasks/description",
       "ladder_boutyboard"},
      {"gui/window/guild_ladder/town_progress/title", "gui/window/guild_ladder/town_progress/description",
       "ladder_citydevelopment"},
      {"gui/window/player_profile/networth", "gui/window/player_profile/networth/description", "ladder_cost"},
      {"gui/window/player_profile/prestige", "gui/window/player_profile/prestige/description",
       "ladder_prestige"},
  }};
  return all.at(size_t(type));
}

}  // namespace

std::string GuildLadderHelper::GetCategoryName(GuildRatingType type) { return CategoryOf(type).title; }
std::string GuildLadderHelper::GetCategoryDescription(GuildRatingType type) {
  return CategoryOf(type).description;
}

void GuildLadderHelper::LoadLadderRatingTopIcon(const Ref<Image>& image, GuildRatingType type) {
  GOUtils::LoadAddressableIcon(image, Format("Content/Ladder/{0}", CategoryOf(type).icon));
}

// ---- the leader of each ranking

void GuildLadderTopItem::Created() { _tileButton->AddClickListener(this, onClick); }

// Also sets the title and icon, which depend on the tile's own `ratingType` and not on the player.
// That way even a tile without a leader says what it ranks.
void GuildLadderTopItem::SetPlayer(const std::string& player, bool isSelf) {
  _ratingTitle->SetText(Localized(GuildLadderHelper::GetCategoryName(ratingType)));
  GuildLadderHelper::LoadLadderRatingTopIcon(_ratingIcon, ratingType);
  _playerName->SetText(player);
  _background->SetSprite(isSelf ? _selfSprite : _otherSprite);
}

void GuildLadderTopWindow::OnCreated() {
  for (const Ref<GuildLadderTopItem>& tile : _elements)
    tile->onClick.Add(this, [this, type = tile->ratingType] { onRatingClick.Raise(type); });
}

void GuildLadderTopWindow::SetData(const OrderedMap<GuildRatingType, LadderItemData>& top) {
  for (const Ref<GuildLadderTopItem>& tile : _elements) {
    // Null if the ranking has no leader. The tile then gets an empty name and the background for
    // other players.
    const LadderItemData* first = top.Find(tile->ratingType);
    tile->SetPlayer(first ? first->name : "", first && first->isSelf);
  }
}

// ---- a row of a ranking

void GuildLadderListItem::SetModel(const Model& model) {
  const auto& [item, place] = model;
  _background->SetSprite(!item.isSelf ? _otherSprite : place == 1 ? _selfFirstSprite : _selfSprite);
  // Places count from 1 and sprites from 0. With three sprites, places 1 to 3 use sprites 0 to 2,
  // and place 4 gets the stub. A place below 1 would read outside the list.
  _placeImage->SetSprite(place <= std::ssize(_placeSprites) ? _placeSprites[size_t(place - 1)] : _placeStub);
  _placeText->SetText(std::to_string(place));
  _nickname->SetText(item.name);
  ShowRank(_rankIcon, _rankName, item.rank);
  SetShown(_rankIcon, item.rank != Rank::member);
  // A double is a fraction of town progress and has its own format. Otherwise the value must hold
  // an int64_t, or std::get throws.
  const double* fraction = std::get_if<double>(&item.value);
  _valueText->SetText(TextValueFormatter::FormatNumerical(
      fraction ? ToTownProgressString(*fraction) : std::to_string(std::get<int64_t>(item.value)),
      {.percents = item.isPercent}));
}

void GuildLadderListWindow::Init(GuildRatingType type) {
  GuildLadderHelper::LoadLadderRatingTopIcon(_ratingIcon, type);
  _ratingTitle->SetText(Localized(GuildLadderHelper::GetCategoryName(type)));
  _tooltipButton->AddClickListener(this, [this, type] {
    ShowHint(&_tooltipButton->object(), Localized(GuildLadderHelper::GetCategoryDescription(type)));
  });
}

}  // namespace guild_gui
