/*
 * Holds a fixed table of fragment snippets and hands out their text by name. Each snippet defines
 * shade() and declares only the uniforms of its own; uv, color, picture, pictureSize and extra
 * have to be declared by whatever is put in front of it. Colours stay premultiplied throughout, so
 * fading a pixel means multiplying all four channels, as Hole, Reveal and Dissolve do. Offsets
 * given in pixels are divided by pictureSize before they are added to uv.
 */
#include "engine/render/Shaders.h"

#include <utility>

namespace {

// Glow adds up 12 samples 30 degrees apart and divides by 8, so 6 opaque ones give 0.75 and 8
// already the full glow; Outline takes the strongest of 16, so one opaque sample is enough. Both
// show only where the picture itself lets something through. In Hole, _Size is half the opening:
// centre 0.5 and size 0.2 clear 0.3 to 0.7. In Dissolve, with _Width 0.1 and _Softness 1, a grain
// of 0.5 is whole at _Amount 0.5 and gone at 0.6. Add answers alpha 0, so premultiplied blending
// adds its light without covering what is behind.
constexpr std::pair<std::string_view, const char*> Shaders[] = {
    {"Sprite", "vec4 shade() { return texture(picture, uv) * color; }"},

    // The distance to the letter's edge is 0.5 on it and more inside; extra says where to cut and how steeply, so that
    // the edge is one screen pixel wide at every size.
    {"Text", "vec4 shade() { return color * clamp((texture(picture, uv).r - extra.x) * extra.y + 0.5, 0.0, 1.0); }"},

    {"Grey", R"(uniform vec4 _Amount;
vec4 shade() {
    vec4 c = texture(picture, uv) * color;
    return vec4(mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), _Amount.r), c.a);
})"},

    {"Add", "vec4 shade() { return vec4((texture(picture, uv) * color).rgb, 0.0); }"},

    {"Glow", R"(uniform vec4 _Color; uniform vec4 _Size;
vec4 shade() {
    vec4 c = texture(picture, uv);
    float around = 0.0;
    for (int i = 0; i < 12; ++i) {
        float angle = float(i) * 0.5236;
        around += texture(picture, uv + vec2(cos(angle), sin(angle)) * _Size.r / pictureSize).a;
    }
    around = min(1.0, around / 8.0) * _Color.a;
    return (c + vec4(_Color.rgb, 1.0) * around * (1.0 - c.a)) * color;
})"},

    {"Outline", R"(uniform vec4 _Color; uniform vec4 _Size;
vec4 shade() {
    vec4 c = texture(picture, uv);
    float around = 0.0;
    for (int i = 0; i < 16; ++i) {
        float angle = float(i) * 0.3927;
        around = max(around, texture(picture, uv + vec2(cos(angle), sin(angle)) * _Size.r / pictureSize).a);
    }
    return (c + vec4(_Color.rgb, 1.0) * _Color.a * around * (1.0 - c.a)) * color;
})"},

    {"Shine", R"(uniform vec4 _Progress; uniform vec4 _Width; uniform vec4 _Color;
vec4 shade() {
    vec4 c = texture(picture, uv);
    vec2 at = uv * pictureSize;
    float place = fract((at.x + at.y * 0.4) / 600.0 + 0.5 - _Progress.r);
    float light = smoothstep(_Width.r, 0.0, abs(place - 0.5)) * _Color.a;
    return vec4(c.rgb + _Color.rgb * light * c.a, c.a) * color;
})"},

    {"Dissolve", R"(uniform vec4 _Amount; uniform vec4 _Width; uniform vec4 _Softness; uniform vec4 _Color;
float noise(vec2 p) {
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    vec4 h = fract(sin(vec4(0.0, 1.0, 57.0, 58.0) + dot(i, vec2(1.0, 57.0))) * 43758.5453);
    return mix(mix(h.x, h.y, f.x), mix(h.z, h.w, f.x), f.y);
}
vec4 shade() {
    vec4 c = texture(picture, uv);
    vec2 at = uv * pictureSize;
    float grain = noise(at / 24.0) * 0.7 + noise(at / 9.0) * 0.3;
    float edge = grain - _Amount.r * (1.0 + _Width.r) + _Width.r;
    float kept = clamp(edge / max(_Softness.r * 0.1, 0.001) + 0.5, 0.0, 1.0);
    float burning = (1.0 - clamp((edge - _Width.r * 0.25) / max(_Width.r * 0.25, 0.001), 0.0, 1.0)) * _Color.a
        * step(0.001, _Amount.r);
    return vec4(mix(c.rgb, _Color.rgb * c.a, burning), c.a) * kept * color;
})"},

    {"Hole", R"(uniform vec4 _Center; uniform vec4 _Size; uniform vec4 _Softness;
vec4 shade() {
    vec2 d = abs(uv - _Center.xy) - _Size.xy;
    float outside = clamp(max(d.x, d.y) / max(_Softness.r, 0.0001), 0.0, 1.0);
    return texture(picture, uv) * color * outside;
})"},

    {"Bar", R"(uniform vec4 _StarAmount; uniform vec4 _GlowBarAmount; uniform vec4 _ImageFlash;
vec4 shade() {
    vec4 c = texture(picture, uv);
    vec2 at = uv * pictureSize;
    float stars = step(0.985, fract(sin(dot(floor(at / 6.0), vec2(12.9898, 78.233))) * 43758.5453));
    float glow = smoothstep(0.2, 0.0, abs(fract(at.x / 200.0) - _GlowBarAmount.r)) * 0.6;
    float light = stars * _StarAmount.r + glow * step(0.001, _GlowBarAmount.r) + _ImageFlash.r;
    return vec4(min(c.rgb + light * c.a, vec3(c.a)), c.a) * color;
})"},

    // Camera steps: the picture is the whole screen.
    {"Blur", R"(uniform vec4 _Direction;
vec4 shade() {
    vec2 pixel = _Direction.xy / pictureSize;
    return texture(picture, uv) * 0.227 + (texture(picture, uv + pixel * 1.385) + texture(picture, uv - pixel * 1.385)) * 0.3162
        + (texture(picture, uv + pixel * 3.231) + texture(picture, uv - pixel * 3.231)) * 0.0703;
})"},

    {"Shake", R"(uniform vec4 _Offset;
vec4 shade() { return texture(picture, clamp(uv + _Offset.xy, 0.0, 1.0)); })"},

    // Sways and jerks: _TimeX counts, _Value is how fast, _Value2 and _Value3 how far, _Envelope how much of all that.
    {"ShakeCameraMaterial", R"(uniform vec4 _TimeX; uniform vec4 _Value; uniform vec4 _Value2; uniform vec4 _Value3;
uniform vec4 _Envelope;
vec4 shade() {
    float t = _TimeX.r * _Value.r;
    vec2 offset = vec2(sin(t) + 0.5 * sin(t * 2.3 + 1.0), cos(t * 1.1) + 0.5 * sin(t * 1.9)) / 1.5;
    vec2 margin = vec2(_Value2.r, _Value3.r) * _Envelope.r;
    return texture(picture, mix(margin, 1.0 - margin, uv) + offset * margin);
})"},

    {"RealtimeBlur", R"(uniform vec4 _BlurSize;
vec4 shade() {
    vec2 d = _BlurSize.r / pictureSize;
    vec4 near = texture(picture, uv + vec2(d.x, 0.0)) + texture(picture, uv - vec2(d.x, 0.0))
        + texture(picture, uv + vec2(0.0, d.y)) + texture(picture, uv - vec2(0.0, d.y));
    vec4 far = texture(picture, uv + d) + texture(picture, uv - d)
        + texture(picture, uv + vec2(d.x, -d.y)) + texture(picture, uv + vec2(-d.x, d.y));
    return texture(picture, uv) * 0.25 + near * 0.125 + far * 0.0625;
})"},

    {"Ribbon", "vec4 shade() { return color * clamp(uv.x * 1.2, 0.0, 1.0); }"},

    {"Reveal", R"(uniform vec4 _Center; uniform vec4 _Progress;
vec4 shade() {
    vec2 d = (uv - _Center.xy) * vec2(pictureSize.x / pictureSize.y, 1.0);
    float radius = _Progress.r * 1.3;
    return texture(picture, uv) * color * clamp((length(d) - radius) * pictureSize.y * 0.5 + 0.5, 0.0, 1.0);
})"},
};

} // namespace

// Walks the table from the front, which is short enough for that. The match is exact and minds
// upper and lower case: "Grey" is found, "grey" is not, and an empty name gives null as no entry
// has one. The text is a literal, so the pointer stays valid for the whole run and must not be
// freed.
const char* FindShader(std::string_view name)
{
    // When changing the camera steps, keep their sums: the weights of Blur, 0.227 + 2 * 0.3162 + 2
    // * 0.0703, and of RealtimeBlur, 0.25 + 4 * 0.125 + 4 * 0.0625, come to 1, so the brightness
    // stays. ShakeCameraMaterial divides its waves by 1.5, their largest sum, so the sway never
    // exceeds the margin cut off for it.
    for (const auto& [known, text] : Shaders)
        if (known == name)
            return text;
    return nullptr;
}
