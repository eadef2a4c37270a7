out vec3 worldPosition;
out vec3 smoothNormal;
out float rim;
out vec4 air;
flat out vec4 colour;
flat out float shine;
flat out float facets;

void main()
{
    place(worldPosition, smoothNormal);
    colour = vec4(cornerColour.rgb, 1) * tint;
    colour.rgb *= colour.rgb; // from the screen's scale to amounts of light
    shine = ownLight;
    facets = 0.75 * (1.0 - cornerNormal.w);

    float across = 1.0 - max(dot(normalize(smoothNormal), normalize(eye - worldPosition)), 0.0);
    rim = across * across * across * (0.12 + 0.12 * smoothNormal.y);
    air = airBefore(worldPosition);
    gl_Position = vec4(worldPosition, 1) * view;
}
