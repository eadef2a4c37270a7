layout(location = 0) in vec3 seed;
layout(location = 1) in vec4 side;

uniform mat4 view;
uniform vec3 eye;
uniform float time;
uniform float space; // metres along each edge
uniform vec3 fall; // metres a second
uniform vec3 fallen; // so far, within the space
uniform float amount;

out float shown;

void main()
{
    float own = fract(seed.x * 37.0 + seed.z * 61.0);
    vec3 at = seed * space + fallen;
#ifdef FLAKES
    at += 0.35 * sin(time * (0.7 + own) + vec3(seed.y, seed.z, seed.x) * 40.0);
#endif
    at = eye + (fract((at - eye) / space) - 0.5) * space;

    vec3 way = at - eye;
    float distance = length(way);
#ifdef FLAKES
    // Far ones stay as large as a point of the screen.
    float size = max(0.008 + 0.014 * own, distance * 0.0016);
    vec3 across = normalize(cross(way, vec3(0, 1, 0))) * size;
    vec3 along = normalize(cross(across, way)) * size;
    shown = 1.0;
#else
    float size = max(0.0022, distance * 0.0009);
    vec3 along = fall * (0.016 + 0.014 * own);
    vec3 across = normalize(cross(way, fall)) * size;
    shown = 0.5;
#endif
    // None comes out of nowhere: neither at the border of the space nor before the eye, nor when it begins to fall.
    vec3 border = abs(way) * 2.0 / space;
    shown *= (1.0 - smoothstep(0.8, 1.0, max(border.x, max(border.y, border.z)))) * smoothstep(0.7, 2.0, distance);
    shown *= smoothstep(own, own + 0.1, amount * 1.1);
    gl_Position = shown > 0.0 ? vec4(at + across * side.x + along * side.y, 1) * view : vec4(0, 0, 2, 1);
}
