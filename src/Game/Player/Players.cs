using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The wolves that players live in, and those among which they choose.</summary>
static class Players
{
    static readonly string[] coats = ["white", "chestnut", "black"];

    /// <summary>The blueprint of each species.</summary>
    public static readonly IReadOnlyDictionary<Wolf_Type, string> Wolves = new Dictionary<Wolf_Type, string>
    {
        [Wolf_Type.Snow_Wolf] = "snow-wolf", [Wolf_Type.Mountain_Wolf] = "wolf", [Wolf_Type.Wild_Wolf] = "wild-wolf",
    };

    /// <summary>The coat of the blueprint that a player's choice of colour stands for.</summary>
    public static int Coat(CreatureLibrary creatures, Wolf_Type kind, int colour) =>
        creatures.Blueprint(Wolves[kind]).Coats.ToList().IndexOf(coats[Math.Clamp(colour, 0, coats.Length - 1)]);

    public static void Add_Players(this Content content, CreatureLibrary creatures)
    {
        foreach (var (kind, animal) in Wolves)
        {
            Add_Wolf($"Player_{kind}", animal, kind);
            Add_Preview($"{kind}", animal, kind);
        }
        content.Add_Shared<Player_WolfCub>("Player_WolfCub", thing =>
        {
            thing.Add_Player_Body(creatures, "wolf-cub", Wolf_Type.none, size: .5f);
            thing.Need<Coats>().Among(creatures, "wolf-cub", "white", "grey", "brown", "black");
            thing.Add<Player_WolfCub>();
            thing.Add<Player_WolfCub_Network>();
            thing.Add<Player_WolfCub_Network_Ragdoll>();
        });
        Add_Leg("Wolf_FrontLeg2", BodyRegion.LeftShoulder);
        Add_Leg("Wolf_BackLeg1", BodyRegion.LeftHip);

        void Add_Wolf(string name, string animal, Wolf_Type kind) =>
            content.Add_Shared<Player_Wolf>(name, thing =>
            {
                thing.Add_Player_Body(creatures, animal, kind);
                thing.Need<Coats>().Among(creatures, animal, coats);
                thing.Add<BlendShapes>();
                thing.Add<Player_Wolf>();
                thing.Add<Marriage>();
                thing.Add<Pregnancy>();
                thing.Add<Heart_Mark>();
                thing.Add<Set_Frozen_Damage>();
                thing.Add<Player_Wolf_Network>();
                thing.Add<Player_Wolf_Network_Ragdoll>();
            });

        void Add_Preview(string name, string animal, Wolf_Type kind) => content.Add<Wolf_Create>(name, thing =>
        {
            var skeleton = thing.Add<Skeleton>();
            skeleton.Blueprint = creatures.Blueprint(animal);
            thing.Add<Animator>();
            thing.Add<LookAnimator>().Steady = .85f;
            thing.Add<CreatureBody>();
            thing.Add<Coats>().Among(creatures, animal, coats);
            thing.Add<BlendShapes>();
            var agent = thing.Add<NavAgent>();
            (agent.Speed, agent.Acceleration, agent.TurnSpeed) = (0, 2, 90);
            var data = thing.Add<Animal_Data>();
            (data.group, data.wolf) = (Animals_Group.wolf, kind);
            thing.AddChild("Pivot_Head").AttachTo(skeleton, skeleton.Joint("head"));
        });

        void Add_Leg(string name, BodyRegion upper) => content.Add_Shared<Cutting>(name, thing =>
        {
            thing.Tag = "Cutting";
            thing.Add<Skeleton>().Blueprint = creatures.Blueprint("wolf");
            thing.Add<ActiveRagdoll>().Leg = upper;
            thing.Add<CreatureBody>();
            thing.Add<Coats>().Among(creatures, "wolf", coats);
            thing.Add<Animal_Data>().weight_experience = 3;
            thing.Add<Ragdoll>();
            thing.Add<Net_Body>();
            thing.Add<Cutting>();
            thing.Add<Destroy_Object>().destroy_time = 30;
        });
    }

    /// <param name="size">Beside a grown wolf.</param>
    static void Add_Player_Body(this SceneObject thing, CreatureLibrary creatures, string animal, Wolf_Type kind, float size = 1)
    {
        thing.Add_Animal_Body(creatures, animal);
        thing.Add<Coats>();
        thing.Add<Body_Effects>();
        var mover = thing.Add<CharacterMover>();
        (mover.Radius, mover.Height) = (mover.Radius * size, mover.Height * size);
        thing.Add<LookAnimator>().Reach = 10;
        thing.Add_Foot_Splash(new Vector3(.12f, 0, .4f) * size);
        var body = thing.Need<ActiveRagdoll>();
        (body.HitResistance, body.HitTolerance) = (14, 72);
        var data = thing.Add_Creature_Rules();
        (data.group, data.wolf, data.type) = (Animals_Group.wolf, kind, Animals_Type.attack);
        data.never_carried = data.cries_when_eaten = true;
        thing.Add<Progress>();
        var breast = thing.AddChild("Ram", new Vector3(0, .7f, .35f) * size);
        breast.Layer = Layer.IgnoreRay;
        var touch = breast.Add<Collider>();
        (touch.Kind, touch.Shape) = (ColliderKind.Trigger, Shape.Sphere(.35f * size));
        breast.Add<Ram_Trigger>();
        thing.AddChild("CameraTarget", new(0, .9f * size, 0)).Add<CameraTarget>();
    }
}
