#pragma once

namespace core {
class IIoC;
}  // namespace core

namespace buffs {

// An IBuffStrategy for each of the kinds in BuffTargets.h.
void RegisterBuffStrategies(core::IIoC& ioc);

}  // namespace buffs
