/*
 * Converts the server's user info into ProfileViewData and shows it in the widgets of the profile
 * window. ProfileOf makes the data, PlayerInfoWidget shows the person, and each ProfileStatWidget
 * picks the one figure named in its settings. ProfileButtonsView is separate from this data: it
 * collects a visibility flag per button and shows them together once all are known.
 */
#include "gui/profile/ProfileWidgets.h"

#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/utils/StringExtensions.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/avatars/UserPortrait.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace profile_gui {
namespace {

// Keeps an unknown figure apart from zero: no value gives an empty text, while 0 gives "0".
template <class Number>
std::string TextOf(const std::optional<Number>& figure) {
  return figure ? std::to_string(*figure) : "";
}

std::string ValueOf(StatType type, const ProfileViewData& data) {
  switch (type) {
    case StatType::NetWorth:
      return TextOf(data.networth);
    case StatType::MaxCustomers:
      return std::to_string(data.maxCustomers);
    case StatType::Blueprints:
      return TextOf(data.blueprints);
    case StatType::TownProgress:
      return data.townProgress ? ToTownProgressString(*data.townProgress) : "";
    case StatType::Prestige:
      return std::to_string(data.prestige);
    case StatType::Help:
      return TextOf(data.help);
  }
  // Reached only by a value that is not in the enum. Leaving out a default case lets compilers
  // warn when a new StatType isn't handled above.
  return {};
}

}  // namespace

ProfileViewData ProfileOf(int64_t userId, const RKUserInfo& info, double now) {
  // The initializers must stay in the order in which ProfileViewData declares its fields.
  // `isMineUser` isn't set here; ShowOwnData does that. `now` must be on the same clock as
  // `last_online`: 1000 and 940 give an offline duration of 60.
  return {.level = info.level,
          .name = info.nickname,
          .uid = userId,
          .prestige = info.prestige,
          .maxCustomers = info.customers_limit,
          .networth = info.networth,
          .townProgress = info.town_progress,
          .blueprints = info.blueprints_count,
          .help = info.guild_helps,
          .isOnline = info.IsOnline(),
          .offlineDuration = now - info.last_online};
}

// ---- PlayerInfoWidget

void PlayerInfoWidget::Created() {
  _editAvatarButton->AddClickListener(this, onEditAvatarClick);
  _changeNameButton->AddClickListener(this, onEditNameClick);
  // Empties the authored texts, so that none of them is seen before SetProfileData runs.
  Clear();
}

void PlayerInfoWidget::SetProfileData(const ProfileViewData& data) {
  _playerName->SetText(data.name);
  _level->SetText(std::to_string(data.level));
  PlayerStatusFormatter(_status).SetData(data.isOnline, data.offlineDuration);
  // Only the visibility depends on whose profile it is; the id's text is written in either case.
  SetShown(_userId, data.isMineUser);
  _userId->SetText(Format("{0}{1}", UserIdPrefix, data.uid));
}

void PlayerInfoWidget::SetPlayerAvatar(int64_t userId, const std::string& avatarCode) {
  _avatar->Show(userId, avatarCode);
}

void PlayerInfoWidget::SetControlsEnabled(bool isAllowed) {
  SetShown(_editAvatarButton, isAllowed);
  SetShown(_changeNameButton, isAllowed);
}

void PlayerInfoWidget::Clear() {
  // The portrait keeps its last picture, as only the texts are emptied.
  for (const Ref<Text>& text : {_playerName, _level, _status, _userId}) text->SetText("");
}

// ---- ProfileStatWidget

void ProfileStatWidget::Created() {
  _statTitle->SetText(Localized(_settings.titleLocale));
  _value->SetText("");
  GOUtils::LoadAddressableIcon(_icon, _settings.tooltipIconPath);
  _tooltipButton->AddClickListener(this, &ProfileStatWidget::ShowTooltip);
}

void ProfileStatWidget::SetProfileData(const ProfileViewData& data) {
  const std::string value = ValueOf(_settings.statType, data);
  // An unknown town progress is an empty text, which must not be formatted as a percentage.
  const bool isShare = _settings.statType == StatType::TownProgress && !value.empty();
  _value->SetText(TextValueFormatter::FormatNumerical(
      value, {.shortValue = _settings.isShortValue, .percents = isShare}));
}

void ProfileStatWidget::ShowTooltip() {
  TooltipLibrary::ShowDescription(&_tooltipButton->object(), _settings.tooltipTitleLocale,
                                  _settings.tooltipIconPath, _settings.tooltipDescriptionLocale);
}

// ---- ProfileButtonsView

void ProfileButtonsView::SetVisible(ProfileButtonType type, bool visible) {
  // After HideAll, calls for the player's own profile have no effect, so callers needn't check
  // whose page is open.
  if (_isAllHidden) return;
  _visible[type] = visible;
  // Waits for every type, so that buttons don't appear one by one. SetGuildState supplies three
  // flags and ShowLowVersion the fourth. Once the map is full, each later change is shown at once.
  if (_visible.size() == ButtonsCount) Refresh();
}

void ProfileButtonsView::Forget(bool isAllHidden) {
  _isAllHidden = isAllHidden;
  // Flags of the previous page must go, or the first new flag would show buttons by a mixture of
  // old and new.
  _visible.clear();
  Refresh();
}

void ProfileButtonsView::Refresh() {
  for (size_t i = 0; i < ButtonsCount; ++i) {
    // A type without a flag counts as hidden. The index serves as both button position and enum
    // value, which is why the list must follow the enum's order.
    auto flag = _visible.find(ProfileButtonType(i));
    SetShown(_buttons[i], flag != _visible.end() && flag->second);
  }
}

}  // namespace profile_gui
