#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

// Lists that no presenter fills get copies of their cell, as its template has it.
namespace demo {

// In the running game: they scroll and are recycled.
void FillListsWithSamples(SceneObject& top);
// Price buttons ask for the amount and the resource that they show, if they show one.
void FillPricesWithSamples(SceneObject& top);
// For a picture without the game's code: the kit's rows and columns place them.
void LayOutSampleCells(SceneObject& top);

}  // namespace demo
