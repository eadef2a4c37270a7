uniform sampler2D picture;
uniform vec2 pixel; // the size of one, as a share of the picture

in vec2 at;

out vec4 result;

float brightness(vec3 c) { return dot(c, vec3(0.3, 0.59, 0.11)); }

vec3 sampled(vec2 offset) { return texture(picture, at + offset * pixel).rgb; }

// Smooths steps along edges: mixes along the edge where brightness jumps across it.
void main()
{
    vec3 middle = sampled(vec2(0));
    float m = brightness(middle);
    float a = brightness(sampled(vec2(-0.5, -0.5)));
    float b = brightness(sampled(vec2(0.5, -0.5)));
    float c = brightness(sampled(vec2(-0.5, 0.5)));
    float d = brightness(sampled(vec2(0.5, 0.5)));
    float least = min(m, min(min(a, b), min(c, d)));
    float most = max(m, max(max(a, b), max(c, d)));
    result = vec4(middle, 1);
    if (most - least < max(0.03, most * 0.08))
        return;

    vec2 along = vec2(c + d - a - b, a + c - b - d);
    along /= min(abs(along.x), abs(along.y)) + 0.03 * (a + b + c + d) + 0.01;
    along = clamp(along, -6.0, 6.0);
    vec3 near = 0.5 * (sampled(along * -0.1667) + sampled(along * 0.1667));
    vec3 wide = 0.5 * near + 0.25 * (sampled(along * -0.5) + sampled(along * 0.5));
    float w = brightness(wide);
    result.rgb = w < least || w > most ? near : wide;
}
