uniform mat4 shadowView;
uniform mat4 farShadowView;
#ifdef GREAT_SHADOW
uniform mat4 greatShadowView;
out vec3 greatShadowAt;
#endif
#ifdef WET
uniform float wet;
#endif
uniform float clouds;
#ifdef SKINNED
uniform vec4 crust;
#endif
#ifdef VEIL
uniform int fireCount;
uniform vec4 fires[8];
uniform vec4 firelights[8];

flat out vec4 ready;

// Of dust nobody sees more than one light for each facet.
vec4 veil(vec4 colour, vec3 at, vec3 normal, vec4 air, float shine, float open)
{
    vec3 c = colour.rgb * (light * max(dot(normal, toLight), 0.0) * 0.85 + mix(below, above, normal.y * 0.5 + 0.5)) * open;
    c = byNight(c, 0.5);
    for (int i = 0; i < fireCount; i++)
    {
        float left = max(1.0 - distance(fires[i].xyz, at) * fires[i].w, 0.0);
        c += colour.rgb * firelights[i].rgb * left * left * 0.6;
    }
    c = mix(c, colour.rgb * 1.6, shine);
    // Right before the eye a cloud would be a wall.
    return vec4(toScreen(mix(c, air.rgb, air.a)), colour.a * smoothstep(0.5, 5.0, distance(eye, at)));
}
#endif

out vec3 worldPosition;
out vec3 smoothNormal;
out vec3 shadowAt;
out vec3 farShadowAt;
out float rim;
out float open;
out vec2 shade; // see solid.frag
out vec4 air;
flat out vec4 colour;
flat out float shine;
flat out float facets;
flat out float thin;
#ifdef MARKS
out float grown; // above its foot, where it sways in the wind
#endif

#if !defined(SKINNED) && !defined(DISTANT)
uniform vec3 standing; // where the player's animal stands
uniform vec4 standingWay; // its way ahead, and 1 by half of its length and width

out vec3 beside; // from there, in halves of its length, height and width
#endif

// Shadows of clouds drift over the country. Folded lines cost less than waves.
float belowClouds(vec3 at)
{
    if (clouds >= 1.0 || shelterLight != 1.0)
        return 1.0;
    vec2 p = (at.xz - toLight.xz * (at.y / max(toLight.y, 0.3))) * 0.016 + time * vec2(0.036, 0.020);
    vec2 a = abs(fract(p + 0.35 * abs(fract(p.yx * 0.75) - 0.5)) - 0.5);
    vec2 b = abs(fract(p.yx * vec2(2.3, -2.0) + 0.4) - 0.5);
    float cover = a.x + a.y + 0.35 * (b.x + b.y);
    return 1.0 - 0.6 * min(2.0 - 2.0 * clouds, 1.0) * smoothstep(0.80, 0.96, cover);
}

#ifdef SKINNED
float aboveGround() { return 1.0; }
#else
// Thin leaves and blades are lit by their normals alone.
bool isLeaf() { return cornerNormal.w > 0.9; }

// Where things grow or stand, little light gets between them and the ground. Some reach below it.
float aboveGround()
{
    if (manner.z == 0.0)
        return 1.0;
    float up = max(worldPosition.y - at.y, 0.0) / at.w;
    return isLeaf() ? min(0.75 + 1.6 * up, 1.15) : mix(min(0.6 + up, 1.0), 1.0, clamp(smoothNormal.y, 0.0, 1.0));
}

// Blades glow where one looks through them towards the sun.
float throughBlades()
{
    return isLeaf() && cornerColour.a < 1.0 ? 1.0 + 1.6 * cube(max(dot(normalize(worldPosition - eye), toLight), 0.0)) : 1.0;
}
#endif

void main()
{
    place(worldPosition, smoothNormal);
#ifdef SKINNED
    // A crust is rough.
    if (crust.w > 0.0)
        worldPosition += smoothNormal * crust.w * 0.03 * fract(sin(dot(corner, vec3(12.9898, 78.233, 45.164))) * 437.5453);
#endif
    colour = vec4(cornerColour.rgb, 1) * tint;
    colour.rgb *= colour.rgb; // from the screen's scale to amounts of light
    shine = ownLight;
#ifdef SKINNED
    thin = weights.w; // see Vertex.Thin
#else
    thin = manner.w;
#endif
#if defined(MARKS) && !defined(SKINNED)
    grown = cornerColour.a < 1.0 ? worldPosition.y - at.y : 0.0;
#elif defined(MARKS)
    grown = 0.0;
#endif
    facets = 0.75 * (1.0 - cornerNormal.w);

    // Outside of the surface by a little more than a texel of each shadow map: else it shades itself where light grazes it.
    float side = thin > 0.1 && dot(smoothNormal, toLight) < 0.0 ? -2.0 : 1.0;
    shadowAt = (vec4(worldPosition + 0.04 * side * smoothNormal, 1) * shadowView).xyz * 0.5 + 0.5;
    farShadowAt = (vec4(worldPosition + 0.24 * side * smoothNormal, 1) * farShadowView).xyz * 0.5 + 0.5;
#ifdef GREAT_SHADOW
    greatShadowAt = (vec4(worldPosition + 0.12 * side * smoothNormal, 1) * greatShadowView).xyz * 0.5 + 0.5;
#endif

    float across = 1.0 - abs(dot(normalize(smoothNormal), normalize(eye - worldPosition)));
    rim = across * across * across * (0.12 + 0.12 * smoothNormal.y);
    open = openness(worldPosition);
    shade = vec2(belowClouds(worldPosition), aboveGround());
#if !defined(SKINNED) && !defined(DISTANT)
    vec3 off = worldPosition - standing;
    vec2 ahead = standingWay.xy;
    beside = vec3(dot(off.xz, ahead) * standingWay.z, off.y * standingWay.w, (off.x * ahead.y - off.z * ahead.x) * standingWay.w);
#endif
#ifndef SKINNED
    shade.x *= throughBlades();
#endif
    air = airBefore(worldPosition);
#ifdef WET
    if (wet > 0.0)
    {
        // What is wet is darker, and level ground mirrors the sky where one looks along it.
        float soaked = wet * clamp(0.5 + 0.6 * smoothNormal.y, 0.0, 1.0);
        colour.rgb *= 1.0 - (0.4 - 0.2 * night) * soaked;
        vec3 mirrored = reflect(normalize(worldPosition - eye), smoothNormal);
        float mirror = wet * smoothstep(0.8, 1.0, smoothNormal.y) * (0.05 + 0.4 * across * across * across * across) * (1.0 - air.a);
        air.rgb = mix(air.rgb, skyTowards(vec3(mirrored.x, abs(mirrored.y), mirrored.z)), mirror / (mirror + air.a + 0.001));
        air.a += mirror;
    }
#endif
#ifdef VEIL
    ready = veil(colour, worldPosition, smoothNormal, air, shine, open);
#endif
    gl_Position = vec4(worldPosition, 1) * view;
}
