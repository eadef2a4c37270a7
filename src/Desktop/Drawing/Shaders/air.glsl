// What lies between the eye and a thing, and how amounts of light become colours of the screen.
uniform vec3 eye;
uniform vec3 toLight;
uniform vec3 light;
uniform vec3 above;
uniform vec3 below;
uniform vec3 horizon;
uniform vec3 zenith;
uniform float sight;
uniform float night;
uniform float mist;
uniform vec4 shelter; // middle and radius of a place that the sky hardly reaches
uniform float shelterLight; // how much of it comes in, 1 where there is no such place

float openness(vec3 at)
{
    if (shelterLight == 1.0)
        return 1.0;
    return mix(shelterLight, 1.0, smoothstep(0.82, 1.12, length((at - shelter.xyz) * vec3(1, 0.6, 1)) / shelter.w));
}

// A fraction of the price of pow.
float cube(float x) { return x * x * x; }

vec3 hazeTowards(vec3 direction)
{
    float glow = cube(max(dot(direction, toLight), 0.0));
    return mix(horizon, light * 0.45, glow * glow * 0.5);
}

vec3 skyTowards(vec3 direction)
{
    return mix(hazeTowards(direction), zenith, pow(clamp(direction.y, 0.0, 1.0), 0.55));
}

// The colour of the air before a thing, and how much of the thing it hides.
vec4 airBefore(vec3 position)
{
    vec3 way = position - eye;
    float distance = length(way);
    float thick = max(distance - 0.15 * sight, 0.0) / (0.72 * sight);
    // Peaks rise out of the haze that lies in the valleys.
    float height = smoothstep(4.0, 45.0, position.y - 0.35 * eye.y);
    float hidden = (1.0 - exp(-thick * sqrt(thick))) * (1.0 - 0.4 * height);
    float low = mist * (1.0 - smoothstep(1.0, 9.0, position.y)) * (1.0 - exp(-max(distance - 10.0, 0.0) * 0.028));
    return vec4(hazeTowards(way / distance) * openness(mix(position, eye, 0.4)), 1.0 - (1.0 - hidden) * (1.0 - 0.8 * low));
}

// By night the eye sees little colour: so much of it goes when it is darkest.
vec3 byNight(vec3 c, float pale)
{
    return mix(c, dot(c, vec3(0.3, 0.55, 0.15)) * vec3(0.72, 0.95, 1.35), pale * night);
}

vec3 toScreen(vec3 c)
{
    c = c * (2.51 * c + 0.03) / (c * (2.43 * c + 0.59) + 0.14);
    return sqrt(clamp(c, 0.0, 1.0));
}
