using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Those that hunt, and those that guard a place.</summary>
static class Predators
{
    static readonly Animal_Sounds devilwolf = new()
    {
        Squeak = Sounds.devilwolf_squeak, Attack = Sounds.devilwolf_attack, Roar = Sounds.devilwolf_roar,
        Idle = Sounds.devilwolf_idle, Idle_Volume = .5f,
    };

    public static void Add_Predators(this Content content, CreatureLibrary creatures)
    {
        content.Add_Animal<DevilWolf, DevilWolf_Network, DevilWolf_Network_Ragdoll>(
            creatures, new("DevilWolf", "devil-wolf", Animals_Group.devil_wolf, Build.Heavy)
            {
                Type = Animals_Type.attack,
                Hp = 450, Damage = 22, Most_Harm = 40, Reach = 2.6f, Angle = 50, Run = 7, Food = 15, Experience = 2500, Sounds = devilwolf,
            });
    }
}
