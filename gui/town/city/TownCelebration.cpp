#include "gui/town/city/TownCelebration.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Effects.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "game/towndefence/TownDefenceMetaDataWrapper.h"

namespace town_gui {

using Self = TownCelebrationPresenter;

void TownCelebrationView::Enabled() {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(EnableSaluteEffectRootCommand{.root = &object()});
}

Self::TownCelebrationPresenter(towndefence::ITownDefenceMetaManager& defenceManager)
    : _defenceManager(defenceManager) {
  constexpr auto Persistent = TavrekEventListenerStrategy::Persistent;
  defenceManager.onResultNodeChanged.AddListener(this, &Self::OnDefenceResultNodeRemoved, Persistent);
  defenceManager.onStatusChanged.AddListener(this, &Self::OnDefenceStatusChanged, Persistent);
}

void Self::BindHandlers(Handlers& on) { on(&Self::OnEnableSaluteEffectRootCommand, CreateInstance); }

void Self::OnEnableSaluteEffectRootCommand(const EnableSaluteEffectRootCommand& command) {
  _rootPos = command.root;
  CelebrateIfWon();
}

void Self::OnDefenceStatusChanged(DefenceStatus status) {
  if (status != DefenceStatus::finish)
    StopFireworks();
  else if (_rootPos && _rootPos->isActive())
    CelebrateIfWon();
}

void Self::OnDefenceResultNodeRemoved(const std::string& node) {
  if (node == NODE_NAME) StopFireworks();
}

void Self::StopFireworks() {
  if (_effect) _effect->Stop();
}

void Self::CelebrateIfWon() {
  const towndefence::TownDefenceMetaDataWrapper* siege = _defenceManager.metaData();
  if (!siege || !siege->defenceResult || siege->defenceResult->victory != 1) return;
  if (!_effect) _effect = TheTemplates().Copy<ParticleSystem>(EFFECT_PATH, _rootPos);
  _effect->Play();
}

}  // namespace town_gui
