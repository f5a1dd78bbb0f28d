#pragma once

#include "engine/motion/Puppet.h"

// A small coin that spins while it flies.
class RotateCoin : public Component {
public:
    void OnShow(); // grows out of nothing
    void OnHide() { SetActive(false); }

private:
    Ref<Puppet> coin;

    FIELDS(RotateCoin, Component, coin)
};
