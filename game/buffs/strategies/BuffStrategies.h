#pragma once

namespace core {
class IIoC;
}  // namespace core

namespace buffs {

// Registers an IBuffStrategy for each kind of target in BuffTargets.h.
void RegisterBuffStrategies(core::IIoC& ioc);

}  // namespace buffs
