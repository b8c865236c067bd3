#pragma once

#include "game/news/NewsItem.h"
#include "gui/core/GUIDialog.h"
#include "gui/mail/MailWidgets.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace gui {
class NotificationView;
class ScrollRectCarouselView;
}  // namespace gui

namespace news_gui {

// The banner, type and title of a news item. In templates it is `newsHeadline`.
class NewsHeadline final : public Component {
 public:
  void Show(const NewsItem& item);

 private:
  AUTHORED(Image, _banner);
  AUTHORED(Text, _onBannerText);
  AUTHORED(Text, _title);
};

class NewsFeedListWindow final : public GUIDialog {
 public:
  AUTHORED(ScrollRectCarouselView, carouselView);
  void Init(bool isEmpty) { _empty->SetActive(isEmpty); }

 private:
  AUTHORED(SceneObject, _empty);
};

class NewsListItemView final : public BaseScrollElement {
 public:
  Event<> onClick;
  void SetModel(const NewsPtr& item);

 private:
  void OnCreated() override;

  AUTHORED(NewsHeadline, _headline);
  AUTHORED(Text, _dateText);
  AUTHORED(ButtonProxy, _selector);
  AUTHORED(NotificationView, _notificationView);
};

// Shows one news item with its whole text. For an item with rewards, the template is
// "NewsFeedItemWindowWithRewards".
class NewsFeedItemWindow final : public GUIDialog {
 public:
  Event<> onTakeRewards;
  void Init(const NewsItem& item);

 private:
  void OnCreated() override;

  AUTHORED(NewsHeadline, _headline);
  AUTHORED(mail_gui::ScrollingText, _bodyText);
  AUTHORED(ButtonProxy, _backButton);
  OPTIONAL(mail_gui::MailRewardContainer, _rewardsItemsRoot);
  OPTIONAL(ButtonProxy, _claimButton);
};

}  // namespace news_gui
