#pragma once

#include "libs/base/Namespaces.h"

namespace engine {
class SceneObject;
}

// Fills lists that have no presenter with copies of their cell, as its template has it.
namespace demo {

// For the running game: the lists scroll and their cells are reused.
void FillListsWithSamples(SceneObject& top);
// Writes an amount and a resource into price buttons, as far as they show them.
void FillPricesWithSamples(SceneObject& top);
// For a picture without the game's code: the kit's rows and columns place them.
void LayOutSampleCells(SceneObject& top);

}  // namespace demo
