// Where a corner stands in the world, for stiff things drawn in numbers and for skinned bodies.
layout(location = 0) in vec3 corner;
layout(location = 1) in vec4 cornerNormal;
layout(location = 2) in vec4 cornerColour;
layout(location = 3) in vec4 bones;
layout(location = 4) in vec4 weights;

uniform mat4 view;
uniform float time;

#ifdef SKINNED
uniform vec4 joints[3 * 64]; // three rows of each joint's matrix
uniform vec4 tint;
#define ownLight (1.0 - cornerColour.a)

void place(out vec3 position, out vec3 normal)
{
    vec4 x = vec4(0), y = vec4(0), z = vec4(0);
    for (int i = 0; i < 3; i++)
    {
        int joint = int(bones[i]) * 3;
        x += weights[i] * joints[joint];
        y += weights[i] * joints[joint + 1];
        z += weights[i] * joints[joint + 2];
    }
    vec4 from = vec4(corner, 1);
    position = vec3(dot(x, from), dot(y, from), dot(z, from));
    normal = vec3(dot(x.xyz, cornerNormal.xyz), dot(y.xyz, cornerNormal.xyz), dot(z.xyz, cornerNormal.xyz));
    normal /= max(length(normal), 0.001); // flesh may be stretched, or shrunk to nothing
}
#else
layout(location = 5) in vec4 at; // place and size
layout(location = 6) in vec4 turn;
layout(location = 7) in vec4 tint;
layout(location = 8) in vec4 manner; // how tall it is, how much it glows, 1 where it stands on the ground, 1 where it has no edge
uniform vec4 gust; // its middle on the map, how far it reaches, and how strong it is
#define ownLight max(manner.y, weights.x)

vec3 turned(vec3 v) { return v + 2.0 * cross(turn.xyz, cross(turn.xyz, v) + turn.w * v); }

void place(out vec3 position, out vec3 normal)
{
    position = turned(corner * vec3(1, manner.x, 1) * at.w) + at.xyz;
    normal = turned(cornerNormal.xyz);

    float loose = (1.0 - cornerColour.a) * at.w;
    position.xz += loose * 0.14 * vec2(
        sin(time * 1.7 + at.x * 0.31 + at.z * 0.2) + 0.4 * sin(time * 4.3 + position.y * 2.0 + at.x),
        0.6 * sin(time * 1.3 + at.z * 0.37));
    vec2 away = position.xz - gust.xy;
    if (loose * gust.w > 0.0 && dot(away, away) < gust.z * gust.z)
    {
        float far = length(away);
        float blown = gust.w * (1.0 - far / gust.z) * (0.75 + 0.25 * sin(time * 17.0 - far * 1.4 + at.x));
        position.xz += loose * blown * 0.9 * away / max(far, 0.5);
        position.y -= loose * blown * 0.35;
    }
}
#endif
