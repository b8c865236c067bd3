/*
 * Implements the parts of the siege's result, which are filled by Init and then made visible by
 * Show. Show is asynchronous: it runs a short animation and calls back at its end, which lets the
 * caller chain one part after another. A hidden part stays active but is transparent and lets
 * touches through.
 */
#include "gui/towndefence/result/TDEndGroups.h"

#include "core/commands/time/TimeUtils.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/town/ITownBuilding.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/widgets/WorkerAvatarView.h"
#include "gui/localisation/Texts.h"

namespace towndefence_gui {

namespace {

// Adds the common prefix, so "header_lose" becomes "gui/window/town_defence_end/header_lose".
template <class... Args>
std::string EndWords(const std::string& name, const Args&... args) {
  return Localized("gui/window/town_defence_end/" + name, args...);
}

}  // namespace

void TDEndBaseGroupView::Show(Delegate<> callback) {
  // Resets alpha and touches, so that a group which was shown before can appear again from the
  // start.
  Hide();
  transform().SetLocalScale(Vector3::One() * 0.1f);
  Sequence(this)
      .Append(TweenAlpha(_mainCanvasGroup, 1, _showDuration))
      .Join(TweenScale(this, 1, _showDuration))
      .OnComplete([this, callback] {
        // Touches are enabled before the callback, because the callback may hide this group. In
        // the other order, a hidden group would go on catching touches.
        _mainCanvasGroup->SetBlocksRaycasts(true);
        callback();
      });
}

void TDEndBaseGroupView::Hide() {
  _mainCanvasGroup->SetAlpha(0);
  _mainCanvasGroup->SetBlocksRaycasts(false);
}

void TDEndHeaderGroupView::Init(TDEndResultState state) {
  using enum TDEndResultState;
  _header->SetText(EndWords(state == Victory ? "header_victory"
                            : state == Lose  ? "header_lose"
                                             : "header_neutral"));
  _header->SetColor(state == Victory ? _winColor : state == Lose ? _loseColor : _neutralColor);
}

// Unlike the base version, this scales only the header text and never enables touches. The move is
// inserted at second 1, so with the default durations of 0.1 and 0.3 the callback comes after
// about 1.3 seconds.
void TDEndHeaderGroupView::Show(Delegate<> callback) {
  Hide();
  _header->transform().SetLocalScale(Vector3::One() * 0.1f);
  _header->transform().SetLocalPosition({0, _startY});
  Sequence(this)
      .Append(TweenAlpha(_mainCanvasGroup, 1, _showDuration))
      .Join(TweenScale(_header, 1, _showDuration))
      .Insert(1, TweenLocalMove(_header, Vector3(), _moveDuration))
      .OnComplete(callback);
}

void TDEndTradingBuffGroupView::Init(const TDEndColors& colors, int32_t buildings, int32_t totalBuildings,
                                     double timeLeft) {
  _countText->SetText(EndWords("win_buildings_count", buildings, totalBuildings));
  _timerText->SetText(TimeUtils::ToTimeString(timeLeft, false));
  _timerText->SetColor(colors.winTimer);
}

void TDEndBuildingBuffGroupView::Init(const TDEndColors& colors, TDEndResultState resultState, bool buffState,
                                      int32_t buildings, int32_t totalBuildings, double timeLeft) {
  _countText->SetText(
      EndWords(buffState ? "win_buildings_count" : "destroyed_buildings_count", buildings, totalBuildings));
  // The count has the winning color only if the whole siege is a victory. Defended buildings in a
  // neutral result get the losing color here, while the timer below depends on buffState alone.
  _countText->SetColor(buffState && resultState == TDEndResultState::Victory ? colors.winText
                                                                             : colors.loseText);
  _descriptionText->SetText(EndWords(buffState ? "building_buff_desc" : "building_debuff_desc"));
  _image->SetSprite(buffState ? _buffSprite : _debuffSprite);
  _timerText->SetText(TimeUtils::ToTimeString(timeLeft, false));
  _timerText->SetColor(buffState ? colors.winTimer : colors.loseTimer);
}

void TDEndBuildingListGroupView::Init(bool buffState) {
  _headerText->SetText(EndWords(buffState ? "buildings_list_win_header" : "buildings_list_destroyed_header"));
}

// The height is the content plus the frame, cut off at the height of this group. Content of 600
// needs 822: if the group is 800 high, the list becomes 800 high and the result is false. One unit
// of overshoot still counts as fitting.
bool TDEndBuildingListGroupView::SetScrollSize(float contentSize) {
  _contentRect->SetSize(
      {rectTransform().width(), std::min(contentSize + FrameHeight, rectTransform().height())});
  return contentSize + FrameHeight <= rectTransform().height() + 1;
}

// The listeners are added here, because the back key may use the buttons before they are shown.
void TDEndButtonsGroupView::Created() {
  for (const Ref<ButtonProxy>& button : {_loseButton, _winButton})
    button->AddClickListener(this, [this] {
      // Touches are enabled only between the end of Show and the next Hide, so a press outside
      // that time can't skip a step.
      if (_mainCanvasGroup->blocksRaycasts()) onClick.Raise();
    });
}

// A neutral result uses the same button as a defeat.
void TDEndButtonsGroupView::Init(TDEndResultState state) {
  SetShown(_winButton, state == TDEndResultState::Victory);
  SetShown(_loseButton, state != TDEndResultState::Victory);
}

void TDEndBuildingItemView::SetModel(const TDEndBuildingViewModel& model) {
  // Without a building there is no name or avatar to show, so the row stays as it was.
  if (!model.building) return;
  _avatar->Init(*model.building, true);
  _nameText->SetText(Localized(Format("building/{0}/title", model.building->ident())));
  _arrow->SetSprite(model.isWin ? _winArrow : _loseArrow);
  _avatarFade->SetSprite(model.isWin ? _winFade : _loseFade);
}

}  // namespace towndefence_gui
