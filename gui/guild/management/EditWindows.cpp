/*
 * Lets the player enter a guild's settings, and asks for confirmation before a guild is founded,
 * edited or renamed. GuildEditWidget holds the name, type and level and raises onChangeParams when
 * one of them changes. The create and edit windows embed it, call its Init with the starting
 * values, and on a click let CheckName pass before they raise their own event with the settings.
 * These windows only report what the player wants, and the listeners carry it out.
 */
#include "gui/guild/management/EditWindows.h"

#include "engine/ui/Text.h"
#include "engine/ui/controls/InputField.h"
#include "gui/controls/SetShown.h"
#include "gui/guild/cells/GuildCells.h"
#include "gui/guild/management/GuildWarningsHelper.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/base/Clock.h"

namespace guild_gui {

// ---- GuildEditWidget and GuildSettingsWindow

void GuildEditWidget::Created() {
  // The validator needs the authored field, so it is made here. Init and CheckName use it without
  // a check and must not run earlier.
  _validator.emplace(_nameField, GuildNameValidator);
  _validator->SetValueListener({this, [this](const std::string&) { onChangeParams.Raise(); }});
  _validator->SetEndEditListener({this, [this](const std::string&) { onChangeParams.Raise(); }});
  for (int32_t direction : {-1, 1}) {
    (direction < 0 ? _typeLeft : _typeRight)->AddClickListener(this, [this, direction] {
      ChangeType(direction);
    });
    ButtonProxy& level = *(direction < 0 ? _levelLeft : _levelRight);
    level.AddClickListener(this, [this, direction] { ChangeLevel(direction); });
    level.AddHoldListener({this, [this, direction] { OnHoldStart(direction); }},
                          {this, [this] { _hold.reset(); }});
  }
}

void GuildEditWidget::Init(int32_t maxLvl, const GuildSettings& settings) {
  _validator->Init(settings.name);
  _maxLevel = maxLvl;
  // ChangeType and ChangeLevel add to the current value. Starting from 0, a step of 10 sets level
  // 10, and the marks and texts are updated on the way. Listeners hear of the type while the level
  // is still 0, and the event from ChangeLevel then brings them the complete settings.
  _type = _minLevel = 0;
  ChangeType(settings.type);
  // A level of 0 would count as a step below 1 and jump to the highest level, so at least 1 is
  // passed.
  ChangeLevel(std::max(settings.minLevel, 1));
}

// Trims only a copy of the name and not the field, because the player may be about to write another word.
GuildSettings GuildEditWidget::settings() const {
  return {BaseTextValidator::CropInput(_nameField->text()), _type, _minLevel};
}

void GuildEditWidget::ChangeType(int32_t direction) {
  _type += direction;
  // There are two types, so both arrows switch to the other one: 0 - 1 gives 1, and 1 + 1 gives 0.
  _type = _type < 0 ? 1 : _type > 1 ? 0 : _type;
  SetShown(_openMark, _type == 0);
  SetShown(_closedMark, _type == 1);
  onChangeParams.Raise();
}

void GuildEditWidget::ChangeLevel(int32_t direction) {
  _minLevel += direction;
  // With a highest level of 30, a click at 30 gives 31 and so jumps to 1, and a click down from 1
  // jumps to 30. During a hold the same steps stop at 30 and at 1.
  if (_minLevel > _maxLevel) _minLevel = _hold ? _maxLevel : 1;
  if (_minLevel < 1) _minLevel = _hold ? 1 : _maxLevel;
  _minLevelText->SetText(std::to_string(_minLevel));
  onChangeParams.Raise();
}

// While the player holds a button, the level changes step by step. Only the first step can jump between the
// highest level and 1. Later steps stop there.
void GuildEditWidget::OnHoldStart(int32_t direction) {
  // Runs before `_hold` is set, since ChangeLevel jumps only without a hold. With a step of 2 and
  // a highest level of 30, a hold that starts at 29 goes to 1.
  ChangeLevel(direction * _firstHoldStep);
  _hold = Hold{.direction = direction, .since = TheClock().realTime()};
}

void GuildEditWidget::Frame() {
  // The next step is due one second after the last one was due, and the first a second after the
  // hold began. A frame makes at most one step, so after a long frame the following ones catch up.
  if (!_hold || TheClock().realTime() < _hold->since + _hold->seconds + 1) return;
  ++_hold->seconds;
  // The seconds have just been raised, so they are at least 1 here. If `_fastHoldAfter` is 1, this
  // step is already fast. If it is 3, the steps at 1 and 2 seconds are still slow.
  ChangeLevel(_hold->direction * (_hold->seconds < _fastHoldAfter ? _firstHoldStep : _fastHoldStep));
}

bool GuildEditWidget::CheckName() {
  ValidationState state = _validator->validationState();
  if (state == ValidationState::IsValid) return true;
  if (state == ValidationState::IsShort)
    GuildWarningsHelper::ShortName();
  else
    GuildWarningsHelper::EmptyName();
  WrongNameAnim();
  return false;
}

void GuildEditWidget::WrongNameAnim() { AnimationHelper::ShakeToLock(&_nameField->object()); }

void GuildSettingsWindow::OnCreated() {
  for (const TooltipLocale& tooltip : _tooltips)
    tooltip.buttonProxy->AddClickListener(
        this, [tooltip] { ShowHint(&tooltip.buttonProxy->object(), Localized(tooltip.titleLocale)); });
}

// ---- founding a guild

void GuildCreateWindow::OnCreated() {
  // The base class connects the tooltip buttons, which would not react without this call.
  GuildSettingsWindow::OnCreated();
  _freeCreateButton->AddClickListener(this, [this] { OnCreate(std::nullopt); });
  _softCreateButton->onBuy.Add(this, [this](const PriceContainer&) { OnCreate(DealType::deal_soft); });
  _hardCreateButton->onBuy.Add(this, [this](const PriceContainer&) { OnCreate(DealType::deal_hard); });
}

void GuildCreateWindow::Init(const std::string& currentGeo, int32_t maxLvl, const PriceContainer& soft,
                             const PriceContainer& hard) {
  _geoFlag->Init(currentGeo);
  _geoText->SetText(Localized("gui/window/guild_info/geo/" + ToLower(currentGeo)));
  guildEdit->Init(maxLvl, {});
  // The soft price alone decides between the free button and the paid ones. If it is free, the
  // hard price can't be chosen.
  SetShown(_paidCreate, !soft.IsFree());
  SetShown(_freeCreateButton, soft.IsFree());
  _softCreateButton->SetPrice(soft, BuyActionType::CreateGuild);
  _hardCreateButton->SetPrice(hard, BuyActionType::CreateGuild);
}

void GuildCreateWindow::OnCreate(std::optional<DealType> deal) {
  if (guildEdit->CheckName()) onCreate.Raise(guildEdit->settings(), deal);
}

// ---- editing a guild's settings

void GuildEditWindow::OnCreated() {
  GuildSettingsWindow::OnCreated();
  // The edit button is open only while the settings differ from `_start`. The name is compared in
  // its trimmed form, so a space added at its end is no change.
  guildEdit->onChangeParams.Add(this, [this] {
    _editButton->SetLock(ButtonLockReasons::guild_no_changes, guildEdit->settings() == _start);
  });
  _editButton->AddClickListener(this, [this] {
    if (guildEdit->CheckName()) onEdit.Raise(guildEdit->settings());
  });
}

void GuildEditWindow::Init(const GuildSettings& current, int32_t maxLvl) {
  // Must come before the widget's Init, which raises onChangeParams and so compares the fields
  // with `_start`.
  _start = current;
  guildEdit->Init(maxLvl, current);
}

void GuildRenameConfirmWindow::OnCreated() {
  _renameButton->onBuy.Add(this, [this](const PriceContainer&) {
    onChangeNameConfirm.Raise();
    CloseAtOnce(this);
  });
}

void GuildRenameConfirmWindow::Init(const std::string& newGuildName, const PriceContainer& price) {
  // A guild's name is free text, so its tags are escaped to keep them from acting as markup in the
  // question.
  _question->SetText(
      FormatLoosely(Localized("gui/window/guild_rename/description"), EscapeTags(newGuildName)));
  _renameButton->SetPrice(price, BuyActionType::RenameGuild);
}

}  // namespace guild_gui
