#pragma once

#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"

// Effects that only a picture would show. They take all calls, and last as long as they should.
namespace engine {

// A cloud of sparks, smoke or coins.
class ParticleSystem : public Component {
 public:
  struct Particle {
    Vector3 velocity;
    Vector4 customData;
  };

  // By default with those below its object.
  void Play(bool withChildren = true);
  void Stop(bool withChildren = true);
  void Clear(bool withChildren = true);
  void Emit(int count);

  bool isPlaying() const;
  float time() const;  // seconds that it has played, at most its duration
  float duration() const { return _duration; }
  // Those that Emit made.
  std::vector<Particle>& particles() { return _particles; }

 protected:
  void Enabled() override;
  void Disabled() override { Stop(false); }

 private:
  // Does the same to all that a call is meant for.
  template <class Call>
  void ForEach(bool withChildren, const Call& call);

  SETTING(float, _duration, 1);
  SETTING(bool, _loops, false);
  SETTING(bool, _autoPlay, true);  // whenever the object is switched on

  bool _playing = false;
  double _startedAt = 0;
  float _playedFor = 0;  // when it was stopped
  std::vector<Particle> _particles;
};

// A line through points.
class LineRenderer : public Component {
 public:
  std::vector<Vector3> points;
  SETTING(Color, startColor);
  SETTING(Color, endColor);
};

// The trace that a moving object leaves behind.
class TrailRenderer : public Component {
 public:
  void AddPoint(const Vector3& point) { _points.push_back(point); }
  void Clear() { _points.clear(); }
  const std::vector<Vector3>& points() const { return _points; }

 private:
  std::vector<Vector3> _points;
};

}  // namespace engine
