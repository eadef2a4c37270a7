using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// A ball of glass in stone claws, which holds the black dragon in the sky with two others. Only wolves of one species can break it, and it
/// glows in their colour.
/// </summary>
public sealed class DragonBall : Component, IStreamed
{
    const float Health = 3000;
    const float Withers = Health / 90; // in a second while none of its species is there

    const float Radius = 1; // metres
    const float Middle = 1.35f; // metres above the ground
    const float Shines = 17; // metres

    static readonly Vector3 stone = Palette.Colour(0x4a4658);
    static readonly Mesh claws = Carve(), glass = Ball(Radius, glow: .35f);

    public float hp = Health;
    public Wolf_Type _Wolf_Type;

    Prop ball = null!;
    Lightning_Sphere sphere = null!;
    Firelight light = null!;
    NetView view = null!;
    Animal_Data? damager;
    Link<Black_Dragon> held;
    float flares;

    public static void Add_To(Content content) => content.Add_Of_Room(nameof(DragonBall), static thing =>
    {
        thing.Tag = nameof(DragonBall);
        thing.Add<Prop>().Mesh = claws;
        thing.Add<Animal_Data>();
        thing.Add<Damage_Controller>().max_damage = 50;
        // Teeth find it as they find creatures, and nobody walks through it.
        foreach (var layer in (ReadOnlySpan<Layer>)[Layer.ColliderInactiveLayer_Enemy, Layer.Default])
        {
            var hull = thing.AddChild("Hull", new(0, Middle, 0));
            hull.Layer = layer;
            var touch = hull.Add<Collider>();
            (touch.NeverMoves, touch.Shape) = (true, Shape.Sphere(Middle));
        }
        thing.Add<DragonBall>();
    });

    void IStreamed.Stream_Changes(ref StateStream s)
    {
        s.Value(ref hp);
        s.Value(ref _Wolf_Type);
    }

    protected override void Wake()
    {
        view = Object.Need<NetView>();
        view.StatesPerSecond = 3;
        var middle = new Vector3(0, Middle, 0);
        sphere = Object.AddChild("Sphere", middle).Add<Lightning_Sphere>();
        ball = Object.AddChild("Glass", middle).Add<Prop>();
        ball.Mesh = glass;
        light = Object.AddChild("Light", middle).Add<Firelight>();
        (light.Reach, light.Halo) = (Shines, Radius * 5);
    }

    protected override void Begin()
    {
        GameManager.In(World).Set_Dragon_Legs(Object);
        Object.Add_Bond(() => (light.Object.Position, held.Target is { Is_Alive: true } dragon
            ? dragon.Object.Position : null, sphere.Colour));
    }

    protected override void Step(float dt)
    {
        if (held.Target == null)
            held = World.Find<Black_Dragon>();
        if (view.IsMine && !Has_Wolves())
            Lose(Withers * dt);
        flares = MathF.Max(0, flares - dt * 2.5f);
        // The nearer its end the wilder it flickers.
        var unrest = 1 - hp / Health;
        var strength = 1 + flares + unrest * .45f * MathF.Sin(World.Time * (5 + 16 * unrest));
        (sphere._Wolf_Type, sphere.Unrest) = (_Wolf_Type, strength + unrest);
        light.Colour = sphere.Colour * 3.2f;
        light.Strength = strength;
        ball.Tint = new(sphere.Colour * (.25f + .5f * strength), 1);
    }

    /// <summary>It bursts, on every client.</summary>
    [NetCall]
    void Net_Del_dragon_legs()
    {
        GameManager.In(World).Del_Dragon_Legs(Object);
        World.Burst_Of_Glass(light.Object.Position, sphere.Colour);
        if (view.IsMine)
            Object.Remove();
    }

    /// <summary>Where none of its own can come, the storm itself wears it down: no night is without an end.</summary>
    bool Has_Wolves()
    {
        foreach (var player in GameManager.In(World).players)
            if (player.Get<Animal_Data>()?.wolf == _Wolf_Type)
                return true;
        return false;
    }

    void Lose(float amount)
    {
        if (hp <= 0)
            return;
        hp -= amount;
        if (hp <= 0)
            view.Call(nameof(Net_Del_dragon_legs), To.All);
    }

    [ByName]
    void Damager(int viewID) => damager = World.Room.Find(viewID)?.Get<Animal_Data>();

    [ByName]
    void Damage(float amount)
    {
        if (hp <= 0 || damager?.wolf != _Wolf_Type)
            return;
        GameManager.In(World).Bleed(light.Object.Position);
        Lose(amount);
    }

    /// <summary>Somebody bites it. All see whether it minds.</summary>
    [ByName]
    void Update_Character_Info() => flares = damager?.wolf == _Wolf_Type ? 1.6f : .2f;

    static Mesh Carve()
    {
        const int count = 4;
        var stand = new Landmark("Claws", 71, stone, stone * 1.25f).Slab(new(0, .3f, 0), 1.15f, .5f, ragged: .05f);
        for (var i = 0; i < count; i++)
        {
            var (low, wide, high, tip) = (Out(i, .8f), Out(i, 1.25f), Out(i, 1.12f), Out(i, .62f));
            stand.Limb([(low.X, .1f, low.Y, .2f), (wide.X, .9f, wide.Y, .17f), (high.X, 1.75f, high.Y, .12f), (tip.X, 2.35f, tip.Y, .02f)],
                .05f, 6);
        }
        stand.Shining(.3f, ring => ring.Slab(new(0, .36f, 0), .95f, .12f, ragged: 0));
        return stand.Shape.Near;

        static Vector2 Out(int claw, float away) => Angles.Out(claw * 360f / count + 45, away);
    }

    internal static Mesh Ball(float radius, float glow) =>
        new PlantBuilder(72) { Glow = glow }.Ball(default, new(radius), 11, 5, .02f, new(.3f), Vector3.One).ToMesh();
}
