/*
 * Keeps the members, shared skill effects, consumable and hazards of a run in step while it is
 * prepared. A member's shared effects go into one of two containers, for the team or for the run,
 * and the team's container calls back to change the other members. Subscriptions report later
 * changes of a member's effects until he leaves. Whether a hazard is active isn't stored but
 * worked out on request from the members, the consumable and the run's effects.
 */
#include "game/dungeons/team/PendingRun.h"

#include <algorithm>

#include "game/data/dungeons/HazardTemplate.h"
#include "game/data/heroes/PerkTemplate.h"
#include "game/heroes/Character.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

using heroes::Character;
using heroes::SkillContainer;
using heroes::SkillEffectPtr;

namespace {

// The character's skill effects that act on the whole team or the run. They include effects that he has
// received from other members of the team.
std::vector<SkillEffectPtr> SharedEffectsOf(const Character& character) {
  return character.skills().GrabEffectsForScope(SkillScope::Team | SkillScope::Run);
}

bool CountersHazards(const inventory::ConsumableWrapper& consumable) {
  return consumable.extras().type == ConsumableType::deactivate_hazzards;
}

}  // namespace

// Members leave first, through RemoveMember, so that they lose the team's effects and their
// subscriptions to this run; clearing the vector alone would leave both behind. The containers are
// emptied after that, since they can still hold other effects, such as that of the consumable. The
// loops take the last element each time because removal changes the lists.
void PendingRun::ClearRun() {
  while (!_members.empty()) RemoveMember(*_members.back());
  for (SkillContainer* container : {&_skillContainer, &_runModifiers.container})
    while (!container->effects().empty()) container->RemoveEffect(container->effects().back());
  _consumable.reset();
  _hazards.clear();
}

// ---- the team

bool PendingRun::HasMember(uint32_t uid) const {
  return std::ranges::count(_members, uid, &Character::uid) > 0;
}

void PendingRun::AddMember(Member character) {
  // A character in several slots joins once; otherwise he would be subscribed twice.
  if (HasMember(character->uid())) return;
  character->PrintStats();
  SkillContainer& skills = character->skills();
  // Only effects of his own may enter the run. One that he received from somebody else doesn't
  // belong to him, and RemoveMember wouldn't take it out again.
  for (const SkillEffectPtr& effect : SharedEffectsOf(*character))
    if (skills.IsFromTheSameSource(effect->source)) AddExternalEffect(effect);
  PassOnTeamEffects(*character);
  // Subscribing comes after PassOnTeamEffects, so the effects he has just received aren't reported
  // back as new ones.
  skills.onSkillEffectAdded.Add(this, &PendingRun::AddExternalEffect);
  skills.onSkillEffectRemoved.Add(this, &PendingRun::RemoveExternalEffect);
  _members.push_back(character);
  character->PrintStats();
}

void PendingRun::RemoveMember(const Character& character) {
  auto found = std::ranges::find(_members, character.uid(), &Character::uid);
  if (found == _members.end()) return;
  // This copy keeps the character alive after the erase, as the vector may hold the last other
  // reference to him.
  const Member member = *found;
  _members.erase(found);
  SkillContainer& skills = member->skills();
  // The order of these steps matters. If he were still subscribed, clearing the effects he
  // received could take them out of the run, although they belong to other members. They must be
  // gone before SharedEffectsOf is called, so that it returns just his own, which then leave the
  // run with him.
  skills.onSkillEffectAdded.Remove(this, &PendingRun::AddExternalEffect);
  skills.onSkillEffectRemoved.Remove(this, &PendingRun::RemoveExternalEffect);
  skills.ClearOuterEffects();
  for (const SkillEffectPtr& effect : SharedEffectsOf(*member)) RemoveExternalEffect(effect);
}

// ---- effects

SkillContainer* PendingRun::ContainerFor(const heroes::SkillEffect& effect) {
  if (effect.targetScope == SkillScope::Run) return &_runModifiers.container;
  return effect.targetScope == SkillScope::Team ? &_skillContainer : nullptr;
}

void PendingRun::AddExternalEffect(const SkillEffectPtr& effect) {
  RemoveExternalEffect(effect);
  if (SkillContainer* container = ContainerFor(*effect)) container->AddEffect(effect);
}

