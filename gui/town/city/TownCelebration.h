/*
 * Declares the command, the view and the presenter that together show the fireworks. The command
 * carries the place from the view to the presenter, so neither needs a reference to the other.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/Command.h"
#include "core/commands/payloads/town/TownEnums.h"
#include "engine/scene/Component.h"
#include "gui/town/TownForward.h"

namespace town_gui {

struct EnableSaluteEffectRootCommand : Command<"bind.visual_effects.sulute_effect"> {
  Ref<SceneObject> root;
};

// Marks where the fireworks are shown.
class TownCelebrationView final : public Component {
 private:
  void Enabled() override;
};

// Shows fireworks over the town after a siege was won.
class TownCelebrationPresenter final : public BaseRKCommandSubscriber {
 public:
  // The template that is copied for the effect, and the result node whose event stops it.
  static constexpr std::string_view EFFECT_PATH = "VFX/Templates/Salut_Town", NODE_NAME = "all_win";

  explicit TownCelebrationPresenter(towndefence::ITownDefenceMetaManager& defenceManager);
  static void BindHandlers(Handlers& on);

 private:
  void OnEnableSaluteEffectRootCommand(const EnableSaluteEffectRootCommand& command);
  void OnDefenceStatusChanged(DefenceStatus status);
  void OnDefenceResultNodeRemoved(const std::string& node);
  // Needs _rootPos, since a new effect is created under it.
  void CelebrateIfWon();
  void StopFireworks();

  towndefence::ITownDefenceMetaManager& _defenceManager;
  // Null until the view's first command arrives.
  Ref<SceneObject> _rootPos;
  // Null until the first victory is celebrated.
  Ref<ParticleSystem> _effect;
};

}  // namespace town_gui
