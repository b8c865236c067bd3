#pragma once

namespace engine {

// A part of the interface that can be faded: a picture, a text, or a group of them.
class Fading {
 public:
  virtual float alpha() const = 0;
  virtual void SetAlpha(float alpha) = 0;

 protected:
  ~Fading() = default;
};

}  // namespace engine
