uniform float time;
uniform float rain;

in vec3 worldPosition;
in float surf;
in float black;
in float depth;
flat in vec3 colour;

out vec4 result;

// The surface is cut into small triangles of its own, each of which lies as the waves do at its middle.
vec2 facetMiddle(vec2 at)
{
    at = mat2(0.8, 0.6, -0.6, 0.8) * at;
    at += 0.3 * vec2(sin(at.y * 1.7) + sin(at.y * 0.63), sin(at.x * 1.4) + sin(at.x * 0.71));
    vec2 cell = floor(at);
    vec2 inside = at - cell;
    bool flip = mod(cell.x + cell.y, 2.0) > 0.5;
    bool upper = flip ? inside.x + inside.y > 1.0 : inside.y > inside.x;
    vec2 middle = flip ? (upper ? vec2(0.67) : vec2(0.33)) : (upper ? vec2(0.33, 0.67) : vec2(0.67, 0.33));
    return cell + middle;
}

vec2 slope(vec2 at)
{
    return 0.055 * vec2(
        sin(at.x * 0.9 + at.y * 0.4 + time * 1.1) + 0.7 * sin(at.y * 1.7 - at.x * 0.6 + time * 1.6),
        sin(at.y * 0.8 - at.x * 0.5 + time * 0.9) + 0.7 * sin(at.x * 1.5 + at.y * 0.7 - time * 1.4));
}

// Rings that run out from where drops fall, one after the other in each square of half a metre.
vec2 rings(vec2 at)
{
    vec2 cell = floor(at * 2.0);
    float own = fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.5453);
    float turn = time * 1.3 + own * 17.0;
    float age = fract(turn);
    vec2 from = fract(at * 2.0) - 0.5 - 0.24 * vec2(sin(floor(turn) * 3.7 + own * 50.0), cos(floor(turn) * 2.3 + own * 80.0));
    float away = length(from);
    float ring = smoothstep(0.06, 0.0, abs(away - age * 0.26)) * (1.0 - age);
    return from / max(away, 0.01) * ring;
}

// Breakers run up the beach, since their phase is the depth: thin lines far out, broad sheets of foam where they end.
float breakers()
{
    vec2 cell = facetMiddle(worldPosition.xz * 0.7);
    float ragged = 0.5 * sin(cell.x * 0.35 + cell.y * 0.22) + 0.35 * sin(cell.x * 0.9 - cell.y * 0.7)
        + 0.2 * sin(cell.x * 2.7 + cell.y * 3.1);
    float wave = fract(depth * 1.7 + time * 0.12 + ragged * 0.16);
    float broad = mix(0.55, 0.14, smoothstep(0.1, 1.6, depth));
    float gaps = step(0.25, 1.35 - 0.6 * depth + 0.5 * sin(cell.x * 1.9 + cell.y * 1.3 + ragged * 5.0));
    return surf * gaps * smoothstep(broad, broad * 0.55, wave) * smoothstep(1.95, 1.2, depth);
}

void main()
{
    vec3 toEye = eye - worldPosition;
    float distance = length(toEye);
    toEye /= distance;

    vec2 waves = slope(facetMiddle(worldPosition.xz * 0.9)) / (1.0 + 0.001 * distance * distance);
    waves *= 1.0 + 2.2 * surf * smoothstep(0.4, 2.0, depth);
    if (rain > 0.0 && distance < 30.0)
        waves += rings(worldPosition.xz) * 0.5 * rain * (1.0 - distance / 30.0);
    vec3 normal = normalize(vec3(-waves.x, 1, -waves.y));
    vec3 mirrored = reflect(-toEye, normal);
    mirrored.y = abs(mirrored.y);

    float grazing = 0.03 + 0.97 * pow(1.0 - max(dot(normal, toEye), 0.0), 5.0);
    float dull = black * smoothstep(0.1, 1.2, depth);
    grazing *= 1.0 - 0.7 * dull;
    vec3 body = colour * (1.0 - 0.9 * dull) * (light * max(toLight.y, 0.0) * 0.8 + above);
    vec3 c = mix(body, skyTowards(mirrored), grazing);
    c += light * pow(max(dot(mirrored, toLight), 0.0), 220.0) * 2.5;

    // The open sea keeps much of its own colour, or it would vanish in the sky's.
    c = mix(c, colour * (light * 0.35 + above * 3.4), 0.55 * surf);
    c = byNight(c, 0.6);

    float foam = 1.0 - smoothstep(0.0, 0.035 + 0.02 * sin(time * 1.2 + worldPosition.x * 0.7 + worldPosition.z * 0.5), depth);
    float breaking = surf > 0.0 && depth < 1.98 ? breakers() : 0.0;
    c = mix(c, light * max(toLight.y, 0.2) * 0.75 + above, max(foam * 0.6, breaking * 0.85));
    foam = max(foam, breaking);

    vec4 glowing = vec4(0);
#ifdef MARKS
    if (markPlace.z > 0.0)
    {
        // What lies on ground floats apart on water.
        vec3 stained = vec3(0.5);
        glowing = marked(stained, worldPosition, 0.0);
        c = mix(c, stained * (light * 0.5 + above), 0.4 * step(0.01, length(stained - 0.5)));
        c = mix(c, glowing.rgb, glowing.a);
    }
#endif
    float seenThrough = exp(-depth * 2.6) * (1.0 - grazing);
    vec4 air = airBefore(worldPosition);
    result = vec4(toScreen(mix(c, air.rgb, air.a)), max(max(1.0 - 0.8 * seenThrough, foam * 0.7), glowing.a));
}
