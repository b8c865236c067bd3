/*
 * Derives a buff's key from its source and template name, and hashes texts into numeric codes, so
 * that equal texts give equal codes.
 */
#include "game/buffs/Buff.h"

#include "core/utils/SourceIdents.h"
#include "engine/device/Digests.h"
#include "game/data/heroes/BuffTemplate.h"

namespace buffs {

std::string Buff::key() const { return SourceIdents::CombineName(sourceIdent, template_->name); }

int32_t Buff::CreateUId() const { return int32_t(StableHash(key())); }

int32_t Buff::CreateSourceIdentCode(std::string_view sourceIdent) { return int32_t(StableHash(sourceIdent)); }

}  // namespace buffs
