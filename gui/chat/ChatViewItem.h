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

// Shortens a name for display: at most 40 letters of its first line, and "…" if something is left out.
// Invalid UTF-8 is replaced.
std::string ShortName(std::string_view name);

// "now", "3h 5m ago", "yesterday", "the day before yesterday", or the date. Both times are the server's.
std::string AgeText(double time, double now);

// A row of the chat or of the guild's log. It is highlighted if the player hasn't read it yet. PlayAnimation
// lets the highlight fade.
class BaseChatViewItem : public BaseScrollElement {
 public:
  Delegate<> onClick;

  // `onFinished` is called when the highlight has faded or the row is removed, but not after StopAnimation.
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

// A message of the world's or the guild's chat. The user's own messages are on the right.
class ChatViewItem final : public BaseChatViewItem {
 public:
  static constexpr float ReportedContentOpacity = 0.5f, ReportedAvatarOpacity = 0.25f;

  void Init(const RKChatMessage& message, double now, bool isMine);
  // After Init, call SetGlobalState in the world's chat, or SetClanState in the guild's.
  void SetGlobalState(const std::string& guildName);
  void SetClanState(std::optional<Rank> rank);  // empty if the sender isn't a member of the guild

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
