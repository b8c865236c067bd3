#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/core/GUIDialog.h"

namespace gui {

// What the player sees of an account before he chooses it.
struct MergeAccountInfo {
  std::string avatar, user_id;
  int32_t level = 0;
  std::string nickname;
  double last_visit = 0;  // Unix seconds
  FIELDS(avatar, user_id, level, nickname, last_visit)
};

// The card of one account.
class MergeAccountWidget final : public Component {
 public:
  Event<const std::string& /* user id */> OnClick;

  const std::string& id() const { return _id; }
  void Init(const MergeAccountInfo& accountInfo, const std::string& loginTime, bool isNew, bool isSelect);
  void SetSelect(bool isSelected);
  // Gives the card the background for a window with only one account.
  void SetSingle();

 private:
  void Created() override;
  void SetPlayerAvatar(const Ref<Texture>& texture);

  AUTHORED(Text, _nickname);
  AUTHORED(Text, _level);
  AUTHORED(Text, _userId);
  AUTHORED(Text, _lastLogin);
  AUTHORED(RawImage, _avatar);
  AUTHORED(SceneObject, _oldProfile);
  AUTHORED(SceneObject, _newProfile);
  AUTHORED(SceneObject, _chosen);
  AUTHORED(Image, _background);
  AUTHORED(ButtonProxy, _selectButton);
  SETTING(Ref<Sprite>, _selectedSprite);
  SETTING(Ref<Sprite>, _unselectedSprite);
  SETTING(Ref<Sprite>, _singleSprite);

  std::string _id;
};

// Asks the player which of his accounts he wants to keep. If there is only one account, he just confirms it.
class MergeAccountsWindow final : public GUIDialog {
 public:
  // The id is empty if the window showed only one account.
  Event<const std::string& /* user id */> OnSelectAccount;

  UIMode uiMode() const override { return GUIDialog::uiMode() | UIMode::HideTutorialCanvas; }

  void SetNowTime(double now) { _now = now; }
  void SingleInitialize(const MergeAccountInfo& info);
  void MultiInitialize(const std::vector<MergeAccountInfo>& accounts);

 private:
  void OnCreated() override;
  void ShowAccounts(const std::vector<MergeAccountInfo>& accounts);
  void SelectAccount(const std::string& id);
  void SetButton(std::string_view key, bool isLocked);

  AUTHORED(Text, _title);
  AUTHORED(Text, _desc);
  AUTHORED(Text, _select);
  AUTHORED(ButtonProxy, _selectBtn);
  AUTHORED(MergeAccountWidget, _account);  // the first account's card; the other cards are copies

  std::vector<Ref<MergeAccountWidget>> _accounts;
  std::string _selectedAccountId;
  double _now = 0;
};

}  // namespace gui
