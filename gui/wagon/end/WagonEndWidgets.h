#pragma once

#include <vector>

#include "core/commands/payloads/games/WagonPayloads.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "libs/base/Enums.h"
#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace engine {
class Image;
class SceneObject;
class Sprite;
class Text;
class Transform;
}  // namespace engine
namespace gui {
class ButtonProxy;
}

namespace wagon_gui {

// A reward that the player can buy with his stars.
struct WagonEndRewardItemViewModel {
  MEMBER_ENUM(State, int32_t, Unavailable = 0, NotSelected, Selected)

  int32_t rowIndex = 0, columnIndex = 0;
  State state = State::Unavailable;
  int32_t itemIndex = 0;  // the reward's index in the store
  WagonStoreItem storeItem;
  std::vector<Ref<Transform>> starAnchors;

  int32_t starPrice() const { return storeItem.star_price; }
};

// A star in the header. It is full if it was earned, and otherwise filled according to the score.
class StarWagonEndWindowWidget final : public Component {
 public:
  void Init(float progress);

  AUTHORED(Image, starImage);

 private:
  AUTHORED(Image, _backStarImage);
  SETTING(Ref<Sprite>, _usedBackStarSprite);
};

// One of the stars that a reward costs.
class WagonEndRewardItemStarWidget final : public Component {
 public:
  void Init();
  void Hide();
  Ref<Transform> GetStarAnchorTransform() const;

 private:
  AUTHORED(Image, _highlightImage);
};

class WagonEndRewardItemWidget final : public Component {
 public:
  Event<WagonEndRewardItemViewModel&> clicked;

  // Adds this widget's stars to `lot.starAnchors`. The window owns `lot`.
  void Init(WagonEndRewardItemViewModel& lot);
  void UpdateState();

 private:
  void Created() override;

  AUTHORED(ButtonProxy, _buttonProxy);
  AUTHORED(Image, _rewardIconImage);
  AUTHORED(Image, _rewardIconBackgroundImage);
  SETTING(std::vector<Ref<Sprite>>, _iconBackgrounds);  // one for each price, from 1 star
  AUTHORED(SceneObject, _selectedImage);
  AUTHORED(SceneObject, _disabledImage);
  AUTHORED(Text, _rewardAmountText);
  AUTHORED_LIST(WagonEndRewardItemStarWidget, _stars, 3);
  WagonEndRewardItemViewModel* _viewModel = nullptr;
};

// A row of rewards with the same price.
class WagonEndRewardsRowWidget final : public Component {
 public:
  Event<WagonEndRewardItemViewModel&> itemClicked;

  void Init();  // makes an empty row
  void InitItem(WagonEndRewardItemViewModel& lot);
  void UpdateState(const WagonEndRewardItemViewModel& lot);

 private:
  void OnClicked(WagonEndRewardItemViewModel& lot) { itemClicked.Raise(lot); }

  AUTHORED_LIST(WagonEndRewardItemWidget, _items, 3);
};

}  // namespace wagon_gui
