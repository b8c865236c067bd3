/*
 * Provides the bank's tabs and its scrolled list. A click on a tab is reported through
 * onChangeTab, and whoever listens fills contentRoot with the elements for that tab. The public
 * ways to scroll all end in ScrollTo, which keeps at most one tween in _scrolling and sets the
 * touch block to match it.
 */
#include "gui/offers/bank/OffersShowCaseWindow.h"

#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/player/IFeatureManager.h"
#include "game/player/requirements/IRequirementService.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/switches/SortButtonView.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace offers_gui {

void BankTabsWidget::Init(const std::vector<OffersShowCaseData>& tabsData) {
  for (const auto& old : std::exchange(_createdTabs, {})) old->object().Destroy();
  for (const OffersShowCaseData& data : tabsData) {
    // A tab left out here gets no button, so positions in _createdTabs can differ from those in
    // tabsData. SelectTab therefore searches by ident.
    if (!LazyInjection<player::IRequirementService>()->InstantCheckRequirements(data.clientData->reqs))
      continue;
    Ref<SortButtonView> tab = _createdTabs.emplace_back(Copy(_tabTemplate, &object()));
    tab->object().SetActive(true);
    // For a tab with the ident "gold", the pattern is "menu.store.gold.*", so the badge covers the
    // names below that prefix.
    if (auto badge = tab->object().GetInChildren<NotificationView>())
      badge->SetPattern("menu.store." + data.ident + ".*");
    tab->Init(data.ident, Localized(data.clientData->tab.title), data.clientData->tab.icon, true);
    tab->onClickSortButton.Add(this, &BankTabsWidget::OnTabClick);
  }
}

void BankTabsWidget::OnTabClick(const std::string& ident) {
  onChangeTab.Raise(ident);
  SelectTab(ident);
}

void BankTabsWidget::SelectTab(const std::string& ident) {
  int32_t count = int32_t(_createdTabs.size());
  auto found =
      std::ranges::find_if(_createdTabs, [&](const auto& tab) { return tab->SortItemId() == ident; });
  // An unknown ident gives -1, which equals no tab's index. With three tabs and the second chosen,
  // the calls are (1, 0, 2), (1, 1, 2) and (1, 2, 2).
  int32_t selected = found == _createdTabs.end() ? -1 : int32_t(found - _createdTabs.begin());
  for (int32_t i = 0; i < count; ++i) _createdTabs[i]->SetSelected(selected, i, count - 1);
}

// ---- the window

TopBarMode OffersShowCaseWindow::uiTopBarMode() const {
  using enum TopBarMode;
  constexpr TopBarMode always = hard | soft | playerLevel | close | addLock;
  return LazyInjection<player::IFeatureManager>()->IsFeatureUnlocked(FeatureType::guild) ? always | guildcoin
                                                                                         : always;
}

RectTransform& OffersShowCaseWindow::contentRoot() const { return *_scrollRect->content(); }

void OffersShowCaseWindow::SetEmptyState(bool isEmpty) { _emptyStateRoot->SetAlpha(isEmpty ? 1 : 0); }

void OffersShowCaseWindow::SetUiBlock(bool isBlock) { _uiBlocker->SetRaycastTarget(isBlock); }

void OffersShowCaseWindow::ScrollToTargetAnimated(const std::string& ident, bool withAnimation) {
  for (const Ref<BaseOfferElement>& view : contentRoot().object().GetAllInChildren<BaseOfferElement>())
    if (view->scrollIdent() == ident) return ScrollToTargetAnimated(*view, withAnimation);
  // Reached if the ident isn't in the list now shown, for example because its offer is on another
  // tab.
  CustomLog::LogError("can not find offer to scroll: " + ident);
}

void OffersShowCaseWindow::ScrollToTargetAnimated(const BaseOfferElement& view, bool withAnimation) {
  // Elements created just before may not have their final places and sizes yet, and the numbers
  // below depend on them.
  RebuildLayout(object());
  float seen = _scrollRect->viewport()->height();
  float top = -GOUtils::CalculateAnchoredPositionToRectTransform(view.transform(), contentRoot()).y;
  // With a viewport of 600 and content of 2000, an offer 200 high at 900 gives 900 - 200 = 700.
  // One at 100 gives -100, which becomes 0, and one at 1800 gives 1600, which becomes 1400. The
  // inner max keeps the upper limit at 0 when the content is shorter than the viewport, as
  // std::clamp needs ordered limits.
  ScrollTo(std::clamp(top - (seen - view.size().y) / 2, 0.f, std::max(contentRoot().height() - seen, 0.f)),
           withAnimation);
}

void OffersShowCaseWindow::ScrollTo(float target, bool withAnimation) {
  constexpr float delay = 0.1f;
  _scrolling.Kill();
  _scrollRect->StopMovement();
  // Set in both cases, so that a jump also lifts the block of an animation that was killed before
  // its OnComplete.
  SetUiBlock(withAnimation);
  Vector2 position = contentRoot().anchoredPosition();
  if (!withAnimation) return contentRoot().SetAnchoredPosition({position.x, target});
  // The time grows with the distance: at 2 seconds per viewport of 600, a way of 900 takes 3
  // seconds. The max avoids a division by zero.
  float seconds =
      std::abs(position.y - target) * _baseDuration / std::max(_scrollRect->viewport()->height(), 1.f);
  _scrolling = TweenAnchored(&contentRoot(), Axis::y, target, seconds)
                   .SetDelay(delay)
                   .SetEase(Ease::outQuint)
                   .OnComplete(this, [this] { SetUiBlock(false); });
}

}  // namespace offers_gui
