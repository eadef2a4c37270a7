in float shown;

uniform vec3 above;
uniform vec3 light;
uniform vec3 horizon;

out vec4 result;

void main()
{
#ifdef FLAKES
    vec3 c = above * 2.4 + light * 0.8;
#else
    vec3 c = mix(above, horizon, 0.6) * 1.5 + light * 0.2;
#endif
    result = vec4(sqrt(clamp(c, 0.0, 1.0)), shown);
}
