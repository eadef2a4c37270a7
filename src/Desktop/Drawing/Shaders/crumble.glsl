#ifdef CRUMBLES
uniform float dissolved;

// Leaves out the facets whose turn has come. Just before it they glow, and this returns how much.
float ember()
{
    float turn = fract(sin(float(gl_PrimitiveID) * 12.9898) * 43758.5453) - dissolved * 1.05;
    if (turn < 0.0)
        discard;
    return smoothstep(0.12, 0.0, turn);
}
#else
float ember() { return 0.0; }
#endif
