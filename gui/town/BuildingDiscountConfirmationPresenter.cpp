/*
 * Asks the player to confirm a building and, once the accept button is pressed, passes its
 * identifier to the guild manager. CanShow is the gate and Show doesn't repeat its checks, so a
 * caller has to ask CanShow first.
 */
#include "gui/town/BuildingDiscountConfirmationPresenter.h"

#include "game/guild/IGuildManager.h"
#include "gui/controls/GUIUtils.h"
#include "gui/core/messages/MessageDialogWindow.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

bool BuildingDiscountConfirmationPresenter::CanShow(const std::string& buildingIdent,
                                                    const std::string& chosenBuildingIdent, Rank rank) const {
  // Picking the building that is already chosen changes nothing, so it is turned down without the
  // warning that the other refusals log.
  if (buildingIdent == chosenBuildingIdent) return false;
  if (rank != Rank::member && !_guild.goalBuildingOnCoolDown()) return true;
  CustomLog::LogWarning(rank == Rank::member ? "Memeber can not select buildings" : "buildings on cooldown");
  return false;
}

void BuildingDiscountConfirmationPresenter::Show(const std::string& buildingIdent) {
  std::string building = Localized(LocalizationUtils::GetBuildingTitleKey(buildingIdent));
  Ref<MessageDialogWindow> question =
      GUIUtils::Show(Localized("gui/window/guild_info/select_popup/title"),
                     Localized("gui/window/guild_info/select_popup/message", building),
                     Localized("gui/general/button/accept"), {},
                     {this, [this, buildingIdent] { _guild.ChooseGuildBuilding(buildingIdent); }});
  // Without a window there is nothing to give a close button or to tie to this presenter.
  if (!question) return;
  question->ShowCloseButton(true);
  LiveWith(question);
}

}  // namespace town_gui
