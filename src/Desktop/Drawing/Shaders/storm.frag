uniform float time;
uniform vec3 stormLow;
uniform vec3 stormHigh;
uniform float stormHeight;
uniform float flash;

in vec3 towards;

out vec4 result;

float random(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }

float noise(vec2 p)
{
    vec2 i = floor(p), f = fract(p);
    f = f * f * (3.0 - 2.0 * f);
    return mix(mix(random(i), random(i + vec2(1, 0)), f.x), mix(random(i + vec2(0, 1)), random(i + vec2(1, 1)), f.x), f.y);
}

// The clouds are cut into facets that lie in rings around the eye of the storm and grow outwards, so that each looks about as large.
vec3 cloudsTowards(vec3 direction)
{
    const float turn = 6.2832, around = 56.0;
    vec2 at = eye.xz + direction.xz / (direction.y + 0.1) * stormHeight;
    float away = length(at);
    vec2 cell = vec2(atan(at.x, at.y) / turn * around, log(away + 26.0) * 9.0);
    float drift = time * 0.05;
    cell.x += cell.y * 1.1 - drift;
    vec2 home = floor(cell), inside = cell - home;
    bool flip = mod(home.x + home.y, 2.0) > 0.5;
    bool upper = flip ? inside.x + inside.y > 1.0 : inside.y > inside.x;
    vec2 middle = home + (flip ? (upper ? vec2(0.67) : vec2(0.33)) : (upper ? vec2(0.33, 0.67) : vec2(0.67, 0.33)));
    float angle = fract((middle.x - middle.y * 1.1 + drift) / around + 1.0) * turn;
    float arms = 0.5 + 0.5 * sin(angle * 3.0 - middle.y * 0.55);
    float heap = 0.55 * arms + 0.45 * noise(vec2(sin(angle), cos(angle)) * 4.0 + middle.y * 0.35)
        + 0.16 * (random(floor(vec2(angle * 27.0, middle.y * 3.0))) - 0.5);
    float core = smoothstep(62.0, 2.0, away);
    return mix(stormLow, stormHigh, heap * heap) + flash * mix(vec3(0.25, 0.2, 0.5), vec3(1.5, 1.3, 1.9), core) * core * (0.35 + heap);
}

void main()
{
    vec3 direction = normalize(towards);
    vec3 c = skyTowards(direction);
    if (direction.y > 0.01)
        c = mix(c, cloudsTowards(direction), smoothstep(0.01, 0.16, direction.y));
    result = vec4(toScreen(c), 1);
}
