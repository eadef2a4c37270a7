void main()
{
    vec3 position, normal;
    place(position, normal);
    gl_Position = vec4(position, 1) * view;
}
