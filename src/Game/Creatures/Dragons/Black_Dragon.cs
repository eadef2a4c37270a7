using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Comes with a night of storm, and circles for ever above the hall, out of everybody's reach. From there it strikes with lightning, now at
/// one and now at another. Its life hangs on three balls of glass.
/// </summary>
public sealed class Black_Dragon : Animal, ISpecies
{
    // Its ring.
    const float Away = 44; // metres from its middle
    const float High = 27; // metres above the ground
    const float Speed = 15; // m/s
    const int Corners = 8;
    const int Corners_At_Once = 4;

    const float Strikes_Every = 5; // seconds
    const float Takes_Aim = .5f; // seconds until the bolt
    const float Reach = 84; // metres from its home

    // Metres within which its voice is loud: it fills the hall.
    const float Heard = 45;

    // Metres above the ground from which its fall is felt.
    const float Lands = 3;

    static readonly ParticleKind smoke = new(ParticleShape.Puff)
    {
        Colour = new(.05f, .04f, .07f), Size = (.5f, 1.3f), Growth = .1f, Life = (.5f, 1.8f), PerSecond = 70, Most = 120, Radius = .5f,
        Spread = (0, 180), Speed = (.4f, 2), Gravity = -.3f, Spin = .2f,
    };

    readonly List<SceneObject> below = [];
    SoundSource voice = null!;
    int passed;

    public static Species Kinds => new Species<Black_Dragon, Black_Dragon_Network, Black_Dragon_Network_Ragdoll>(
        new Animal_Template("BLACK_DRAGON", "storm-dragon", Animals_Group.Black_Dragon, Build.Dragon)
        {
            Type = Animals_Type.attack, Flies = true, Scale = 1.5f, Movement = "mountain-dragon", Touch = 25,
            Hp = 5000, Most_Harm = 50, Food = 60, Experience = 0, Sounds = MountainDragon.Template.Sounds,
        });

    protected override Traits Defaults => new();
    protected override Living_List Kin => Scene.predators;
    protected override bool Is_Watchful => false;

    // Nobody can get at it.
    protected override void Join_Scene() { }

    public Vector3 Mouth => pivot_head;

    /// <summary>Nothing holds it any more.</summary>
    public void Fly_Fall() => Set_Death();

    protected override void Begin()
    {
        base.Begin();
        voice = Object.Add<SoundSource>();
        (voice.Range, voice.Clip) = (Heard, sounds.Roar);
        Roar();
        var trail = Object.AddChild("Smoke");
        trail.AttachTo(skeleton, skeleton.Joint("tail4"));
        trail.Add<Particles>().Kind = smoke;
        trail.Need<Particles>().Looping = true;
        _Ragdoll.Fallen += () =>
        {
            trail.Get<Particles>()?.Looping = false;
            Start(Fall());
        };
        if (!view.IsMine)
            return;
        Enter(AnimalState.Flying_Move);
        Circle();
    }

    protected override void Stream_Own(ref StateStream s) => s.Value(ref passed);

    protected override void Set_State(float dt)
    {
        if (flight!.Wants_Next)
            Circle();
        if (checkTimer < Strikes_Every || passed <= Corners_At_Once)
            return;
        checkTimer = 0;
        Start(Strike());
    }

    protected override void Send_Animator()
    {
        base.Send_Animator();
        flight!.Show(_Animator, starts: false);
    }

    void Roar()
    {
        voice.Volume = World.SoundManager?.sound_sfx_volume ?? 1;
        voice.Play();
    }

    void Circle()
    {
        Span<Vector3> corners = stackalloc Vector3[Corners_At_Once];
        var height = World.Land.Height(init_position) + High;
        foreach (ref var corner in corners)
        {
            var at = Angles.Out(passed++ * 360f / Corners, Away);
            corner = new(init_position.X + at.X, height, init_position.Z + at.Y);
        }
        flight!.Take(corners, Speed);
    }

    /// <summary>Where somebody stands now: whoever keeps moving is safe.</summary>
    IEnumerator<float> Strike()
    {
        Scene.predatorsALL.Get_Nearest_First(below, World.Land.Grounded(init_position), Which.Not(Animals_Group.Golden_Dragon), Reach);
        below.RemoveAll(static one => one.Get<Animal_Data>() is not { Is_Alive: true });
        if (below.Count == 0)
            yield break;
        var place = below[World.Random.Whole(0, below.Count)].Need<Animal_Data>().Place;
        yield return Takes_Aim;
        if (Is_Alive && view.IsMine)
            World.Room.Spawn(nameof(Lightning_BlackDragon), Mouth, Angles.Look(place - Mouth, Quaternion.Identity));
    }

    /// <summary>All clients feel where it comes down.</summary>
    IEnumerator<float> Fall()
    {
        const float gives_up = 10;
        Roar();
        var until = World.Time + gives_up;
        while (World.Time < until && _Animal_Data.root.Position is var at && at.Y - World.Land.Height(at) > Lands)
            yield return 0;
        World.Heavy_Landing(_Animal_Data.root.Position, 1.8f);
    }
}

public sealed class Black_Dragon_Network : Animal_Network<Black_Dragon>;
public sealed class Black_Dragon_Network_Ragdoll : Animal_Network_Ragdoll<Black_Dragon>;
