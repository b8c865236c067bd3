#pragma once

namespace core {
class IIoC;
}  // namespace core

namespace buffs {

void RegisterBuffStrategies(core::IIoC& ioc);

}  // namespace buffs
