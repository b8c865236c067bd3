#pragma once

#include "libs/base/Enums.h"

namespace analytics {

// The types that the endpoint knows for custom parameters. `ui16` is an unsigned number of 16 bits, `i16` a
// signed one.
ENUM(IntPostfixTypeLimit, int32_t, ui8 = 0, ui16, i8, i16)
ENUM(LongPostfixTypeLimit, int32_t, ui32 = 0, ui64, i32, i64)
// A LongString may have 10,000 bytes, all other texts 500. The endpoint stores Pd texts in one dictionary for
// the project, and Td texts in one for each type of event.
ENUM(StringPostfixTypeLimit, int32_t, String = 0, LongString, Pd8, Pd16, Td8, Td16, Dict)
ENUM(StringArrayPostfixTypeLimit, int32_t, arrpd8 = 0, arrpd16, arrtd8, arrtd16)
ENUM(DateTimePostfixTypeLimit, int32_t, Date = 0, DateTime)
ENUM(SexTypeLimit, int32_t, Unknown = 0, Female, Male)
ENUM(MoneyPrecisions, int32_t, CountSymbolsAfterDot_1 = 1, CountSymbolsAfterDot_2, CountSymbolsAfterDot_3,
     CountSymbolsAfterDot_4, CountSymbolsAfterDot_5, CountSymbolsAfterDot_6)

}  // namespace analytics
