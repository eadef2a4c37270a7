layout(location = 0) in vec3 corner;
uniform vec3 mark; // place and radius
uniform vec3 map; // middle and half of its side
out vec2 at;

void main()
{
    at = mark.xy + corner.xz * mark.z;
    gl_Position = vec4((at - map.xy) / map.z, 0, 1);
}
