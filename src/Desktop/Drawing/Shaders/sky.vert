layout(location = 0) in vec3 corner;

uniform vec3 ahead;
uniform vec3 right;
uniform vec3 up;

out vec3 towards;

void main()
{
    towards = ahead + corner.x * right + corner.y * up;
    gl_Position = vec4(corner.xy, 0.99999, 1);
}
