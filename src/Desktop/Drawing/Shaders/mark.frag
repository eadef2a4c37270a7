// Paints one layer of one mark onto the map: 0 fills up, 1 stains, 2 is the edge, 3 glows in the stain.
uniform vec3 mark; // place and radius
uniform vec4 colour; // with the share that is stained
uniform vec4 shape; // edge, fill, embers, half the opening
uniform vec2 ahead;
uniform int layer;
uniform float time;
uniform float thin; // metres of the edge

in vec2 at;

out vec4 result;

float chanceOf(vec2 p) { return fract(sin(dot(p, vec2(12.9898, 78.233))) * 43758.5453); }

// Metres to the border, below 0 outside.
float inside(vec2 way)
{
    float away = length(way);
    float left = mark.z - away;
    if (shape.w < 3.1)
    {
        float off = abs(atan(way.x * ahead.y - way.y * ahead.x, dot(way, ahead)));
        left = min(left, away * sin(clamp(shape.w - off, -1.5, 1.5)));
    }
    return left;
}

// The middle of the facet here, as large as suits the mark.
vec2 facet(float fine, out vec2 cell)
{
    const mat2 lean = mat2(0.8, 0.6, -0.6, 0.8);
    vec2 p = lean * at * fine;
    vec2 home = floor(p), inner = p - home;
    bool flip = mod(home.x + home.y, 2.0) > 0.5;
    bool upper = flip ? inner.x + inner.y > 1.0 : inner.y > inner.x;
    cell = home + (flip ? (upper ? vec2(0.67) : vec2(0.33)) : (upper ? vec2(0.33, 0.67) : vec2(0.67, 0.33)));
    return cell * lean / fine;
}

// Twice as much light as the screen shows fits into the map.
vec4 painted(vec3 c, float much) { return vec4(c * 0.5, 1) * much; }

void main()
{
    vec2 way = at - mark.xy, cell;
    float left = inside(way), radius = mark.z;
    if (layer == 2)
    {
        // A thin line with teeth that point to where it hurts.
        float turns = atan(way.x, way.y) / 6.2832 * floor(radius * 4.5);
        float tooth = shape.w < 3.1 ? 0.0 : max(1.0 - abs(fract(turns) - 0.5) * 5.0, 0.0) * (0.25 + 0.06 * radius);
        if (left < 0.0 || left > thin + tooth)
            discard;
        result = painted(colour.rgb * 1.6, shape.x);
        return;
    }
    vec2 middle = facet(clamp(7.0 / radius, 1.5, 11.0), cell) - mark.xy;
    float chance = chanceOf(cell), other = chanceOf(cell + 7.7), ragged = inside(middle);
    if (layer == 0)
    {
        float away = length(middle) / max(shape.y * radius, 0.01);
        if (ragged < 0.0 || left < 0.0 || away > 1.0)
            discard;
        result = painted(colour.rgb * vec3(1.0, 0.8, 0.8), (0.16 + 0.12 * other + 0.32 * smoothstep(0.75, 1.0, away)) * shape.x);
        return;
    }
    if (chance >= colour.a * (1.6 * smoothstep(-0.05, 0.55, ragged / radius) + 0.25 * step(0.0, ragged)))
        discard;
    if (layer == 1)
        result = painted(shape.z > 0.0 ? vec3(0.012, 0.010, 0.011) : colour.rgb * (0.85 + 0.3 * other), 0.9);
    else if (other < shape.z * (0.35 + 0.65 * ragged / radius))
        result = painted(colour.rgb * (0.5 + 1.3 * (0.6 + 0.4 * sin(time * (2.0 + 3.0 * other) + other * 40.0)) * chance / colour.a), 0.9);
    else
        discard;
}
