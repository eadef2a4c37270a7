const float facets = 0.75; // 1 shows each triangle as flat, 0 rounds them off

uniform sampler2D shadowMap;
uniform float shadowTexel;

in vec3 worldPosition;
in vec3 smoothNormal;
in vec3 shadowPosition;
flat in vec4 colour;
flat in float shine;

out vec4 result;

float lit(float facing)
{
    vec3 s = shadowPosition;
    if (any(lessThan(s, vec3(0))) || any(greaterThan(s, vec3(1))))
        return 1.0;
    float depth = s.z - 0.0001 - 0.0004 * (1.0 - facing);
    vec2 texel = s.xy / shadowTexel - 0.5;
    vec2 between = fract(texel);
    vec2 corner = (floor(texel) + 0.5) * shadowTexel;
    float a = step(depth, texture(shadowMap, corner).r);
    float b = step(depth, texture(shadowMap, corner + vec2(shadowTexel, 0)).r);
    float c = step(depth, texture(shadowMap, corner + vec2(0, shadowTexel)).r);
    float d = step(depth, texture(shadowMap, corner + vec2(shadowTexel)).r);
    float shade = mix(mix(a, b, between.x), mix(c, d, between.x), between.y);
    vec2 border = abs(s.xy - 0.5) * 2.0;
    return mix(shade, 1.0, smoothstep(0.85, 1.0, max(border.x, border.y)));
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
