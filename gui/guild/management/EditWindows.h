#pragma once

#include <optional>

#include "game/data/DealType.h"
#include "gui/controls/input/InputFieldValidator.h"
#include "gui/guild/GuildDialog.h"

namespace data {
struct PriceContainer;
}
namespace gui {
class BuyButton;
}

namespace guild_gui {

class GuildInfoLabel;

// What a leader can set for his guild.
struct GuildSettings {
  std::string name;
  int32_t type = 0;  // a GuildType
  int32_t minLevel = 1;
  bool operator==(const GuildSettings&) const = default;
};

// The input fields for a guild's settings. Arrow buttons change the level that a player needs to join. After
// the highest level comes level 1 again.
class GuildEditWidget final : public Component {
 public:
  Event<> onChangeParams;

  void Init(int32_t maxLvl, const GuildSettings& settings);
  GuildSettings settings() const;
  // Returns whether the name is valid. If it isn't, a warning says why.
  bool CheckName();
  void WrongNameAnim();

 private:
  struct Hold {
    int32_t direction = 0, seconds = 0;
    double since = 0;
  };

  void Created() override;
  void Frame() override;
  void ChangeType(int32_t direction);
  void ChangeLevel(int32_t direction);
  void OnHoldStart(int32_t direction);

  AUTHORED(InputField, _nameField);
  AUTHORED(SceneObject, _openMark);
  AUTHORED(SceneObject, _closedMark);
  AUTHORED(ButtonProxy, _typeLeft);
  AUTHORED(ButtonProxy, _typeRight);
  AUTHORED(Text, _minLevelText);
  AUTHORED(ButtonProxy, _levelLeft);
  AUTHORED(ButtonProxy, _levelRight);
  SETTING(int32_t, _firstHoldStep, 2);
  SETTING(int32_t, _fastHoldStep, 4);
  SETTING(int32_t, _fastHoldAfter, 1);  // seconds until a held button uses `_fastHoldStep`

  std::optional<InputFieldValidator> _validator;
  std::optional<Hold> _hold;
  int32_t _type = 0, _minLevel = 0, _maxLevel = 1;
};

// A window with the fields for a guild's settings, and buttons that explain them.
class GuildSettingsWindow : public GuildDialog {
 public:
  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
  }
  AUTHORED(GuildEditWidget, guildEdit);

 protected:
  void OnCreated() override;

 private:
  struct TooltipLocale {
    std::string titleLocale;
    Ref<ButtonProxy> buttonProxy;
    FIELDS(titleLocale, buttonProxy)
  };
  SETTING(std::vector<TooltipLocale>, _tooltips);
};

class GuildCreateWindow final : public GuildSettingsWindow {
 public:
  Event<const GuildSettings&, std::optional<DealType>> onCreate;
  void Init(const std::string& currentGeo, int32_t maxLvl, const PriceContainer& soft,
            const PriceContainer& hard);

 private:
  void OnCreated() override;
  void OnCreate(std::optional<DealType> deal);

  AUTHORED(GuildInfoLabel, _geoFlag);
  AUTHORED(Text, _geoText);
  AUTHORED(SceneObject, _paidCreate);
  AUTHORED(BuyButton, _softCreateButton);
  AUTHORED(BuyButton, _hardCreateButton);
  AUTHORED(ButtonProxy, _freeCreateButton);
};

class GuildEditWindow final : public GuildSettingsWindow {
 public:
  Event<const GuildSettings&> onEdit;
  void Init(const GuildSettings& current, int32_t maxLvl);

 private:
  void OnCreated() override;
  Rank neededRank() const override { return Rank::leader; }

  AUTHORED(ButtonProxy, _editButton);
  GuildSettings _start;
};

class GuildRenameConfirmWindow final : public GuildDialog {
 public:
  Event<> onChangeNameConfirm;
  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
  }
  void Init(const std::string& newGuildName, const PriceContainer& price);

 private:
  void OnCreated() override;
  Rank neededRank() const override { return Rank::leader; }

  AUTHORED(Text, _question);
  AUTHORED(BuyButton, _renameButton);
};

}  // namespace guild_gui
