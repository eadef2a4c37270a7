in vec3 worldPosition;

out vec4 result;

void main()
{
    vec3 normal = normalize(cross(dFdy(worldPosition), dFdx(worldPosition)));
    vec3 direction = normalize(worldPosition - eye);
    float facing = dot(normal, toLight) * 0.5 + 0.5;
    vec3 c = light * 0.52 * facing * facing + mix(below * 1.6, above * 1.15, normal.y * 0.5 + 0.5);

    // The lower they stand, the more air lies before them.
    float clear = smoothstep(0.02, 0.5, direction.y);
    result = vec4(toScreen(mix(skyTowards(direction), c, 0.25 + 0.5 * clear)), 1);
}
