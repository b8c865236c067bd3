/*
 * Fills the window that shows how a run ended and moves it through its states. After Init,
 * InitState is called as the blocks appear: it scrolls, hides the tap button from Rewards on, and
 * reveals the buttons at Completed. The reward panel records in _lacksRoom whether a reward
 * doesn't fit. Finished reads that flag, so the panel must be shown before the window is
 * completed.
 */
#include "gui/dungeons/results/DungeonEndWindow.h"

#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/ScrollView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/core/IGUILoader.h"
#include "gui/dungeons/ShowDifficulty.h"
#include "gui/dungeons/prepare/DungeonRewardWidgets.h"
#include "gui/dungeons/results/DungeonResultsLocationWidget.h"
#include "gui/dungeons/results/DungeonRunResultsCharactersWidget.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/layouts/ScrollBorderView.h"
#include "gui/widgets/layouts/SmallLayouts.h"

namespace dungeons_gui {

void DungeonResultRewardPanelWidget::Show(std::span<const Reward> rewards,
                                          const DungeonEndWindowAnimationSettings& settings) {
  object().SetActive(true);
  std::vector<Ref<SceneObject>> items;
  for (const Reward& reward : rewards) {
    const auto item = LazyInjection<IGUILoader>()->LoadWidget<DungeonRewardItemWidget>(&_grid->object());
    item->Init(reward);
    // One limited reward is enough; later ones can't reset the flag.
    _lacksRoom |= item->isLimited();
    items.push_back(&item->object());
  }
  _grid->Init(items);
  // The button group fades in along with the header, after the block has grown. onNext follows
  // when both are done.
  DungeonEndWindowAnimationHelper::ConstructShowBlockAnimation(*this, _header, settings)
      .Join(TweenAlpha(_buttonGroup, 1, 0.1f).From(0))
      .OnComplete([this] { onNext.Raise(); });
}

void DungeonEndWindow::OnCreated() {
  _infoButton->AddClickListener(this, onInfoClick);
  _grabButton->AddClickListener(this, onGrabRewards);
  _laterButton->AddClickListener(this, &DungeonEndWindow::Close);
  _tapButton->AddClickListener(this, &DungeonEndWindow::Skip);
}

void DungeonEndWindow::Init(const DungeonEndFlowViewModel& viewModel) {
  const Difficulty difficulty = viewModel.difficulty();
  _title->SetText(Localized(LocalizationUtils::GetDungeonNameKey(viewModel.EndedDungeon->ident())));
  ShowDifficulty(_difficultyText, _difficultyImage, difficulty, false);
  for (const auto& button : {_infoButton, _grabButton, _laterButton}) SetShown(button, false);
  _scroll->SetDirections(false, false);
}

void DungeonEndWindow::InitState(State state) {
  _state = state;
  CheckScroll();
  // This relies on the order of the State values: the button is there for LocationExp and
  // CharactersExp, so Skip has just those two to tell apart.
  SetShown(_tapButton, state < State::Rewards);
  if (state == State::Completed) Finished();
}

void DungeonEndWindow::Skip() {
  if (_state == State::LocationExp)
    locationWidget->Skip();
  else
    charactersWidget->Skip();
}

void DungeonEndWindow::CheckScroll() {
  // The block has just been activated, so the layout must be rebuilt before the heights are
  // compared.
  RebuildLayout(object());
  if (_scroll->viewport()->height() >= _scroll->content()->height()) return;
  _scroll->SetDirections(false, true);
  _scrollBorder->SetActive(true);
  // 0 is the lower end of the content, where the newest block is.
  TweenValue(this, _scroll->verticalNormalizedPosition(), 0.0f, 0.5f, [this](float position) {
    _scroll->SetVerticalNormalizedPosition(position);
  }).SetEase(Ease::linear);
}

void DungeonEndWindow::Finished() {
  for (const auto& button : {_infoButton, _grabButton}) SetShown(button, true);
  SetShown(_laterButton, rewardPanelWidget->lacksRoom());
  TweenAlpha(_infoGroup, 1, 0.15f).From(0);
  TweenPunchScale(_infoButton, Vector3::One() * 0.2f, 0.15f);
  TweenScale(_grabButton, 1, 0.1f).From(0.1f);
}

}  // namespace dungeons_gui
