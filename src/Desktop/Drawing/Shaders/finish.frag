uniform sampler2D picture;
uniform vec2 pixel; // the size of one, as a share of the picture

in vec2 at;

out vec4 result;

float brightness(vec3 c) { return dot(c, vec3(0.3, 0.59, 0.11)); }

vec3 sampled(vec2 offset) { return texture(picture, at + offset * pixel).rgb; }

float around(ivec2 here, int x, int y) { return brightness(texelFetch(picture, here + ivec2(x, y), 0).rgb); }

// Smooths steps along edges: mixes along the edge where brightness jumps across it.
void main()
{
    ivec2 here = ivec2(gl_FragCoord.xy);
    vec3 middle = texelFetch(picture, here, 0).rgb;
    result = vec4(middle, 1);
    float m = brightness(middle);
    float a = around(here, -1, -1);
    float d = around(here, 1, 1);
    float least = min(m, min(a, d));
    float most = max(m, max(a, d));
    if (most - least < max(0.03, most * 0.08))
        return;

    float b = around(here, 1, -1);
    float c = around(here, -1, 1);
    least = min(least, min(b, c));
    most = max(most, max(b, c));
    vec2 along = vec2(c + d - a - b, a + c - b - d);
    along /= min(abs(along.x), abs(along.y)) + 0.03 * (a + b + c + d) + 0.01;
    along = clamp(along, -6.0, 6.0);
    vec3 near = 0.5 * (sampled(along * -0.1667) + sampled(along * 0.1667));
    vec3 wide = 0.5 * near + 0.25 * (sampled(along * -0.5) + sampled(along * 0.5));
    float w = brightness(wide);
    result.rgb = w < least || w > most ? near : wide;
}
