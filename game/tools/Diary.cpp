/*
 * Writes a timed log, a sound recording and sheets of pictures while the game runs. The script
 * step at the end hangs a Diary in the lasting tree and opens its files. From then on LateInFrame
 * follows sound, forms and taps on each frame, and on one frame in six looks whether the picture
 * moves and whether a tap would be taken. Those two answers feed three stretches of time, which
 * are written down when they end. WhenDestroyed ends what still runs, completes the sound's header
 * and saves the last sheet.
 */
#include "engine/audio/AudioDevice.h"
#include "engine/core/Format.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "engine/render/PictureSheet.h"
#include "engine/ui/Button.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/sound/SoundManager.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/screens/GlobalMaskPanel.h"

#include <algorithm>
#include <cstdlib>
#include <fstream>
#include <sstream>

// Notes what a player meets and when, so that a dull moment or a late sound is read instead of guessed:
//
//     diary walk.txt     from here on: forms that come and go, taps, sounds, and each half second in which nothing
//                        moves or takes a tap. What is heard lies beside it, in walk.txt.wav
//     diary walk.txt 0.5     also takes a picture each half second, forty on a sheet: walk.txt.00m20s.png and so on
namespace {

class Diary : public Component {
public:
    void Open(const std::string& file, double secondsBetweenPictures)
    {
        name = file;
        pause = secondsBetweenPictures;
        notes.open(file);
        recording.open(file + ".wav", std::ios::binary);
        if (!notes || !recording)
            throw std::runtime_error("Could not write " + file);
        // Holds the place at the front of the file, with a length of zero for now; the samples
        // follow behind it.
        WriteHeader();
        begin = Clock::Get().RealTime();
    }

private:
    // A stretch of time in which something was missing.
    struct Lack {
        const char* what;
        // Negative while nothing is missing; otherwise the time at which it began to be missing.
        double since = -1;
    };
    static constexpr double Noticeable = 0.5; // seconds
    static constexpr int FramesBetweenLooks = 6;

    void LateInFrame() override
    {
        Listen();
        NoteForms();
        NoteTap();
        Record();
        if (Clock::Get().FrameCount() % FramesBetweenLooks != 0)
            return;
        // DoesPictureMove must run before KeepPicture, which puts the picture just taken on the
        // sheet. Pictures therefore come only at a look: the pause is the least time between two,
        // not the exact one.
        const bool moves = DoesPictureMove(), answers = TakesTaps();
        if (pause > 0 && Now() >= nextPicture)
            KeepPicture();
        Follow(nothing, !moves && !answers);
        Follow(still, !moves);
        Follow(deaf, !answers);
    }

    void WhenDestroyed() override
    {
        // Ends the stretches that still run; otherwise a standstill that lasts until the end would
        // never be noted.
        for (Lack* lack : {&nothing, &still, &deaf})
            Follow(*lack, false);
        WriteHeader(); // now that its length is known
        SaveSheet();
    }

    double Now() const { return Clock::Get().RealTime() - begin; }
    void Note(double time, std::string_view text) { notes << Format("{0:0.00}  {1}\n", time, text) << std::flush; }
    void NoteSound(const std::string& name) { Note(Now(), "        ♪ " + name); }

    // Each frame, since after a night the game begins anew, and its sounds with it.
    void Listen()
    {
        Event<const std::string&>& sounds = GameFrameworkEntry::GetModule<SoundManager>().Began;
        // Removing before adding keeps it at one subscription, whether the manager is still the
        // same or a new one.
        sounds.Remove({this, &Diary::NoteSound});
        sounds.Add({this, &Diary::NoteSound});
    }

    void NoteForms()
    {
        std::vector<std::string> now;
        for (const UIForm* form : GameManager::UI().GetAllLoadedUIForms())
            if (form->IsActiveInTree())
                now.push_back(form->UIFormName());
        // Sorted for the binary searches below, and so that a mere change of order is no news. A
        // second form with a name that is already there changes the list but gets no line.
        std::ranges::sort(now);
        if (now == forms)
            return;
        for (const std::string& name : now)
            if (!std::ranges::binary_search(forms, name))
                Note(Now(), "    + " + name);
        for (const std::string& name : forms)
            if (!std::ranges::binary_search(now, name))
                Note(Now(), "    - " + name);
        forms = std::move(now);
    }

    void NoteTap()
    {
        if (!Pointer::Get().WentDown())
            return;
        const SceneObject* under = Pointer::Get().Under(Pointer::Get().Screen());
        // A tap often lands on a picture or text inside a button, so the button above it gives the
        // name; without one, the object itself does.
        const Button* button = under ? under->GetAbove<Button>() : nullptr;
        Note(Now(), "tap " + (button ? button->Name() : under ? under->Name() : "nothing"));
    }

    void Follow(Lack& lack, bool isMissing)
    {
        // A stretch begins with the first look that misses something and is written only when it
        // is over, under the time it began. Missing from 12.30 to 13.10 gives a line at 12.30 with
        // "for 0.8 s", which may stand below later times. One shorter than Noticeable is dropped.
        if (isMissing && lack.since < 0)
            lack.since = Now();
        if (isMissing || lack.since < 0)
            return;
        if (const double length = Now() - lack.since; length >= Noticeable)
            Note(lack.since, Format("            {0} for {1:0.0} s", lack.what, length));
        lack.since = -1;
    }

