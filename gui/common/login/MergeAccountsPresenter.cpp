/*
 * Asks the player about the accounts found at login and passes the answer to the trigger's
 * `onSelect`. A trigger with variants leads to a choice between cards, and one with
 * `reauthorize_auth` to a single confirmation. The open question is kept in `_mergeVariants` until
 * the window reports the chosen id.
 */
#include "gui/common/login/MergeAccountsPresenter.h"

#include "core/commands/Handlers.h"
#include "core/commands/time/IServerTimeModel.h"
#include "gui/common/login/MergeAccountsWindow.h"
#include "gui/core/IGUIManager.h"
#include "libs/logging/CustomLog.h"

namespace gui {

using Variant = account::MergeConflictResolutionVariant;

void MergeAccountsPresenter::BindHandlers(Handlers& on) {
  on(&MergeAccountsPresenter::ShowMergeVariants, CreateInstance);
}

void MergeAccountsPresenter::ShowMergeVariants(const ShowMergeVariantsTrigger& trigger) {
  if (!trigger.variants.empty()) ShowConflict(trigger);
  if (!trigger.reauthorize_auth.isNull()) ShowFoundAccount(trigger);
}

void MergeAccountsPresenter::ShowConflict(const ShowMergeVariantsTrigger& trigger) {
  std::vector<MergeAccountInfo> accounts;
  // The card gets the id of the variant and not one from the JSON, because OnSelectAccount
  // searches the variants for the id that the card reports.
  for (const Variant& variant : trigger.variants)
    accounts.emplace_back(FromJson<MergeAccountInfo>(variant.Data)).user_id = variant.UserId;
  CustomLog::Log("@@ Show Merge Account MultiInitialize");
  Ask(trigger);
  _window->MultiInitialize(accounts);
}

void MergeAccountsPresenter::ShowFoundAccount(const ShowMergeVariantsTrigger& trigger) {
  auto found = FromJson<MergeAccountInfo>(trigger.reauthorize_auth["project"]);
  if (found.level <= 1) return trigger.onSelect({});  // a new account needs no confirmation
  CustomLog::Log("@@ Show Merge Account SingleInitialize");
  // Only the callback is passed on. The empty list of variants later tells OnSelectAccount that
  // this was a confirmation.
  Ask({.onSelect = trigger.onSelect});
  _window->SingleInitialize(found);
}

void MergeAccountsPresenter::Ask(const ShowMergeVariantsTrigger& trigger) {
  // There is only one question at a time: a new one replaces the earlier one together with its
  // callback.
  _mergeVariants = trigger;
  if (_window) _window->Close();
  _window = _guiManager.EnqueueMessageWindow<MergeAccountsWindow>(MessagePriority::mergeAccountFlow);
  _window->OnSelectAccount.Add(this, &MergeAccountsPresenter::OnSelectAccount);
  // This must come before the caller fills the window, which works out the time since the last
  // visit from it.
  _window->SetNowTime(_time.GetTime());
  _window->SetHardClose(true);
}

// The window closes first, because `onSelect` may open a new one.
void MergeAccountsPresenter::OnSelectAccount(const std::string& userId) {
  // Taken out of the member first, because `onSelect` may lead to a new question that overwrites
  // it. `chosen` points into this local copy.
  const ShowMergeVariantsTrigger question = std::exchange(_mergeVariants, {});
  auto chosen = std::ranges::find(question.variants, userId, &Variant::UserId);
  std::exchange(_window, {})->Close();
  // A confirmation is answered with an empty variant. An id that matches none of the variants gets
  // no answer.
  if (question.variants.empty())
    question.onSelect({});
  else if (chosen != question.variants.end())
    question.onSelect(*chosen);
}

}  // namespace gui
