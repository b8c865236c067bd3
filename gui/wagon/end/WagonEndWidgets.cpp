/*
 * Widgets of the end window: header stars, and rewards arranged in rows. A click passes from a
 * reward's button through its row to the window, which changes the view model and calls
 * UpdateState back down the same way. The widgets never change a lot's state themselves. They keep
 * a pointer to the lot, so it must stay at its address while they are in use.
 */
#include "gui/wagon/end/WagonEndWidgets.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Image.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Text.h"
#include "game/data/Reward.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"

namespace wagon_gui {

// An earned star has two layers: starImage can fly away to a reward, and the back image, with its
// "used" sprite, then remains in the header. An unearned star shows only the back image, filled by
// `progress`.
void StarWagonEndWindowWidget::Init(float progress) {
  starImage->SetEnabled(progress >= 1);
  if (progress < 1) return _backStarImage->SetFillAmount(progress);
  _backStarImage->SetSprite(_usedBackStarSprite);
  _backStarImage->SetType(ImageType::simple);
}

void WagonEndRewardItemStarWidget::Init() { _highlightImage->SetEnabled(false); }

void WagonEndRewardItemStarWidget::Hide() { object().SetActive(false); }

// The highlight image is disabled in Init, but its transform still marks where a flying star must
// land.
Ref<Transform> WagonEndRewardItemStarWidget::GetStarAnchorTransform() const {
  return &_highlightImage->transform();
}

// ---- WagonEndRewardItemWidget

void WagonEndRewardItemWidget::Created() {
  _buttonProxy->AddClickListener(this, [this] {
    // Clicks before Init have no lot to report and are ignored.
    if (_viewModel) clicked.Raise(*_viewModel);
  });
}

void WagonEndRewardItemWidget::Init(WagonEndRewardItemViewModel& lot) {
  _viewModel = &lot;
  // Only the first reward is displayed, and there must be one; the window leaves out store items
  // without rewards.
  const Reward& reward = lot.storeItem.rewards.front();
  _rewardAmountText->SetText(
      "x" + TextValueFormatter::FormatNumerical(reward.count, {.shortValue = true, .superShort = true}));
  GUIConstants::LoadRewardSprite(_rewardIconImage, reward.type, reward.item);
  // Price 1 uses the first background. A price of 0, or one without a background, makes at()
  // throw.
  _rewardIconBackgroundImage->SetSprite(_iconBackgrounds.at(lot.starPrice() - 1));
  for (int32_t i = 0; i < std::ssize(_stars); ++i) {
    if (i < lot.starPrice())
      _stars[i]->Init();
    else
      _stars[i]->Hide();
    // Anchors are appended in the order in which the stars will fill them. Calling Init twice with
    // the same lot would add them twice.
    if (i < lot.starPrice()) lot.starAnchors.push_back(_stars[i]->GetStarAnchorTransform());
  }
  UpdateState();
}

void WagonEndRewardItemWidget::UpdateState() {
  // NotSelected shows neither overlay.
  _selectedImage->SetActive(_viewModel->state == WagonEndRewardItemViewModel::State::Selected);
  _disabledImage->SetActive(_viewModel->state == WagonEndRewardItemViewModel::State::Unavailable);
}

// ---- WagonEndRewardsRowWidget

void WagonEndRewardsRowWidget::Init() {
  for (const Ref<WagonEndRewardItemWidget>& item : _items) {
    // Places stay hidden until InitItem fills them, so this must run before it.
    item->object().SetActive(false);
    item->clicked.Add(this, &WagonEndRewardsRowWidget::OnClicked);
  }
}

void WagonEndRewardsRowWidget::InitItem(WagonEndRewardItemViewModel& lot) {
  _items.at(lot.columnIndex)->object().SetActive(true);
  _items[lot.columnIndex]->Init(lot);
}

void WagonEndRewardsRowWidget::UpdateState(const WagonEndRewardItemViewModel& lot) {
  // The place must have been filled by InitItem, because the widget reads its view model without a
  // null check.
  _items[lot.columnIndex]->UpdateState();
}

}  // namespace wagon_gui
