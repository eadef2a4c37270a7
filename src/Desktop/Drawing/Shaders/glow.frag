// What shines, in a picture an eighth as wide and high; then softened across, then upwards.
uniform sampler2D picture;
uniform vec2 pixel; // the size of one of what is read
uniform vec2 along;

in vec2 at;

out vec4 result;

void main()
{
#ifdef GATHERS
    vec3 sum = vec3(0);
    for (int x = -1; x <= 1; x += 2)
        for (int y = -1; y <= 1; y += 2)
            sum += texture(picture, at + vec2(x, y) * 2.0 * pixel).rgb;
    sum *= 0.25;
    float most = max(sum.r, max(sum.g, sum.b));
    result = vec4(sum * smoothstep(0.72, 1.05, most), 1);
#else
    vec3 sum = texture(picture, at).rgb * 0.24;
    for (int i = 1; i <= 3; i++)
    {
        vec2 off = along * pixel * (float(i) * 2.0 - 0.5);
        sum += (texture(picture, at + off).rgb + texture(picture, at - off).rgb) * (0.20 - 0.045 * float(i));
    }
    result = vec4(sum, 1);
#endif
}
