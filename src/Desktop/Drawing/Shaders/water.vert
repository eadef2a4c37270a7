layout(location = 0) in vec3 corner;
layout(location = 2) in vec4 cornerColour;
layout(location = 4) in vec4 kind;

uniform mat4 view;

out vec3 worldPosition;
out float surf; // 1 where waves break on the shores
out float black; // see LandMaker.Blacken
out float depth; // metres, at most 2
flat out vec3 colour;

void main()
{
    worldPosition = corner;
    surf = kind.x;
    black = kind.y;
    depth = cornerColour.a * 2.0;
    colour = cornerColour.rgb * cornerColour.rgb;
    gl_Position = vec4(corner, 1) * view;
}