    // What is smaller than a thousandth of the picture, nobody waits for.
    bool DoesPictureMove()
    {
        constexpr int Visible = 10;
        Picture picture = Engine::Get().Screenshot();
        size_t changed = 0;
        // Compares one byte of the four in each pixel. On the first look there is no earlier
        // picture, so the loop does not run and the answer is that nothing moves.
        for (size_t i = 0; i < std::min(picture.pixels.size(), seen.pixels.size()); i += 4)
            changed += std::abs(picture.pixels[i + 1] - seen.pixels[i + 1]) > Visible;
        // The size counts bytes, four to a pixel: a picture of 1000 x 1000 has 4,000,000, so more
        // than 1000 changed pixels are needed, a thousandth of them.
        const bool moves = changed * 4000 > picture.pixels.size();
        seen = std::move(picture);
        return moves;
    }

    void KeepPicture()
    {
        constexpr int InARow = 10, OnASheet = 40;
        if (pictures == 0)
            sheetBegan = Now();
        if (pictures % InARow == 0)
            sheet.BeginRow();
        // A copy, because the next look still compares with what was seen.
        sheet.Add(Picture(seen));
        nextPicture = Now() + pause;
        if (++pictures == OnASheet)
            SaveSheet();
    }

    void SaveSheet()
    {
        if (pictures == 0)
            return;
        // Named for its first picture: one taken at 80.7 s gives 01m20s.
        const int second = static_cast<int>(sheetBegan);
        sheet.Save(Format("{0}.{1:00}m{2:00}s.png", name, second / 60, second % 60));
        sheet = {};
        pictures = 0;
    }

    static bool TakesTaps()
    {
        // Tiles are no buttons, so a level that waits for one is asked about separately.
        if (Finger::IsLevelWaiting())
            return true;
        for (const SceneObject* root : {&Scene::Get().Root(), &Scene::Get().Lasting()})
            for (const Button* button : root->GetAllBelow<Button>())
                if (button->IsInteractable() && !button->GetAbove<GlobalMaskPanel>() && Finger::Reaches(*button))
                    return true;
        return false;
    }

    void Record()
    {
        const std::vector<int16_t>& heard = AudioDevice::Get().Unheard();
        // The samples that should exist by now, two for each moment, left and right. What was
        // heard is written first and silence fills the gap: with 1.5 s gone and 1 s of sound in
        // the file, half a second of zeros follows. This keeps a place in the recording in step
        // with the times in the notes.
        const auto due = static_cast<size_t>(Now() * AudioDevice::SilentRate) * 2;
        Append(heard.data(), heard.size());
        const std::vector<int16_t> silence(due > samples ? due - samples : 0);
        Append(silence.data(), silence.size());
    }

    void Append(const int16_t* sound, size_t count)
    {
        recording.write(reinterpret_cast<const char*>(sound), static_cast<std::streamsize>(count * sizeof(int16_t)));
        samples += count;
    }

    void WriteHeader()
    {
        // Written to the file as it lies in memory, so order and widths matter. The fields fall on
        // their natural borders and leave no gaps: 44 bytes in all.
        struct {
            char riff[4]{'R', 'I', 'F', 'F'};
            uint32_t rest;
            char wave[8]{'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
            uint32_t formatLength = 16;
            uint16_t isPlain = 1, channels = 2;
            uint32_t rate = AudioDevice::SilentRate, bytesASecond = AudioDevice::SilentRate * 4;
            uint16_t bytesAMoment = 4, bits = 16;
            char data[4]{'d', 'a', 't', 'a'};
            uint32_t length;
        } header;
        header.length = static_cast<uint32_t>(samples * sizeof(int16_t));
        // The count of bytes after this field, so without the first 8: the length plus 36.
        header.rest = header.length + sizeof(header) - 8;
        // Leaves the writing position just behind the header. That suits the start, but sound
        // appended after the last call would overwrite the beginning.
        recording.seekp(0);
        recording.write(reinterpret_cast<const char*>(&header), sizeof(header));
    }

    std::ofstream notes, recording;
    double begin = 0;
    size_t samples = 0;
    std::string name;
    double pause = 0, nextPicture = 0, sheetBegan = 0;
    PictureSheet sheet;
    int pictures = 0; // on the sheet
    Picture seen;
    std::vector<std::string> forms;
    Lack nothing{"NOTHING MOVES OR ANSWERS"}, still{"nothing moves"}, deaf{"no tap is taken"};

    FIELDS(Diary, Component)
};

const Registration diary = Script::OwnSteps.Add(0, "diary", [](Engine& engine, const std::string& words) {
    std::string file;
    double pause = 0;
    // Without a second word the pause is zero, and no pictures are taken.
    std::istringstream(words) >> file >> pause;
    engine.scene.Lasting().AddChild("Diary").Add<Diary>().Open(file, pause);
});

} // namespace
