in vec3 worldPosition;

out vec4 result;

void main()
{
    vec3 normal = normalize(cross(dFdy(worldPosition), dFdx(worldPosition)));
    vec3 direction = normalize(worldPosition - eye);
    float facing = dot(normal, toLight) * 0.5 + 0.5;
    vec3 c = light * 0.45 * facing * facing + mix(horizon * 0.8, above * 1.3, normal.y * 0.5 + 0.5);

    // The lower they stand, the more air lies before them.
    float clear = smoothstep(0.02, 0.5, direction.y);
    result = vec4(toScreen(mix(skyTowards(direction), c, 0.25 + 0.5 * clear)), 1);
}
