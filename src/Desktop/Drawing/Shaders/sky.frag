uniform float time;
uniform float clouds;

in vec3 towards;

out vec4 result;

#ifdef NIGHT
float chance(vec3 cell) { return fract(sin(dot(cell, vec3(12.9898, 78.233, 45.164))) * 43758.5453); }

// At most one star in each cell of a grid through which the sky cuts.
float stars(vec3 direction)
{
    vec3 cell = floor(direction * 60.0);
    float drawn = chance(cell);
    if (drawn < 0.93)
        return 0.0;
    vec3 star = normalize(cell + 0.3 + 0.4 * vec3(chance(cell + 7.0), chance(cell + 17.0), chance(cell + 27.0)));
    float size = 0.0012 + 0.0022 * pow((drawn - 0.93) / 0.07, 4.0);
    float twinkle = 0.75 + 0.25 * sin(time * (1.0 + 3.0 * drawn) + drawn * 900.0);
    return twinkle * (1.0 - smoothstep(0.5 * size, size, length(direction - star))) * smoothstep(0.0, 0.25, direction.y);
}

vec3 moon(vec3 direction, float near)
{
    const float radius = 0.036;
    vec3 across = (direction - toLight * near) / radius;
    vec3 side = normalize(cross(vec3(0, 1, 0), toLight));
    vec2 at = vec2(dot(across, side), dot(across, cross(toLight, side)));
    float seas = smoothstep(0.45, 0.3, length(at - vec2(-0.3, 0.25))) + smoothstep(0.3, 0.2, length(at - vec2(0.35, 0.4)))
        + smoothstep(0.4, 0.28, length(at - vec2(0.15, -0.35)));
    return vec3(0.95, 0.97, 1.0) * (1.0 - smoothstep(0.94, 1.0, length(at))) * (1.0 - 0.28 * min(seas, 1.0));
}
#endif

void main()
{
    vec3 direction = normalize(towards);
    vec3 c = skyTowards(direction);
    float near = max(dot(direction, toLight), 0.0);
    c += light * pow(near, 200.0) * 0.3;
    c += light * smoothstep(0.9990, 0.9994, near) * (night > 0.25 ? 0.0 : 1.5);
#ifdef NIGHT
    float clear = smoothstep(1.0, 0.6, clouds);
    if (night * clear > 0.0)
        c += night * clear * stars(direction) * vec3(0.9, 0.95, 1.0);
    if (night > 0.25)
        c = max(c, moon(direction, near) * smoothstep(0.25, 0.6, night) * clear);
#endif
    result = vec4(toScreen(c), 1);
}
