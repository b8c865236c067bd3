/*
 * Fills the cards of the news list and the window of a single item. Both use the same headline
 * component for banner, type and title. One window class serves items with and without rewards,
 * since the parts for claiming are optional in its template.
 */
#include "gui/news/NewsWindows.h"

#include "core/commands/badges/NotificationHelper.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/ShortDate.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "libs/base/Clock.h"

namespace news_gui {

void NewsHeadline::Show(const NewsItem& item) {
  // If the item's own banner fails to load, the default banner takes its place.
  auto showDefault = [this] { GOUtils::LoadAddressableIcon(_banner, NewsItem::DefaultBanner); };
  GOUtils::LoadAddressableIcon(_banner, item.banner(), {.onError = {this, showDefault}});
  _onBannerText->SetText(item.localizedType());
  _title->SetText(item.template_().title);
}

void NewsListItemView::OnCreated() { _selector->AddClickListener(this, onClick); }

void NewsListItemView::SetModel(const NewsPtr& item) {
  _headline->Show(*item);
  // A date of 0 means that the item has none, so the text is hidden instead of showing the start
  // of Unix time.
  SetShown(_dateText, item->date() != 0);
  _dateText->SetText(ShortDate(DateTime::FromUnix(item->date(), TheClock().utcOffset())));
  _notificationView->SetPattern(NotificationHelper::GetNameForNewsFeedItem(std::to_string(item->id())));
}

void NewsFeedItemWindow::OnCreated() {
  _backButton->AddClickListener(this, &NewsFeedItemWindow::Close);
  if (_claimButton) _claimButton->AddClickListener(this, onTakeRewards);
}

void NewsFeedItemWindow::Init(const NewsItem& item) {
  _headline->Show(item);
  _bodyText->SetText(item.template_().body);
  // Without the rewards container, the buttons stay as the template has them.
  if (!_rewardsItemsRoot) return;
  _rewardsItemsRoot->Init(item.template_().rewards, item.rewardsClaimed());
  // Until the rewards are claimed, the claim button replaces the back button.
  SetShown(_backButton, item.rewardsClaimed());
  SetShown(_claimButton, !item.rewardsClaimed());
}

}  // namespace news_gui
