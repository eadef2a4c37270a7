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

    static readonly Animal_Sounds tiger = new() { Squeak = Sounds.tiger_squeak, Attack = Sounds.tiger_attack };

    public static void Add_Predators(this Content content, CreatureLibrary creatures)
    {
        content.Add_Animal<DevilWolf, DevilWolf_Network, DevilWolf_Network_Ragdoll>(
            creatures, new("DevilWolf", "devil-wolf", Animals_Group.devil_wolf, Build.Heavy)
            {
                Type = Animals_Type.attack,
                Hp = 450, Damage = 22, Most_Harm = 40, Reach = 2.6f, Angle = 50, Run = 7, Food = 15, Experience = 2500, Sounds = devilwolf,
            });
        Add_Tiger(new("Tiger_Male", "tiger", Animals_Group.tiger, Build.Giant)
        {
            Type = Animals_Type.attack,
            Hp = 900, Damage = 40, Most_Harm = 40, Reach = 2.8f, Angle = 40, Run = 8, Food = 25, Experience = 8000, Sounds = tiger,
        });
        Add_Tiger(new("Tiger_Female", "tiger", Animals_Group.tiger, Build.Giant)
        {
            Type = Animals_Type.attack, Gender = Animals_Gender.female, Scale = .9f,
            Hp = 700, Damage = 34, Most_Harm = 40, Reach = 2.6f, Angle = 40, Run = 8, Food = 25, Experience = 6500, Sounds = tiger,
        });

        void Add_Tiger(Animal_Template kind) => content.Add_Animal<Tiger, Tiger_Network, Tiger_Network_Ragdoll>(creatures, kind);
    }
}
