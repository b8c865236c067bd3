#pragma once

#include "game/scene/CharacterLooks.h"

namespace scene {

// The character that a preview shows: the template of the figure, and what it wears.
struct CharacterPreviewViewModel {
  using Gear = std::vector<inventory::InventoryItemInfo>;

  explicit CharacterPreviewViewModel(const CharacterLooks& character)
      : CharacterPreviewViewModel(character, character.inventory) {}
  // The character, but wearing `items` instead of his own gear.
  CharacterPreviewViewModel(const CharacterLooks& character, Gear items)
      : uid(character.uid),
        characterType(character.characterType),
        ident(character.name),
        inventory(std::move(items)),
        customisations(character.customisations) {
    if (characterType == CharacterType::champion) skeleton = character.skeleton;
    if (characterType == CharacterType::hero) inventoryColor = character.mainColor;
  }
  // A hero with looks that the player tries out, for example.
  CharacterPreviewViewModel(Gear items, customisation::CustomisationItems looks, std::string mainColor)
      : inventory(std::move(items)), customisations(std::move(looks)), inventoryColor(std::move(mainColor)) {}
  // A player's avatar.
  explicit CharacterPreviewViewModel(customisation::CustomisationItems looks)
      : customisations(std::move(looks)) {}

  void SetAdventureSkeleton() { skeleton = "Adventurer"; }
  void SetDialogueSkeleton() { skeleton = "HeroDialogueCharacter"; }

  uint32_t uid = 0;
  CharacterType characterType = CharacterType::hero;
  std::string ident;
  std::string skeleton = "HeroPreviewCharacter";
  Gear inventory;
  customisation::CustomisationItems customisations;
  bool inactive = false;
  std::string inventoryColor;
};

}  // namespace scene
