#pragma once

#include "core/commands/payloads/social/GuildEnums.h"
#include "engine/motion/Tween.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class UserPortrait;
}  // namespace gui
namespace payloads {
struct RKChatMessage;
}

namespace chat_gui {

// The part of a name that is shown, whatever the server lets through: 40 letters in one line. It ends in "…"
// when there was more. Broken bytes become marks.
std::string ShortName(std::string_view name);

// "now", "3h 5m ago", "yesterday", or the date. Both times are the server's.
std::string AgeText(double time, double now);

// A bubble of the chat or of the guild's log. A message that the player hasn't seen is lit, until its light
// has faded in sight.
class BaseChatViewItem : public BaseScrollElement {
 public:
  Delegate<> onClick;

  // `onFinished` is also called when the row leaves the window first; not after StopAnimation.
  void PlayAnimation(Delegate<> onFinished);
  void StopAnimation();
  bool isAnimating() const { return bool(_onFinished); }
  bool isLit() const;
  void ShowOverlay(bool isShown);
  void OnDispose() override;

 protected:
  void OnCreated() override;
  void Init(const RKChatMessage& message, double now, bool isMine);
  void ShowRank(std::optional<Rank> rank);
  virtual void Click() { onClick(); }

  AUTHORED(Text, _nameText);
  AUTHORED(Text, _levelText);
  AUTHORED(Image, _bubble);

 private:
  void OnAnimationFinished();

  AUTHORED(ButtonProxy, _button);
  AUTHORED(Image, _rankIcon);
  AUTHORED(Text, _timeText);
  AUTHORED(Image, _overlay);
  SETTING(Color, _otherColor);
  SETTING(Color, _myColor);
  SETTING(float, _highlightTime, 0.7f);

  Tween _animation;
  Delegate<> _onFinished;
};

// A message that somebody has written. The player's own are on the right.
class ChatViewItem final : public BaseChatViewItem {
 public:
  static constexpr float ReportedContentOpacity = 0.5f, ReportedAvatarOpacity = 0.25f;

  void Init(const RKChatMessage& message, double now, bool isMine);
  // Call one of these afterwards.
  void SetGlobalState(const std::string& guildName);
  void SetClanState(std::optional<Rank> rank);  // none when the sender isn't a member

 private:
  void Click() override;

  AUTHORED(UserPortrait, _avatar);
  AUTHORED(CanvasGroup, _avatarGroup);
  AUTHORED(CanvasGroup, _contentGroup);
  AUTHORED(Image, _leftTail);
  AUTHORED(Image, _rightTail);
  AUTHORED(SceneObject, _reportedIcon);
  AUTHORED(SceneObject, _bannedIcon);
  AUTHORED(Text, _messageText);
  AUTHORED(Text, _guildNameText);

  bool _isMine = false;
};

}  // namespace chat_gui
