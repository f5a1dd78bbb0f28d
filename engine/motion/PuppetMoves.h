#pragma once

// The moves every clip may use by name, written as clips are: "move", its name, its usual amount, its usual length as
// a part of which its times are given. A length of 0 is that of the clip, for moves that go round. What has a star is
// multiplied by the amount; the rest is as it is.
inline constexpr const char CommonMoves[] = R"(
# --- round and round
move breathe 0.03 0
    scale*   0:0 0.5:1 1:0
move sway 4 0
    turn*    0:0 OutSine 0.25:1 0.75:-1 InSine 1:0
move bob 12 0
    y*       0:0 0.5:1 1:0
move drift 10 0
    x*       0:0 OutSine 0.25:1 0.75:-1 InSine 1:0
move spin 360 0
    turn*    0:0 Linear 1:1
move flip 1 0
    scalex   0:1 0.5:-1 1:1
move blink 0.5 0
    alpha*   0:0 0.5:-1 1:0
move twinkle 90 0
    scale    0:0 OutSine 0.4:1 InSine 1:0
    turn*    0:0 Linear 1:1
    alpha    1

# --- coming
move pop 1 0.35
    scale    0:0.6 OutBack 1:1
    alpha    0:0 OutQuad 0.4:1
move grow 1 0.4
    scale    0:0 OutBack 1:1
move drop 500 0.6
    y*       0:1 InQuad 0.5:0
    scalex   0:0.92 Linear 0.5:0.92 OutQuad 0.62:1.15 0.8:0.97 1:1
    scaley   0:1.08 Linear 0.5:1.08 OutQuad 0.62:0.82 0.8:1.04 1:1
    alpha    0:0 Linear 0.08:1
move rise 120 0.45
    y*       0:-1 OutBack 1:0
    alpha    0:0 OutQuad 0.4:1
move slide -300 0.45
    x*       0:1 OutBack 1:0
    alpha    0:0 OutQuad 0.3:1
move fadein 1 0.2
    alpha    0:0 Linear 1:1

# --- going
move fadeout 1 0.2
    alpha    0:1 Linear 1:0
move vanish 1 0.3
    scale    0:1 OutQuad 0.35:1.14 InQuad 1:0
move fall 900 0.6
    y*       0:0 OutQuad 0.2:0.05 InQuad 1:-1
    alpha    0:1 Linear 0.8:1 Linear 1:0

# --- here
move punch 0.18 0.4
    scale*   0:0 OutQuad 0.22:1 0.5:-0.45 0.75:0.18 1:0
move squash 0.16 0.4
    scalex*  0:0 OutQuad 0.2:1 0.48:-0.45 0.75:0.15 1:0
    scaley*  0:0 OutQuad 0.2:-1 0.48:0.5 0.75:-0.15 1:0
move hop 60 0.75
    y*       0:0 Hold 0.2:0 OutQuad 0.46:1 InQuad 0.72:0
    scalex   0:1 OutQuad 0.16:1.1 0.3:0.94 0.46:1 0.7:0.95 OutQuad 0.78:1.12 0.9:0.98 1:1
    scaley   0:1 OutQuad 0.16:0.87 0.3:1.08 0.46:1 0.7:1.06 OutQuad 0.78:0.86 0.9:1.03 1:1
move shake 10 0.5
    turn*    0:0 OutSine 0.1:0.8 0.26:-1 0.43:0.8 0.6:-0.55 0.77:0.3 0.9:-0.1 1:0
move rattle 8 0.4
    x*       0:0 OutSine 0.1:0.8 0.26:-1 0.43:0.8 0.6:-0.55 0.77:0.3 0.9:-0.1 1:0
move nod 12 0.5
    turn*    0:0 0.2:0.25 0.5:-1 0.8:0.12 1:0
move press 0.12 0.3
    scale*   0:0 OutQuad 0.35:-1 0.8:0.25 1:0
move flash 1 0.4
    alpha    0:0 OutQuad 0.25:1 1:0
move ripple 2 0.5
    scale*   0:-0.8 OutQuad 1:0
    alpha    0:0 Linear 0.02:1 InQuad 1:0
)";
