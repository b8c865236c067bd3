#pragma once

#include "engine/motion/Tween.h"
#include "game/offers/IOffersShowCaseManager.h"
#include "gui/core/GUIDialog.h"
#include "gui/offers/elements/BaseOfferElement.h"

namespace engine {
class Graphic;
class ScrollView;
}  // namespace engine
namespace gui {
class SortButtonView;
}

namespace offers_gui {

// The tabs of the bank (the window for purchases) whose requirements the player meets.
class BankTabsWidget final : public UIElement {
 public:
  Event<const std::string&> onChangeTab;
  void Init(const std::vector<OffersShowCaseData>& tabsData);
  void SelectTab(const std::string& ident);

 private:
  void OnTabClick(const std::string& ident);

  AUTHORED(SortButtonView, _tabTemplate);
  std::vector<Ref<SortButtonView>> _createdTabs;
};

// The bank, where the player buys offers. Each tab has its own list.
class OffersShowCaseWindow final : public GUIDialog {
 public:
  UIMode uiMode() const override {
    return UIMode::Background | UIMode::CameraLock | UIMode::HideTutorialCanvas |
           UIMode::DontChangePostEffectStack;
  }
  TopBarMode uiTopBarMode() const override;

  BankTabsWidget& tabs() const { return *_bankTabsWidget; }
  RectTransform& contentRoot() const;
  const Ref<SceneObject>& subDialogsRoot() const { return _subDialogsRoot; }
  void SetEmptyState(bool isEmpty);

  // Scrolls until the offer is in the middle, or as far as the list allows. During the animation, the window
  // ignores touches.
  void ScrollToTargetAnimated(const std::string& ident, bool withAnimation);
  void ScrollToTargetAnimated(const BaseOfferElement& view, bool withAnimation);
  void ScrollToTop() { ScrollTo(0, false); }

 private:
  void OnCreated() override { SetUiBlock(false); }
  // The content stays below the screen's notch. The backdrop covers the whole screen.
  void RefreshSafeZone(int) override {}
  void ApplySafeAreaAnchors(Vector2, Vector2 anchorMax) override {
    _safeRoot->SetAnchors({0, 0}, {1, anchorMax.y});
  }
  void SetUiBlock(bool isBlock);
  void ScrollTo(float target, bool withAnimation);

  AUTHORED(RectTransform, _safeRoot);
  AUTHORED(ScrollView, _scrollRect);
  AUTHORED(SceneObject, _subDialogsRoot);
  AUTHORED(Graphic, _uiBlocker);
  AUTHORED(BankTabsWidget, _bankTabsWidget);
  AUTHORED(CanvasGroup, _emptyStateRoot);
  SETTING(float, _baseDuration, 2);  // the seconds for scrolling by the height of the viewport
  Tween _scrolling;
};

}  // namespace offers_gui
