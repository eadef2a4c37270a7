const int BOX = 0, GLYPH = 1, PICTURE = 3, RING = 4;

uniform sampler2D image;

in vec2 local;
in vec2 point;
flat in vec2 halfSize;
flat in vec4 frame, form, limits, upper, lower, border;
flat in float share;

out vec4 result;

// How far a place lies outside a rectangle with round corners.
float outside(vec2 place, float radius)
{
    vec2 away = abs(place) - halfSize + radius;
    return length(max(away, 0.0)) + min(max(away.x, away.y), 0.0) - radius;
}

vec4 box()
{
    float radius = min(form.y, min(halfSize.x, halfSize.y));
    float away = outside(local, radius);
    vec4 colour = mix(upper, lower, clamp(local.y / halfSize.y * 0.5 + 0.5, 0.0, 1.0));
    if (form.z > 0.0)
    {
        float share = clamp(away + form.z + 0.5, 0.0, 1.0) * border.a;
        colour = vec4(mix(colour.rgb, border.rgb, share), max(colour.a, share));
    }
    colour.a *= clamp(0.5 - away, 0.0, 1.0);
    if (form.w > 0.0)
    {
        float depth = max(outside(local - vec2(0, form.w * 0.25), radius), 0.0) / form.w;
        float shadow = 0.42 * exp(-4.8 * depth * depth) * upper.a;
        float all = colour.a + shadow * (1.0 - colour.a);
        colour = vec4(colour.rgb * colour.a / max(all, 0.0001), all);
    }
    return colour;
}

vec4 glyph(vec2 place)
{
    vec2 size = halfSize * 2.0;
    vec2 inside = place + halfSize;
    vec2 cover = clamp(min(inside, size - inside) + 0.5, 0.0, 1.0);
    vec2 at = frame.xy + clamp(inside / size, 0.0, 1.0) * frame.zw;
    return texture(image, at / vec2(textureSize(image, 0))) * vec4(1, 1, 1, cover.x * cover.y);
}

// Light letters on dark would look thin, dark ones on light thick: colours are not mixed as light is.
vec4 letter()
{
    vec4 colour = glyph(local) * upper;
    float lightness = dot(upper.rgb, vec3(0.3, 0.6, 0.1));
    colour.a = upper.a * pow(colour.a / max(upper.a, 0.0001), mix(1.1, 0.72, lightness));
    return colour;
}

vec4 rimmed()
{
    vec4 front = letter();
    float rim = 0.0;
    for (int i = 0; i < 8; i++)
    {
        vec2 way = vec2(cos(float(i) * 0.7854), sin(float(i) * 0.7854)) * form.w;
        rim += glyph(local - way * 0.4 - vec2(0, form.w * 0.15)).a + 0.5 * glyph(local - way * 0.9 - vec2(0, form.w * 0.15)).a;
    }
    rim = 0.9 * (1.0 - exp(-rim * 0.7)) * upper.a * (1.0 - front.a);
    float all = front.a + rim;
    // Dark letters get a light rim.
    float light = smoothstep(0.3, 0.2, dot(upper.rgb, vec3(0.3, 0.6, 0.1)));
    return vec4((front.rgb * front.a + light * rim) / max(all, 0.0001), all);
}

vec4 ring()
{
    float away = abs(length(local) - form.y + form.z * 0.5) - form.z * 0.5;
    float angle = atan(local.x, -local.y) / 6.2831853;
    float end = (share - fract(angle)) * 6.2831853 * length(local);
    return upper * vec4(1, 1, 1, clamp(0.5 - away, 0.0, 1.0) * (share >= 1.0 ? 1.0 : clamp(end + 0.5, 0.0, 1.0)));
}

void main()
{
    if (any(lessThan(point, limits.xy)) || any(greaterThan(point, limits.zw)))
        discard;
#ifdef RIMS
    result = rimmed();
#elif defined(BOXES)
    result = box();
#else
    int kind = int(form.x);
    if (kind == BOX)
        result = box();
    else if (kind == GLYPH)
        result = letter();
    else if (kind == RING)
        result = ring();
    else
        result = glyph(local) * upper * vec4(1, 1, 1, clamp(0.5 - outside(local, form.y), 0.0, 1.0));
#endif
}
