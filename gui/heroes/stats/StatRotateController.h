#pragma once

#include "engine/motion/Tween.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace heroes_gui {

class StatsWidgetView;

FLAG_ENUM(StatsPageType, int32_t, Common = 1, Runner = 2)
ENUM(PageState, int32_t, Hidden = 0, Selected)

// The look of a selected or hidden page of stats, and the animation that leads there.
struct PageAnimationState {
  PageState pageState = PageState::Hidden;
  float alpha = 1;
  Vector2 anchoredPosition;
  float scale = 1;
  Easing moveCurve, alphaCurve, shadowCurve;
  float animDuration = 0.3f, shadowAlpha = 0;
  FIELDS(pageState, alpha, anchoredPosition, scale, moveCurve, alphaCurve, shadowCurve, animDuration,
         shadowAlpha)
};

class StatsPageWidget final : public UIElement {
 public:
  void SetVisibility(bool isVisible) { object().SetActive(isVisible); }
  void SetState(const PageAnimationState& state);
  Sequence AnimateSequence(const PageAnimationState& state);

 private:
  AUTHORED(StatsWidgetView, _statView);
  AUTHORED(CanvasGroup, _canvasGroup);
};

// Two pages of stats, and a button that swaps them. In templates it is `heroStatPages`.
class StatRotateController final : public UIElement {
 public:
  struct StatsPageInfo {
    StatsPageType type = StatsPageType::Common;
    Ref<StatsPageWidget> widget;
    FIELDS(type, widget)
  };

  void Init(StatsPageType pagesTypes);  // makes only these pages available
  // `hasRunner` adds a page for the run game (see game/rungame). `isInRunGame` selects that page.
  void ShowPages(bool hasRunner, bool isInRunGame);
  void SelectNonAnimated(StatsPageType pageType);
  void SelectAnimated(StatsPageType pageType);

 private:
  void Created() override;
  void Rotate();
  StatsPageWidget& PageOf(StatsPageType type) const;

  SETTING(PageAnimationState, _hiddenState);
  SETTING(PageAnimationState, _selectedState);
  // The fraction of the animation (0 to 1) after which the new page comes to the front.
  SETTING(float, _setLastSiblingTimeParam, 0.5f);
  AUTHORED(ButtonProxy, _rotateButton);
  SETTING(std::vector<StatsPageInfo>, _statWidgetsInfoList);

  StatsPageType _selectedPageType = StatsPageType::Common;
  Sequence _sequence;
};

}  // namespace heroes_gui
