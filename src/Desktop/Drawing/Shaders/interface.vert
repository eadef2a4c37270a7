layout(location = 0) in vec4 place;  // middle and half size, in points of the window
layout(location = 1) in vec4 image;  // upper left corner and size in the texture
layout(location = 2) in vec4 shape;  // kind, radius, width of the edge, width of the shadow
layout(location = 3) in vec4 clip;   // left, top, right, bottom
layout(location = 4) in vec4 turn;   // cosine, sine, share of a ring
layout(location = 5) in vec4 top;
layout(location = 6) in vec4 bottom;
layout(location = 7) in vec4 edge;

uniform vec4 window; // size in points

out vec2 local;
out vec2 point;
flat out vec2 halfSize;
flat out vec4 frame, form, limits, upper, lower, border;
flat out float share;

void main()
{
    vec2 corner = vec2(
        gl_VertexID == 1 || gl_VertexID == 2 || gl_VertexID == 4,
        gl_VertexID == 2 || gl_VertexID == 4 || gl_VertexID == 5) * 2.0 - 1.0;
    local = corner * (place.zw + shape.w + 1.0);
    point = place.xy + vec2(local.x * turn.x - local.y * turn.y, local.x * turn.y + local.y * turn.x);
    halfSize = place.zw;
    frame = image;
    form = shape;
    limits = clip;
    upper = top;
    lower = bottom;
    border = edge;
    share = turn.z;
    gl_Position = vec4(point / window.xy * vec2(2, -2) + vec2(-1, 1), 0, 1);
}
