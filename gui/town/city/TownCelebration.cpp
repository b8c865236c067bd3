/*
 * Plays a particle effect in the town once a siege is won. The view sends its scene object in a
 * command when it is enabled; the presenter keeps it as the effect's parent and checks the siege's
 * result. The finish status triggers the same check, so the fireworks start whether the view or
 * the victory comes first.
 */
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

void TownCelebrationView::Enabled() {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(EnableSaluteEffectRootCommand{.root = &object()});
}

TownCelebrationPresenter::TownCelebrationPresenter(towndefence::ITownDefenceMetaManager& defenceManager)
    : _defenceManager(defenceManager) {
  constexpr auto Persistent = TavrekEventListenerStrategy::Persistent;
  defenceManager.onResultNodeChanged.AddListener(this, &TownCelebrationPresenter::OnDefenceResultNodeRemoved,
                                                 Persistent);
  defenceManager.onStatusChanged.AddListener(this, &TownCelebrationPresenter::OnDefenceStatusChanged,
                                             Persistent);
}

void TownCelebrationPresenter::BindHandlers(Handlers& on) {
  on(&TownCelebrationPresenter::OnEnableSaluteEffectRootCommand, CreateInstance);
}

void TownCelebrationPresenter::OnEnableSaluteEffectRootCommand(const EnableSaluteEffectRootCommand& command) {
  _rootPos = command.root;
  // The siege may have finished before the view was enabled, and then no change of status would
  // start the fireworks.
  CelebrateIfWon();
}

void TownCelebrationPresenter::OnDefenceStatusChanged(DefenceStatus status) {
  // Each status but finish ends the fireworks. At the finish they need a root that is known and
  // active; otherwise the check waits for the view's next command.
  if (status != DefenceStatus::finish)
    StopFireworks();
  else if (_rootPos && _rootPos->isActive())
    CelebrateIfWon();
}

void TownCelebrationPresenter::OnDefenceResultNodeRemoved(const std::string& node) {
  if (node == NODE_NAME) StopFireworks();
}

void TownCelebrationPresenter::StopFireworks() {
  if (_effect) _effect->Stop();
}

void TownCelebrationPresenter::CelebrateIfWon() {
  const towndefence::TownDefenceMetaDataWrapper* siege = _defenceManager.metaData();
  // Without siege data or a result there is nothing to celebrate, and a victory value other than 1
  // doesn't count as won.
  if (!siege || !siege->defenceResult || siege->defenceResult->victory != 1) return;
  // The effect is copied at the first win and kept, so later calls just play it again.
  if (!_effect) _effect = TheTemplates().Copy<ParticleSystem>(EFFECT_PATH, _rootPos);
  _effect->Play();
}

}  // namespace town_gui
