#include "engine/render/ShaderText.h"

// A camera's picture that sways and jerks: _TimeX counts, _Value is how fast, _Value2 and _Value3 how far as parts of
// the screen, _Envelope how much of all that.
SHADER(ShakeCameraMaterial, R"(
uniform vec4 _TimeX;
uniform vec4 _Value;
uniform vec4 _Value2;
uniform vec4 _Value3;
uniform vec4 _Envelope;

vec4 shade()
{
    float t = _TimeX.r * _Value.r;
    vec2 offset = vec2(sin(t) + 0.5 * sin(t * 2.3 + 1.0), cos(t * 1.1) + 0.5 * sin(t * 1.9)) / 1.5;
    vec2 margin = vec2(_Value2.r, _Value3.r) * _Envelope.r;
    return pixel(mix(margin, 1.0 - margin, uv) + offset * margin);
}
)")
