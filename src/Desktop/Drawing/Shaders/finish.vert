layout(location = 0) in vec3 corner;

out vec2 at;

void main()
{
    at = corner.xy * 0.5 + 0.5;
    gl_Position = vec4(corner.xy, 0, 1);
}
