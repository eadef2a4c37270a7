uniform float night;

in vec3 towards;

out vec4 result;

void main()
{
    vec3 direction = normalize(towards);
    vec3 c = skyTowards(direction);

    float near = max(dot(direction, toLight), 0.0);
    c += light * pow(near, 200.0) * 0.3;
    c += light * smoothstep(0.9985, 0.9992, near) * mix(1.5, 2.2, night);
    result = vec4(toScreen(c), 1);
}
