/*
 * Shows one card for each account and reports the chosen id. ShowAccounts makes and fills the
 * cards; SingleInitialize and MultiInitialize then set the texts and the state of the button. With
 * several accounts, a tap on a card goes through SelectAccount, which marks the card and unlocks
 * the button. SetNowTime must be called before either of them.
 */
#include "gui/common/login/MergeAccountsWindow.h"

#include "core/commands/time/TimeUtils.h"
#include "gui/controls/avatars/AvatarHelper.h"
#include "gui/localisation/Texts.h"

namespace gui {

namespace {
constexpr std::string_view MERGE_TITLE = "gui/window/merge_account/title";
constexpr std::string_view MERGE_DESC = "gui/window/merge_account/desc";
constexpr std::string_view SINGLE_TITLE = "gui/window/find_account/title";
constexpr std::string_view SINGLE_DESC = "gui/window/find_account/desc";
// The button asks for a choice with this text, and changes to the next one when a card is chosen.
constexpr std::string_view BUTTON_SELECT_KEY = "gui/window/merge_account/button/select_profile";
constexpr std::string_view BUTTON_SELECTED_KEY = "gui/general/button/accept";
constexpr std::string_view LOGIN_TIME_KEY = "gui/general/time_ago";
}  // namespace

void MergeAccountWidget::Created() {
  _selectButton->AddClickListener(this, [this] { OnClick.Raise(_id); });
}

void MergeAccountWidget::Init(const MergeAccountInfo& accountInfo, const std::string& loginTime, bool isNew,
                              bool isSelect) {
  _id = accountInfo.user_id;
  // The prefix is only for display. `_id` stays without it, as it is what OnClick reports.
  _userId->SetText("QV#" + _id);
  _nickname->SetText(accountInfo.nickname);
  // Level 0, which is also the default of a missing field, is shown as 1.
  _level->SetText(std::to_string(std::max(accountInfo.level, 1)));
  _lastLogin->SetText(loginTime);
  _newProfile->SetActive(isNew);
  _oldProfile->SetActive(!isNew);
  // Clears the picture of an earlier account, so the card shows none while the new one loads or if
  // there is none.
  SetPlayerAvatar({});
  if (!accountInfo.avatar.empty())
    AvatarHelper::LoadAvatar(accountInfo.avatar, {this, &MergeAccountWidget::SetPlayerAvatar});
  object().SetActive(true);
  SetSelect(isSelect);
}

void MergeAccountWidget::SetPlayerAvatar(const Ref<Texture>& texture) {
  _avatar->SetTexture(texture);
  // Without a texture the whole image is hidden.
  _avatar->object().SetActive(bool(texture));
}

void MergeAccountWidget::SetSelect(bool isSelected) {
  _background->SetSprite(isSelected ? _selectedSprite : _unselectedSprite);
  _chosen->SetActive(isSelected);
}

void MergeAccountWidget::SetSingle() { _background->SetSprite(_singleSprite); }

void MergeAccountsWindow::OnCreated() {
  // The authored card is the first entry, and ShowAccounts adds the copies behind it.
  _accounts = {_account};
  _selectBtn->AddClickListener(this, [this] { OnSelectAccount.Raise(_selectedAccountId); });
}

void MergeAccountsWindow::SingleInitialize(const MergeAccountInfo& info) {
  ShowAccounts({info});
  // Must follow ShowAccounts, because Init ends with SetSelect, which sets the unselected
  // background.
  _account->SetSingle();
  _title->SetText(Localized(SINGLE_TITLE));
  _desc->SetText(Localized(SINGLE_DESC));
  // The button is open at once. No card is selected, so it reports an empty id.
  SetButton(BUTTON_SELECTED_KEY, false);
}

void MergeAccountsWindow::MultiInitialize(const std::vector<MergeAccountInfo>& accounts) {
  ShowAccounts(accounts);
  // Listeners are added after ShowAccounts, when the copies exist. A single card gets none, so a
  // tap on it selects nothing.
  for (const Ref<MergeAccountWidget>& card : _accounts)
    card->OnClick.Add(this, &MergeAccountsWindow::SelectAccount);
  _title->SetText(Localized(MERGE_TITLE));
  _desc->SetText(Localized(MERGE_DESC));
  // Locked until SelectAccount runs, so the player can't confirm without a choice.
  SetButton(BUTTON_SELECT_KEY, true);
}

void MergeAccountsWindow::ShowAccounts(const std::vector<MergeAccountInfo>& accounts) {
  _selectedAccountId.clear();
  // Three accounts need two copies beside the authored card. Cards are never removed; the loop
  // below hides those that aren't needed.
  while (_accounts.size() < accounts.size())
    _accounts.push_back(_account->object().Copy(_account->object().parent())->Get<MergeAccountWidget>());
  for (size_t i = 0; i < _accounts.size(); ++i) {
    _accounts[i]->object().SetActive(i < accounts.size());
    if (i >= accounts.size()) continue;
    // A visit that lies after `_now` counts as 0 seconds ago. With `_now` at 1000, a visit at 400
    // gives 600, and one at 1200 gives 0 instead of -200.
    std::string away = TimeUtils::ToTimeString(std::max(_now - accounts[i].last_visit, 0.0), false);
    _accounts[i]->Init(accounts[i], Localized(LOGIN_TIME_KEY, away), false, false);
  }
}

void MergeAccountsWindow::SelectAccount(const std::string& id) {
  _selectedAccountId = id;
  // Going through all cards also takes the mark off the one that was chosen before.
  for (const Ref<MergeAccountWidget>& card : _accounts) card->SetSelect(card->id() == id);
  SetButton(BUTTON_SELECTED_KEY, false);
}

void MergeAccountsWindow::SetButton(std::string_view key, bool isLocked) {
  _select->SetText(Localized(key));
  _selectBtn->SetLock(ButtonLockReasons::no_account_locked, isLocked);
}

}  // namespace gui
