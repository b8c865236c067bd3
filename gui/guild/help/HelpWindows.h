#pragma once

#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "gui/guild/GuildDialog.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace gui {
class BuyButton;
class CustomProgressBar;
class ScrollRectCarouselView;
class UserPortrait;
}  // namespace gui

namespace guild_gui {

struct GuildHelpRequestHelper {
  static std::string GetItemLocalizeName(const GuildHelpRequest& request);
  // The price in gems for skipping the request's remaining time, which is `secondsLeft`.
  static int32_t HardPrice(const GuildHelpRequest& request, double secondsLeft, int32_t discountPercent);
};

// A guild mate's request for help, with the remaining time. In the HardHelpWindow it has no buttons.
class HelpDataView final : public BaseScrollElement {
 public:
  Event<> onFreeClick, onAdsClick, onHardClick;
  // onTimerProgress is raised every second, onTimerExpired once at the end.
  Event<> onTimerProgress, onTimerExpired;

  void Bind(const GuildHelpRequest& request);
  // `skipTimeByAd`: by how many seconds an ad would shorten the remaining time; 0 hides the button for ads.
  void SetHelps(bool isFree, double skipTimeByAd);
  int32_t hardPrice() const { return _hardPrice; }
  // The position of the button that was last pressed.
  const Vector3& clickPosition() const { return _clickPosition; }

 private:
  void OnCreated() override;
  void OnClearResources() override { _request.reset(); }
  void Frame() override;
  void ShowTime();
  void Click(const ButtonProxy& button, const Event<>& event);

  AUTHORED(UserPortrait, _playerAvatar);
  AUTHORED(Text, _playerName);
  AUTHORED(Text, _itemName);
  AUTHORED(CustomProgressBar, _timer);
  OPTIONAL(ButtonProxy, _freeClickButton);
  OPTIONAL(BuyButton, _skipByAdsButton);
  OPTIONAL(BuyButton, _buyButton);

  std::optional<GuildHelpRequest> _request;
  double _secondsLeft = 0;  // the remaining time that the player sees
  int32_t _hardPrice = 0;
  Vector3 _clickPosition;
};

class HelpBoardWindow final : public GuildDialog {
 public:
  Event<const Vector3& /*the button's position*/> onHelpAllClicked;
  TopBarMode uiTopBarMode() const override { return TopBarMode::guildcoin | TopBarMode::hard; }
  void SetState(bool isEmpty, size_t freeHelps);
  AUTHORED(ScrollRectCarouselView, carouselView);

 private:
  void OnCreated() override;

  AUTHORED(SceneObject, _empty);
  AUTHORED(ButtonProxy, _helpAllButton);
  AUTHORED(Text, _notificationText);
};

// Asks the player before he spends gems to help a guild mate. The price falls with the remaining time.
class HardHelpWindow final : public GuildDialog {
 public:
  Event<const PriceContainer&> OnBuyButton;
  TopBarMode uiTopBarMode() const override { return TopBarMode::hard; }
  void Bind(const GuildHelpRequest& request);

 private:
  void OnCreated() override;
  void UpdatePrice();

  AUTHORED(HelpDataView, _helpDataView);
  AUTHORED(BuyButton, _hardBuy);
};

}  // namespace guild_gui