void PendingRun::RemoveExternalEffect(const SkillEffectPtr& effect) {
  if (SkillContainer* container = ContainerFor(*effect)) container->RemoveEffect(effect);
}

bool PendingRun::CheckHasDebuffFor(SkillFunc func) const {
  return _skillContainer.HasNegativeFuncFor(func) || _runModifiers.container.HasNegativeFuncFor(func);
}

// Gives a character the skill effects for the team, except his own and those that he already has.
void PendingRun::PassOnTeamEffects(Character& member) const {
  for (const SkillEffectPtr& effect : _skillContainer.effects())
    if (!member.skills().IsFromTheSameSource(effect->source)) member.skills().AddEffect(effect);
}

void PendingRun::ExecuteSkillEffect(const heroes::SkillEffect&) {
  for (const Member& member : _members) PassOnTeamEffects(*member);
}

void PendingRun::RemoveSkillEffect(const heroes::SkillEffect& skillEffect) {
  for (const Member& member : _members) {
    SkillContainer& skills = member->skills();
    // The effect is searched by address, so an equal effect held as another object isn't touched.
    // The member from whom it comes keeps it: it leaves the team, not its owner.
    auto held = std::ranges::find(skills.effects(), &skillEffect, &SkillEffectPtr::get);
    if (held != skills.effects().end() && !skills.IsFromTheSameSource(skillEffect.source))
      skills.RemoveEffect(*held);
  }
}

bool PendingRun::SetConsumable(const inventory::ConsumableWrapper& consumable, const Effect& effect) {
  if (_consumable) {
    CustomLog::LogError("Only one consumable supported for team");
    return false;
  }
  // Such a consumable would do nothing in a run without hazards, so add the hazards before it.
  if (CountersHazards(consumable) && _hazards.empty()) return false;
  _consumable = consumable;
  if (effect) AddExternalEffect(effect);
  return true;
}

void PendingRun::RemoveConsumable(const inventory::ConsumableWrapper& consumable, const Effect& effect) {
  // This also covers a run without a consumable, since an empty optional differs from any value. A
  // different consumable can't take out the current one or its effect.
  if (_consumable != consumable) return;
  if (effect) RemoveExternalEffect(effect);
  _consumable.reset();
}

bool PendingRun::consumableCountersHazards() const { return _consumable && CountersHazards(*_consumable); }

// ---- hazards

void PendingRun::AddHazards(std::span<const HazardTemplate* const> templates) {
  _hazards.insert(_hazards.end(), templates.begin(), templates.end());
}

std::vector<PendingRun::Hazard> PendingRun::hazards() const {
  std::vector<Hazard> hazards;
  // Skill effects counter this many hazards: the first ones that neither the consumable nor a perk counters.
  int64_t spare = _runModifiers.additionalDeactivateHazards();
  // `spare` is tested last and goes down only for hazards that nothing else counters. With three
  // hazards, a perk against the first and one spare, the second uses the spare and the third stays
  // uncountered.
  for (const HazardTemplate* hazard : _hazards) {
    const bool isCountered =
        consumableCountersHazards() ||
        std::ranges::any_of(_members,
                            [&](const Member& member) { return member->CanAffectHazard(*hazard); }) ||
        spare-- > 0;
    // A usual hazard is active until it is countered. If `activate` is `disable`, it is the other
    // way round: countering makes it active.
    hazards.push_back({hazard, isCountered == (hazard->activate == HazardTemplate::ActiveState::disable)});
  }
  return hazards;
}

bool PendingRun::IsHazardActive(const HazardTemplate& hazard) const {
  // The whole list is needed, because the hazards before this one may use up the spare counters. A
  // hazard that isn't in the run gives false.
  for (const Hazard& held : hazards())
    if (held.template_->name == hazard.name) return held.active;
  return false;
}

bool PendingRun::CanBlockSomeDungeonHazard(const heroes::PerkSlot& perkSlot) const {
  return perkSlot.perk && std::ranges::any_of(_hazards, [&](const HazardTemplate* hazard) {
           return hazard->IsClosedBy(perkSlot.perk->name);
         });
}

}  // namespace dungeons
