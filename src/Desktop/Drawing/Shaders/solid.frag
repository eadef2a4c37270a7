uniform sampler2D shadowMap;
uniform sampler2D farShadowMap;
uniform float shadowSize; // texels along each side

in vec3 worldPosition;
in vec3 smoothNormal;
in vec3 shadowAt; // in the shadow maps, from 0 to 1
in vec3 farShadowAt;
in float rim;
in float open; // to the light of the sky
in vec2 shade; // the sunlight that passes clouds and blades, and how dark it is close above the ground
in vec4 air;
flat in vec4 colour;
flat in float shine;
flat in float thin; // skin through which light comes, or light in the air that has no edge
#ifdef MARKS
in float grown;
#endif
flat in float facets; // 1 shows each triangle as flat, 0 rounds them off

out vec4 result;

#ifdef GL_ARB_texture_gather
vec4 depthsAround(sampler2D map, vec2 at) { return textureGather(map, at); }
#else
vec4 depthsAround(sampler2D map, vec2 at)
{
    ivec2 corner = ivec2(at * vec2(textureSize(map, 0)) - 0.5);
    return vec4(
        texelFetch(map, corner + ivec2(0, 1), 0).r, texelFetch(map, corner + ivec2(1, 1), 0).r,
        texelFetch(map, corner + ivec2(1, 0), 0).r, texelFetch(map, corner, 0).r);
}
#endif

// Four texels, weighted by how near each lies.
float lit(sampler2D map, float size, vec3 at, float slack)
{
    vec2 texel = at.xy * size - 0.5;
    vec2 between = fract(texel);
    vec4 free = step(at.z - slack, depthsAround(map, at.xy));
    vec2 rows = mix(free.wx, free.zy, between.x);
    return mix(rows.x, rows.y, between.y);
}

float lit(sampler2D map, vec3 at, float slack) { return lit(map, shadowSize, at, slack); }

#ifdef GREAT_SHADOW
uniform sampler2D greatShadowMap;
uniform float greatShadowSize; // 0 when there is none

in vec3 greatShadowAt;

// A dragon's shadow, wherever it falls.
float belowGreat()
{
    vec2 middle = abs(greatShadowAt.xy - 0.5);
    return greatShadowSize > 0.0 && max(middle.x, middle.y) < 0.495 ? lit(greatShadowMap, greatShadowSize, greatShadowAt, 0.0012) : 1.0;
}
#else
float belowGreat() { return 1.0; }
#endif

float border(vec3 at)
{
    vec3 middle = abs(at - 0.5) * 2.0;
    return max(middle.x, max(middle.y, middle.z));
}

#ifdef DISTANT
float lit(float facing)
{
    float far = border(farShadowAt);
    return max(lit(farShadowMap, farShadowAt, 0.0015), smoothstep(0.85, 1.0, far));
}
#else
float lit(float facing)
{
    float near = border(shadowAt);
    float sharp = near < 1.0 ? lit(shadowMap, shadowAt, 0.0001 + 0.0004 * (1.0 - facing)) : 1.0;
    if (near < 0.85)
        return sharp;
    float far = border(farShadowAt);
    float soft = far < 1.0 ? mix(lit(farShadowMap, farShadowAt, 0.0015), 1.0, smoothstep(0.85, 1.0, far)) : 1.0;
    return mix(sharp, soft, smoothstep(0.85, 1.0, near));
}
#endif

#ifdef FIRES
uniform int fireCount;
uniform vec4 fires[8]; // their places, and 1 / how far their light reaches
uniform vec4 firelights[8];

// Soft, as from flames as high as a wolf, and gone where it ends.
vec3 glowOn(vec3 normal)
{
    vec3 glow = vec3(0);
    for (int i = 0; i < fireCount; i++)
    {
        vec3 way = fires[i].xyz - worldPosition;
        float square = dot(way, way);
        float near = inversesqrt(square); // 1 / the distance
        float left = max(1.0 - square * near * fires[i].w, 0.0);
        glow += firelights[i].rgb * (left * left * max(dot(normal, way) * near * 0.8 + 0.2, 0.0));
    }
    return glow;
}
#else
vec3 glowOn(vec3 normal) { return vec3(0); }
#endif

