#pragma once

// Include this file to format texts and numbers in the interface, without the prefix `localisation::`:
//
//   _title->SetText(Localized(LocalizationUtils::GetRewardNameKey(reward)));
//   _left->SetText(Localized("gui/window/craft/left", left, all));
//   _count->SetText(TextValueFormatter::FormatNumerical(count, {.shortValue = true}));

#include "core/localisation/ILocalization.h"
#include "core/localisation/Localized.h"
#include "core/localisation/StringInjectExtension.h"
#include "core/localisation/TextValueFormatter.h"
#include "game/data/LocalizationUtils.h"

namespace gui {
using namespace localisation;
}
