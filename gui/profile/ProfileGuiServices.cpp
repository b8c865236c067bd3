/*
 * Connects the profile and avatar editor windows to the rest of the program. One function
 * registers their component types, the other a subscriber that answers the HUD's two commands by
 * creating a presenter, which then loads and fills its window.
 */
#include "gui/profile/ProfileGuiServices.h"

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/Handlers.h"
#include "core/commands/SubscriberList.h"
#include "core/container/LazyInjection.h"
#include "engine/scene/ComponentList.h"
#include "gui/customisation/PlayerCustomizationShoppingListWindow.h"
#include "gui/customisation/PlayerCustomizationWindow.h"
#include "gui/customisation/PlayerEditorWindow.h"
#include "gui/customisation/PlayerEditorWindowPresenter.h"
#include "gui/profile/PlayerShopVisitWindow.h"
#include "gui/profile/ProfileCommands.h"
#include "gui/profile/ProfilePresenter.h"
#include "gui/profile/ProfileWindow.h"
#include "gui/profile/RenamePlayerWindow.h"

namespace profile_gui {

using namespace customisation_gui;

// Has no fields, so nothing carries over from one command to the next. What a command opens is
// held by the new presenter.
class ProfileOpener final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on) {
    on(&ProfileOpener::OpenProfile, CreateInstance);
    on(&ProfileOpener::OpenEditor, CreateInstance);
  }

 private:
  void OpenProfile(const OpenMyProfileCommand&) {
    // Prevents a second profile on top of an open one. The check is by window type, so another
    // player's open profile also blocks the command.
    if (!LazyInjection<IGUIManager>()->WindowInStack<ProfileWindow>())
      NewPresenter<ProfilePresenter>()->ShowMyProfileWindow();
  }
  void OpenEditor(const OpenAvatarEditorCommand&) { NewPresenter<PlayerEditorWindowPresenter>()->Show(); }
};

// The widgets are listed along with the windows that contain them, so a new widget type for these
// windows has to be added here too.
void RegisterProfileGuiComponents(ComponentList& list) {
  list.Add<ProfileWindow, PlayerInfoWidget, ProfileButtonsView, ProfileStatWidget>();
  list.Add<RenamePlayerWindow, PlayerShopVisitWindow>();
  list.Add<PlayerEditorWindow, PlayerCustomizationWindow, PlayerCustomizationItemView>();
  list.Add<PlayerCustomizationTypeBtnWidget, PlayerCustomizationSubTabBtnWidget>();
  list.Add<PlayerCustomizationShoppingListWindow, PlayerCustomizationShoppingListItemView>();
}

void RegisterProfileGuiSubscribers(SubscriberList& list) { list.OnDemand<ProfileOpener>(); }

}  // namespace profile_gui