#ifdef SKINNED
uniform vec4 crust;

// Facet after facet takes the colour of the crust, which glitters here and there.
void cover(inout vec3 own, inout float shines)
{
    float turn = fract(sin(float(gl_PrimitiveID) * 12.9898) * 43758.5453);
    if (turn >= crust.w)
        return;
    own = mix(crust.rgb * crust.rgb * (0.7 + 0.4 * fract(turn * 37.0)), own, 0.12);
    shines = 0.10 + 0.25 * step(0.9, fract(turn * 91.0));
}
#endif

#if !defined(SKINNED) && !defined(DISTANT)
in vec3 beside;

// Below a body little of the sky is seen, also where no sun throws its shadow.
float besideBody() { return 1.0 - 0.36 * max(1.0 - dot(beside, beside), 0.0); }
#else
float besideBody() { return 1.0; }
#endif

#ifdef VEIL
flat in vec4 ready;

void main() { result = ready; }
#elif defined(LIGHT)
void main()
{
    // Round things are discs of soft light, whose normals grow from their middle to their rim.
    float soft = facets < 0.1 ? max(1.0 - length(smoothNormal), 0.0) : 1.0;
    // One looks through more of a shaft in its middle.
    if (thin > 0.5)
        soft *= 1.2 * abs(dot(normalize(smoothNormal), normalize(eye - worldPosition)));
    // Right before the eye it would whiten all.
    soft *= smoothstep(0.2, 2.5, distance(eye, worldPosition));
    result = vec4(toScreen(colour.rgb * 1.6), colour.a * soft * soft * (1.0 - air.a));
}
#else
void main()
{
    // With x to the right, y up and z into the picture, this order points the facet towards the eye.
    vec3 facet = normalize(cross(dFdy(worldPosition), dFdx(worldPosition)));
    vec3 normal = normalize(mix(smoothNormal, facet, facets));
    float facing = dot(normal, toLight);
    float direct = facing > 0.0 ? facing * min(lit(facing), belowGreat()) * shade.x : 0.0;

    vec3 own = colour.rgb * shade.y;
    float shines = shine;
    vec4 glowing = vec4(0);
#ifdef SKINNED
    if (crust.w > 0.0)
        cover(own, shines);
#elif defined(MARKS)
    // What shines stands on the mark, and is not marked.
    if (markPlace.z > 0.0 && shine < 0.04)
        glowing = marked(own, worldPosition, grown);
#endif
    vec3 through = vec3(0);
#ifdef SKINNED
    if (thin > 0.1 && facing < 0.0)
        through = thin * light * vec3(1.25, 0.85, 0.5) * (-facing * 0.75 + 0.12) * lit(-facing);
#endif

    vec3 around = mix(below, above, normal.y * 0.5 + 0.5) * open;
#ifdef SKINNED
    // Fur in the shade keeps its own colour, stands out by night, and its outline catches the light.
    direct *= 0.88; // white fur keeps its drawing in the sun
    around = mix(around, vec3(dot(around, vec3(0.35, 0.5, 0.15))), 0.6) * (1.0 + 0.5 * night);
    vec3 edge = rim * (2.5 * above * max(open, 0.5) + 3.0 * light * direct);
#else
    vec3 edge = rim * above * open;
    own *= besideBody();
#endif
    vec3 c = own * (through + light * direct + around) + edge;
    c = byNight(c, 0.5);
    c += own * glowOn(normal);
    c = mix(c, own * 1.6, shines);
    c = mix(c, glowing.rgb, glowing.a);
    c = mix(c, vec3(1.6, 0.55, 0.12), ember());
    result = vec4(toScreen(mix(c, air.rgb, air.a)), colour.a);
}
#endif
