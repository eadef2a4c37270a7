uniform mat4 shadowView;
uniform mat4 farShadowView;

out vec3 worldPosition;
out vec3 smoothNormal;
out vec3 shadowPosition;
out vec3 farShadowPosition;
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
    air = airBefore(worldPosition);
    // Looked up a little outside of the surface, which would else shade itself.
    shadowPosition = (vec4(worldPosition + 0.04 * smoothNormal, 1) * shadowView).xyz * 0.5 + 0.5;
    farShadowPosition = (vec4(worldPosition, 1) * farShadowView).xyz * 0.5 + 0.5;
    gl_Position = vec4(worldPosition, 1) * view;
}
