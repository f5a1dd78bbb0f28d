#pragma once

// The logic behind a service. GameFrameworkEntry makes it on the first request and updates it once a frame, higher
// priorities first.
class GameFrameworkModule {
public:
    virtual ~GameFrameworkModule() = default;
    virtual int Priority() const { return 0; }
    virtual void Update(float elapseSeconds, float realElapseSeconds) = 0;
    virtual void Shutdown() = 0;
};
