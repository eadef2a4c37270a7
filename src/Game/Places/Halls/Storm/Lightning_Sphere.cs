using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A shell of light in the colour of a species of wolves, and small bolts of the same colour that run about it.</summary>
public sealed class Lightning_Sphere : Component
{
    const float Radius = 1.12f;

    static readonly Mesh shine = DragonBall.Ball(Radius, glow: 1);

    public Wolf_Type _Wolf_Type;

    Prop sphere = null!;

    /// <summary>1 is calm. The more the brighter, and the more bolts.</summary>
    public float Unrest { get; set; } = 1;

    public Vector3 Colour => _Wolf_Type switch
    {
        Wolf_Type.Snow_Wolf => new(.75f, .9f, 1.15f),
        Wolf_Type.Mountain_Wolf => new(.12f, .95f, .2f),
        Wolf_Type.Wild_Wolf => new(1.2f, .12f, .07f),
        _ => new(.5f),
    };

    protected override void Wake()
    {
        sphere = Object.Add<Prop>();
        (sphere.Mesh, sphere.IsBeam) = (shine, true);
        Object.Add_Crackle(Radius, () => (Colour, Unrest));
    }

    protected override void Step(float dt) => sphere.Tint = new(Colour * Unrest, .16f);
}
