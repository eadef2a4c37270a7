uniform sampler2D picture;
uniform sampler2D glow; // small and soft
uniform vec2 pixel; // the size of one, as a share of the picture
uniform mat4 colours;
uniform float waver; // how many pixels to both sides, as things do in water
uniform float time;

in vec2 at;

out vec4 result;

float brightness(vec3 c) { return dot(c, vec3(0.3, 0.59, 0.11)); }

#ifdef FILTERED
vec2 shift() { return vec2(waver * sin(at.y * 24.0 + time * 2.5), 0); }
#else
vec2 shift() { return vec2(0); }
#endif

vec3 sampled(vec2 offset) { return texture(picture, at + (offset + shift()) * pixel).rgb; }

vec3 around(ivec2 here, int x, int y) { return texelFetch(picture, here + ivec2(x, y), 0).rgb; }

#if defined(TOUCHES)
// It will be stretched, which shows steps along edges.
vec3 smoothed() { return 0.5 * (sampled(vec2(0.3, 0.3)) + sampled(vec2(-0.3, -0.3))); }
#elif defined(BLURRED)
uniform float blur; // how often the picture is halved before it is shown

vec3 smoothed()
{
    vec3 sum = vec3(0);
    for (int x = -1; x <= 1; x++)
        for (int y = -1; y <= 1; y++)
            sum += (2 - abs(x)) * (2 - abs(y)) * textureLod(picture, at + vec2(x, y) * pixel * exp2(blur) * 0.8, blur).rgb;
    return sum / 16;
}
#elif defined(STRETCHED)
// With fewer points than the screen.
vec3 smoothed() { return sampled(vec2(0)); }
#else
// Smooths steps along edges: mixes along the edge where brightness jumps across it. Lone points, such as the tips of blades, grow faint.
vec3 smoothed()
{
    ivec2 here = ivec2(clamp(gl_FragCoord.xy + shift(), vec2(0), 1.0 / pixel - 1.0));
    vec3 middle = around(here, 0, 0);
    vec3 belowLeft = around(here, -1, -1);
    vec3 aboveRight = around(here, 1, 1);
    float m = brightness(middle);
    float a = brightness(belowLeft);
    float d = brightness(aboveRight);
    if (max(m, max(a, d)) - min(m, min(a, d)) < max(0.03, max(m, max(a, d)) * 0.08))
        return middle;

    vec3 belowRight = around(here, 1, -1);
    vec3 aboveLeft = around(here, -1, 1);
    float b = brightness(belowRight);
    float c = brightness(aboveLeft);
    float least = min(min(a, b), min(c, d));
    float most = max(max(a, b), max(c, d));
    if (m < least - 0.02 || m > most + 0.02)
        return mix(middle, 0.25 * (belowLeft + aboveRight + belowRight + aboveLeft), 0.55);

    vec2 along = vec2(c + d - a - b, a + c - b - d);
    along /= min(abs(along.x), abs(along.y)) + 0.03 * (a + b + c + d) + 0.01;
    along = clamp(along, -6.0, 6.0);
    vec3 near = 0.5 * (sampled(along * -0.1667) + sampled(along * 0.1667));
    vec3 wide = 0.5 * near + 0.25 * (sampled(along * -0.5) + sampled(along * 0.5));
    float w = brightness(wide);
    return w < min(m, least) || w > max(m, most) ? near : wide;
}
#endif

#ifdef TOUCHED
vec3 graded(vec3 c) { return c; }
#else
// What shines spreads over the dark around it, middle tones part, the bright is warmer and the dark cooler, and corners are a little
// darker.
vec3 graded(vec3 c)
{
    c += 0.55 * max(texture(glow, at).rgb - c, 0.0);
    c += 1.5 * c * c * (1.0 - c) * (c - 0.55);
    float b = brightness(c);
    c = mix(vec3(b), c, 1.05) * mix(vec3(0.97, 0.995, 1.04), vec3(1.015, 1.0, 0.975), b);
    vec2 middle = at - 0.5;
    return c * (1.02 - 0.36 * dot(middle, middle));
}
#endif

void main()
{
#ifdef FILTERED
    result = vec4((vec4(graded(smoothed()), 1) * colours).rgb, 1);
#else
    result = vec4(graded(smoothed()), 1);
#endif
}
