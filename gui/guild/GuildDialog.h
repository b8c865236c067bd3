#pragma once

#include "core/commands/payloads/social/GuildEnums.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/GUIDialog.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine

namespace guild_gui {

// A window of the guild. It closes if the player is removed from his guild, or no longer has the required
// rank.
class GuildDialog : public GUIDialog {
 public:
  void ShowWith(bool isModal) override;

 protected:
  // The lowest rank that may use the window.
  virtual Rank neededRank() const { return Rank::member; }
  // A click on the button raises the event, and closes the window.
  void ConfirmWith(const Ref<ButtonProxy>& button, const Event<>& event);

 private:
  void OnRankChanged(int64_t userId, Rank);
};

// Closes the window without its animation. The Ref may be empty.
void CloseAtOnce(const Ref<IGUIDialog>& window);

void ShowHint(const Ref<SceneObject>& anchor, const std::string& text);
void ShowRank(const Ref<Image>& icon, const Ref<Text>& name, Rank rank);
// Opens the profile of one player. From there, arrows lead to the profiles of the players in `all`.
void ShowProfile(int64_t userId, const std::vector<int64_t>& all = {});

}  // namespace guild_gui
