#pragma once

#include "game/guild/ladder/IGuildLadderManager.h"
#include "gui/guild/GuildDialog.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace gui {
class ScrollRectCarouselView;
}

namespace guild_gui {

// The texts and icon of each ranking of the guild's members, for example by prestige.
struct GuildLadderHelper {
  static std::string GetCategoryName(GuildRatingType type);         // a text key
  static std::string GetCategoryDescription(GuildRatingType type);  // a text key
  static void LoadLadderRatingTopIcon(const Ref<Image>& image, GuildRatingType type);
};

// A ranking of the guild's members, for example by prestige, with only the first place.
class GuildLadderTopItem final : public Component {
 public:
  Event<> onClick;
  SETTING(GuildRatingType, ratingType, GuildRatingType::BlueprintsCount);
  void SetPlayer(const std::string& player, bool isSelf);

 private:
  void Created() override;

  AUTHORED(Image, _background);
  SETTING(Ref<Sprite>, _selfSprite);
  SETTING(Ref<Sprite>, _otherSprite);
  AUTHORED(Image, _ratingIcon);
  AUTHORED(Text, _ratingTitle);
  AUTHORED(Text, _playerName);
  AUTHORED(ButtonProxy, _tileButton);
};

class GuildLadderTopWindow final : public GuildDialog {
 public:
  Event<GuildRatingType> onRatingClick;
  void SetData(const OrderedMap<GuildRatingType, LadderItemData>& top);

 private:
  void OnCreated() override;
  AUTHORED_LIST(GuildLadderTopItem, _elements, 6);
};

class GuildLadderListItem final : public BaseScrollElement {
 public:
  struct Model {
    LadderItemData item;
    int32_t place = 0;  // from 1
  };
  void SetModel(const Model& model);

 private:
  AUTHORED(Image, _background);
  SETTING(Ref<Sprite>, _selfFirstSprite);
  SETTING(Ref<Sprite>, _selfSprite);
  SETTING(Ref<Sprite>, _otherSprite);
  AUTHORED(Image, _placeImage);
  SETTING(std::vector<Ref<Sprite>>, _placeSprites);  // for the first few places; the others use `_placeStub`
  SETTING(Ref<Sprite>, _placeStub);
  AUTHORED(Text, _placeText);
  AUTHORED(Text, _nickname);
  AUTHORED(Image, _rankIcon);
  AUTHORED(Text, _rankName);
  AUTHORED(Text, _valueText);
};

// A whole ranking of the guild's members, for example by prestige.
class GuildLadderListWindow final : public GuildDialog {
 public:
  void Init(GuildRatingType type);
  AUTHORED(ScrollRectCarouselView, carouselView);

 private:
  AUTHORED(Image, _ratingIcon);
  AUTHORED(Text, _ratingTitle);
  AUTHORED(ButtonProxy, _tooltipButton);
};

}  // namespace guild_gui
