/*
 * Gives a difficulty the same look wherever it is shown: its localised name in its own colour,
 * with its icon. The capitalized flag goes into the choice of the text key, and the text itself is
 * not altered.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/LocalizationUtils.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"

namespace dungeons_gui {

inline void ShowDifficulty(const Ref<Text>& name, const Ref<Image>& icon, Difficulty difficulty,
                           bool capitalized) {
  name->SetText(Localized(LocalizationUtils::GetDifficultyKey(NameOf(difficulty), capitalized)));
  name->SetColor(GUIConstants::GetDifficultyColor(difficulty));
  GUIConstants::LoadDifficultyIcon(icon, difficulty);
}

}  // namespace dungeons_gui
