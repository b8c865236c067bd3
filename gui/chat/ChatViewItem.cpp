/*
 * Fills and animates the rows of the chat. The base row writes the name, level, age and colour and
 * owns the highlight, while the chat row adds the text, the avatar and the marks of reported or
 * banned messages. A fade begun with PlayAnimation reports its end once, when the tween completes
 * or the row is disposed of, unless StopAnimation drops the callback first.
 */
#include "gui/chat/ChatViewItem.h"

#include "core/commands/payloads/social/ChatPayloads.h"
#include "core/commands/time/TimeUtils.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/avatars/UserPortrait.h"
#include "gui/localisation/ShortDate.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/Tooltip.h"

namespace chat_gui {

std::string ShortName(std::string_view name) {
  const std::u16string units = ToUtf16(name);
  // Without a line break, find returns npos and the limit is 40 UTF-16 units, of which an emoji
  // can take two. "Ann\nBob" gives 3 and becomes "Ann…".
  const size_t letters = std::min(units.find(u'\n'), size_t(40));
  if (units.size() <= letters) return FromUtf16(units);
  // A low surrogate at the cut means that its first half would be the last unit kept. With one at
  // index 40, only 39 units stay.
  const bool splitsPair = (units[letters] & 0xFC00) == 0xDC00;
  return FromUtf16(std::u16string_view(units).substr(0, letters - splitsPair)) + "…";
}

std::string AgeText(double time, double now) {
  constexpr double OldMessageSec = 120, Day = 24 * 3600;
  const double age = now - time;
  const int zone = TheClock().utcOffset();
  // A message time ahead of `now` gives a negative age and ends here too.
  if (age < OldMessageSec) return Localized("time/now");
  if (age < Day) return Localized("time/ago", TimeUtils::ToTimeStringHoursMinutes(age));
  if (age >= 2 * Day) return ShortDate(DateTime::FromUnix(time, zone));
  // Between 24 and 48 hours the local calendar decides. At 01:00, a message from 25 hours ago was
  // sent at 00:00 yesterday, so days is 1. One from 30 hours ago was sent at 19:00 the day before
  // that, so days is 2.
  const double days = std::floor((now + zone) / Day) - std::floor((time + zone) / Day);
  return Localized(days < 2 ? "time/yesterday" : "time/before_yesterday");
}

// ---- BaseChatViewItem

void BaseChatViewItem::OnCreated() { _button->AddClickListener(this, &BaseChatViewItem::Click); }

void BaseChatViewItem::Init(const RKChatMessage& message, double now, bool isMine) {
  _timeText->SetText(AgeText(message.time, now));
  _nameText->SetText(ShortName(message.nickname));
  _levelText->SetText(std::to_string(message.level));
  _bubble->SetColor(isMine ? _myColor : _otherColor);
  ShowOverlay(!message.isViewed);
}

void BaseChatViewItem::ShowRank(std::optional<Rank> rank) {
  SetShown(_rankIcon, rank.has_value());
  if (rank) GUIConstants::LoadRankIcon(_rankIcon, *rank, {.isPool = true});
}

bool BaseChatViewItem::isLit() const { return _overlay->object().isActive(); }

void BaseChatViewItem::ShowOverlay(bool isShown) {
  SetShown(_overlay, isShown);
  _overlay->SetAlpha(1);
}

void BaseChatViewItem::PlayAnimation(Delegate<> onFinished) {
  // Has to run before the new callback is stored, because it clears _onFinished. The callback of
  // an earlier fade is dropped without a call.
  StopAnimation();
  ShowOverlay(true);
  _onFinished = std::move(onFinished);
  _animation = TweenAlpha(_overlay, 0, _highlightTime).SetEase(Ease::inQuad).OnComplete([this] {
    OnAnimationFinished();
  });
}

void BaseChatViewItem::StopAnimation() {
  _onFinished = {};
  _animation.Kill();
  // The overlay isn't hidden, so a row stopped in the middle of its fade stays lit.
  _overlay->SetAlpha(1);
}

void BaseChatViewItem::OnAnimationFinished() {
  ShowOverlay(false);
  // _onFinished is emptied before the call, so a fade that the callback starts on this row keeps
  // its own callback.
  std::exchange(_onFinished, {})();
}

void BaseChatViewItem::OnDispose() {
  _animation.Kill();
  onClick = {};
  if (isAnimating()) OnAnimationFinished();
  BaseScrollElement::OnDispose();
}

// ---- ChatViewItem

namespace {

// Shows all line breaks after the first few as spaces. Otherwise a short message could push all others off
// the screen.
std::string Compact(std::string message) {
  // A text of 12 lines has 11 breaks: the last two become spaces, and 10 lines remain.
  constexpr int MaxBreaks = 9;
  int breaks = 0;
  for (char& letter : message)
    if (letter == '\n' && ++breaks > MaxBreaks) letter = ' ';
  return message;
}

}  // namespace

void ChatViewItem::Init(const RKChatMessage& message, double now, bool isMine) {
  // Comes first because the tail below copies the colour that this gives the bubble.
  BaseChatViewItem::Init(message, now, isMine);
  _isMine = isMine;
  _messageText->SetText(Compact(message.msg));
  _avatar->Show(message.user_id, message.avatar_code);

  _avatar->object().SetSiblingIndex(isMine ? 1 : 0);
  SetShown(_leftTail, !isMine);
  SetShown(_rightTail, isMine);
  (isMine ? _rightTail : _leftTail)->SetColor(_bubble->color());

  const bool isReported = message.flag & 1;
  SetShown(_reportedIcon, isReported);
  SetShown(_bannedIcon, message.banned);
  _contentGroup->SetAlpha(isReported ? ReportedContentOpacity : 1);
  _avatarGroup->SetAlpha(isReported ? ReportedAvatarOpacity : 1);
}

void ChatViewItem::SetGlobalState(const std::string& guildName) {
  ShowRank({});
  SetShown(_guildNameText, !guildName.empty());
  _guildNameText->SetText(ShortName(guildName));
}

void ChatViewItem::SetClanState(std::optional<Rank> rank) {
  // Reads the icon that Init set for this message. Before Init it would still show the state of
  // the row's previous message.
  ShowRank(_bannedIcon->isActive() ? std::nullopt : rank);
  SetShown(_guildNameText, false);
}

void ChatViewItem::Click() {
  if (_isMine)
    Tooltip::ShowTooltip(&_avatar->object(),
                         {TooltipTextData(Localized("gui/window/chat/tooltip/this_is_you"))},
                         {.border = 48, .flexible = true});
  // The player's own messages raise onClick too, after the tooltip.
  BaseChatViewItem::Click();
}

}  // namespace chat_gui
