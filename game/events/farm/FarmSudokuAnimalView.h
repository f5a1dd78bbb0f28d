#pragma once

#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"

#include <string>

// An animal of the farm that lives and breathes, and has a voice of its own.
class FarmSudokuAnimalView : public Component {
public:
    void SetAnimal(const std::string& id);
    void PlayIdleLoop() { rigform->SetClip("idle", true); }
    bool IsBusy() const { return rigform->CurrentClip() != "idle"; }
    void PlayLookAround(); // unless it is busy
    void PlayShakeHead() { rigform->PlayThenLoop("active1", "idle"); }
    void SayHello();
    void SetOutline(std::shared_ptr<Material> outline) { rigform->SetMaterial(std::move(outline)); }
    Sequence PlayFound(); // leaps out of its bed, and says hello

private:
    Ref<Puppet> rigform;
    Ref<Text> letter; // for who has no picture
    std::string animalId = "chicken";

    FIELDS(FarmSudokuAnimalView, Component, rigform, letter)
};
