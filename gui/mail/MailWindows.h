/*
 * Declares the mailbox window, its rows and the window of an open mail. They display what the
 * presenter gives them and report clicks through events, while a row and an open mail follow the
 * mail's status by themselves.
 */
#pragma once

#include "game/mail/IMailService.h"
#include "gui/core/GUIDialog.h"
#include "gui/mail/MailWidgets.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace gui {
class ScrollRectCarouselView;
}

namespace mail_gui {

// The rows live in `carouselView`, which is public because the presenter attaches its carousel to
// it. `_empty` is shown when there are no mails.
class MailListWindow final : public GUIDialog {
 public:
  AUTHORED(ScrollRectCarouselView, carouselView);
  void Init(bool isEmpty) { _empty->SetActive(isEmpty); }

 private:
  AUTHORED(SceneObject, _empty);
};

// A mail's row in the mailbox. It fades once the mail is read.
class MailListItemView final : public BaseScrollElement {
 public:
  Event<> onClick;
  void SetModel(const MailPtr& mail);

 private:
  void OnCreated() override;
  // Lets go of the mail, so that a later status change doesn't reach a row whose resources were
  // cleared.
  void OnClearResources() override { _onStatus = {}; }
  void ShowStatus(MailStatus status);

  AUTHORED(Image, _back);
  AUTHORED(Text, _subject);
  AUTHORED(SceneObject, _notificationImage);
  AUTHORED(MailRewardContainer, _rewardsRoot);
  AUTHORED(ButtonProxy, _button);
  SETTING(Ref<Sprite>, _newBack);
  SETTING(Ref<Sprite>, _clampedBack);
  SETTING(Color, _newTextColor);
  SETTING(Color, _clampedTextColor);
  Subscription _onStatus;
};

// An open mail, with the button that takes its rewards.
class MailContentWindow final : public GUIDialog {
 public:
  static constexpr float RewardTextSize = 653, NoRewardTextSize = 836;
  Event<> onDropReward;
  void Init(const MailPtr& mail);

 private:
  void OnCreated() override;
  void ShowButtons(bool hasRewardToTake);

  AUTHORED(Text, _subject);
  AUTHORED(ScrollingText, _text);
  AUTHORED(SceneObject, _rewardGroup);
  AUTHORED(MailRewardContainer, _rewardRoot);
  AUTHORED(ButtonProxy, _rewardButton);
  AUTHORED(ButtonProxy, _backButton);
};

}  // namespace mail_gui
