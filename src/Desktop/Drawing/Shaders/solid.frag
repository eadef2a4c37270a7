uniform sampler2D shadowMap;
uniform sampler2D farShadowMap;
uniform float shadowSize; // texels along each side

in vec3 worldPosition;
in vec3 smoothNormal;
in vec3 shadowPosition;
in vec3 farShadowPosition;
in vec4 air;
flat in vec4 colour;
flat in float shine;
flat in float facets; // 1 shows each triangle as flat, 0 rounds them off

out vec4 result;

// Four texels, weighted by how near each lies.
float lit(sampler2D map, vec3 at, float slack)
{
    vec2 texel = at.xy * shadowSize - 0.5;
    vec2 between = fract(texel);
    ivec2 corner = ivec2(texel);
    vec4 depths = vec4(
        texelFetch(map, corner, 0).r, texelFetch(map, corner + ivec2(1, 0), 0).r,
        texelFetch(map, corner + ivec2(0, 1), 0).r, texelFetch(map, corner + ivec2(1, 1), 0).r);
    vec4 free = step(at.z - slack, depths);
    vec2 rows = mix(free.xz, free.yw, between.x);
    return mix(rows.x, rows.y, between.y);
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
    float rim = 1.0 - max(dot(normal, toEye), 0.0);
    rim *= 0.25 * up * rim * rim;

    vec3 c = colour.rgb * (light * direct + mix(below, above, up)) + rim * above * (0.3 + 0.7 * colour.rgb);
    c = mix(c, colour.rgb * 1.6, shine);
    result = vec4(toScreen(mix(c, air.rgb, air.a)), colour.a);
}
