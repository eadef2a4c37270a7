// Danger, soot, ice and blood, as painted on a map that is seen from above.
uniform sampler2D markMap;
uniform vec3 markPlace; // its middle and half of its side, 0 where nothing is marked
uniform vec2 markHeights;
uniform float markUsed; // of the map's side
uniform float markReach; // how high plants are stained

// Stains a colour, and returns what glows there. Of a plant it asks how high above its foot that is.
vec4 marked(inout vec3 colour, vec3 at, float up)
{
    vec2 place = (at.xz - markPlace.xy) / markPlace.z;
    if (max(abs(place.x), abs(place.y)) >= 1.0 || at.y < markHeights.x || at.y > markHeights.y)
        return vec4(0);
    place = (place * 0.5 + 0.5) * vec2(0.5, 1.0) * markUsed;
    vec4 stain = textureLod(markMap, place, 0.0), glow = textureLod(markMap, place + vec2(0.5 * markUsed, 0.0), 0.0);
    stain *= 1.0 - smoothstep(0.5, 1.0, up / markReach);
    colour = colour * (1.0 - stain.a) + stain.rgb * 2.0;
    return vec4(glow.rgb / max(glow.a, 0.001) * 2.0, glow.a);
}
