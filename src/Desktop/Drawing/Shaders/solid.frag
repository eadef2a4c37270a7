uniform sampler2D shadowMap;
uniform sampler2D farShadowMap;
uniform float shadowTexel;

in vec3 worldPosition;
in vec3 smoothNormal;
in vec3 shadowPosition;
in vec3 farShadowPosition;
flat in vec4 colour;
flat in float shine;
flat in float facets; // 1 shows each triangle as flat, 0 rounds them off

out vec4 result;

// Four texels, weighted by how near each lies.
float lit(sampler2D map, vec3 at, float slack)
{
    vec2 texel = at.xy / shadowTexel - 0.5;
    vec2 between = fract(texel);
    vec2 corner = (floor(texel) + 0.5) * shadowTexel;
    float depth = at.z - slack;
    float a = step(depth, texture(map, corner).r);
    float b = step(depth, texture(map, corner + vec2(shadowTexel, 0)).r);
    float c = step(depth, texture(map, corner + vec2(0, shadowTexel)).r);
    float d = step(depth, texture(map, corner + vec2(shadowTexel)).r);
    return mix(mix(a, b, between.x), mix(c, d, between.x), between.y);
}

float border(vec3 at)
{
    vec3 middle = abs(at - 0.5) * 2.0;
    return max(middle.x, max(middle.y, middle.z));
}

float lit(float facing)
{
    float near = border(shadowPosition);
    float far = border(farShadowPosition);
    float sharp = near < 1.0 ? lit(shadowMap, shadowPosition, 0.0001 + 0.0004 * (1.0 - facing)) : 1.0;
    if (near < 0.85 || far > 1.0)
        return sharp;
    float soft = mix(lit(farShadowMap, farShadowPosition, 0.0015), 1.0, smoothstep(0.85, 1.0, far));
    return mix(sharp, soft, smoothstep(0.85, 1.0, near));
}

void main()
{
    // With x to the right, y up and z into the picture, this order points the facet towards the eye.
    vec3 facet = normalize(cross(dFdy(worldPosition), dFdx(worldPosition)));
    vec3 normal = normalize(mix(normalize(smoothNormal), facet, facets));
    vec3 toEye = normalize(eye - worldPosition);

    float facing = max(dot(normal, toLight), 0.0);
    float direct = facing > 0.0 ? facing * lit(facing) : 0.0;
    float up = normal.y * 0.5 + 0.5;
    float rim = 0.25 * up * pow(1.0 - max(dot(normal, toEye), 0.0), 3.0);

    vec3 c = colour.rgb * (light * direct + mix(below, above, up)) + rim * above * (0.3 + 0.7 * colour.rgb);
    c = mix(c, colour.rgb * 1.6, shine);
    result = vec4(toScreen(throughAir(c, worldPosition)), colour.a);
}
