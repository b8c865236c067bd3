/*
 * Names the dictionary interfaces of the static data in one type list, so that code can run the
 * same step for each without repeating the names. A visitor passed to ForEach gets an interface as
 * a template argument, not as an object, and can choose at compile time what to do with it.
 * DataServices::RegisterServices uses this to register an implementation for each, so an interface
 * left out of the list isn't registered there. The header of each listed interface is included
 * because a visitor may look inside the type, for example for a nested Template.
 */
#pragma once

#include "game/data/achievements/IAchievementGroupsLibrary.h"
#include "game/data/achievements/IAchievementLibrary.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/craft/IBlueprintMilestoneVisual.h"
#include "game/data/craft/IBlueprintTalentIndicatorLibrary.h"
#include "game/data/craft/ISkillTreeLibrary.h"
#include "game/data/customisation/ICustomisationItemsLibrary.h"
#include "game/data/customisation/ICustomisationLibrary.h"
#include "game/data/dungeons/IDungeonLevelInfoLibrary.h"
#include "game/data/dungeons/IDungeonLibrary.h"
#include "game/data/dungeons/IHazardLibrary.h"
#include "game/data/games/IRunGameSettingsLibrary.h"
#include "game/data/games/IShellGameLibrary.h"
#include "game/data/games/IWagonGameLibrary.h"
#include "game/data/guild/IGeoDict.h"
#include "game/data/guild/IGuildDict.h"
#include "game/data/heroes/IBuffLibrary.h"
#include "game/data/heroes/IChampionLibrary.h"
#include "game/data/heroes/IHeroClassLibrary.h"
#include "game/data/heroes/IPerkLibrary.h"
#include "game/data/heroes/ISkillLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/data/items/IMiscItemsLibrary.h"
#include "game/data/items/IReagentLibrary.h"
#include "game/data/offers/IOffersShowCaseLayoutDict.h"
#include "game/data/player/IFeatureUnlockLibrary.h"
#include "game/data/player/IIndustryLibrary.h"
#include "game/data/player/IPlayerLevelsDict.h"
#include "game/data/player/IPrestigeLibrary.h"
#include "game/data/player/IResourcePacksLibrary.h"
#include "game/data/player/IResourcesLibrary.h"
#include "game/data/player/ISlotLibrary.h"
#include "game/data/player/IWorkerLibrary.h"
#include "game/data/settings/ICurrencySettingsDict.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/data/shop/ICustomerLibrary.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/shop/IMapLibrary.h"
#include "game/data/shop/ISurfaceKitsLibrary.h"
#include "game/data/shop/IWallItemLibrary.h"
#include "game/data/town/IOutpostLibrary.h"
#include "game/data/town/ITownBuildingsLibrary.h"
#include "game/data/town/ITownDefenceLibrary.h"
#include "game/data/town/ITownDefencePresetsLibrary.h"

namespace data {

// Holds no data: the list exists only as template arguments. ForEach is a fold over the comma
// operator, so the calls run one after the other from left to right: DictionaryList<A, B> visits
// A, then B. They share one visitor, so what it captures by reference carries over from call to
// call. The interface is spelled out in the call because no function argument could deduce it. An
// empty list does nothing.
template <class... Interfaces>
struct DictionaryList {
  // Calls `visit`, a lambda `[]<class Interface>() { … }`, for each interface.
  static void ForEach(auto visit) { (visit.template operator()<Interfaces>(), ...); }
};

// All dictionaries of the game. For a single one, include the header of its interface instead.
using AllDictionaries = DictionaryList<
    ISettingsDict, ISlotLibrary, IResourcesLibrary, IResourcePacksLibrary, IFeatureUnlockLibrary,
    IWorkerLibrary, IIndustryLibrary, IMapLibrary, IMapItemLibrary, ISurfaceKitsLibrary, IWallItemLibrary,
    ICustomerLibrary, IBlueprintLibrary, IBlueprintMilestoneVisual, IBlueprintTalentIndicatorLibrary,
    ISkillTreeLibrary, IInventoryLibrary, IReagentLibrary, IMiscItemsLibrary, IBuffLibrary, IHeroClassLibrary,
    IChampionLibrary, IPerkLibrary, ISkillLibrary, IDungeonLibrary, IDungeonLevelInfoLibrary, IHazardLibrary,
    IAchievementLibrary, IAchievementGroupsLibrary, ITownBuildingsLibrary, IGuildDict, IOutpostLibrary,
    IRunGameSettingsLibrary, IWagonGameLibrary, ITownDefenceLibrary, ITownDefencePresetsLibrary,
    ICustomisationLibrary, ICustomisationItemsLibrary, ICurrencySettingsDict, IPlayerLevelsDict,
    IPrestigeLibrary, IGeoDict, IShellGameLibrary, IOffersShowCaseLayoutDict>;

}  // namespace data
