out vec3 worldPosition;

void main()
{
    vec3 normal;
    place(worldPosition, normal);
    gl_Position = vec4(worldPosition, 1) * view;
}
