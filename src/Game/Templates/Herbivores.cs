using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The hooved prey of all maps.</summary>
static class Herbivores
{
    static readonly Animal_Sounds deer = new() { Squeak = Sounds.deer_squeak, Attack = [Sounds.deer_attack] };
    static readonly Animal_Sounds gazelle = new() { Squeak = Sounds.gazelle_squeak, Attack = [Sounds.gazelle_attack] };
    static readonly Animal_Sounds buffalo = new()
    {
        Squeak = Sounds.buffalo_squeak, Attack = [Sounds.buffalo_attack], Idle = Sounds.buffalo_idle, Breath = Sounds.buffalo_breath,
        Step = Sounds.buffalo_step,
    };

    public static void Add_Herbivores(this Content content, CreatureLibrary creatures)
    {
        Add_Deer(new("Deer", "deer", Animals_Group.deer, Build.Medium)
        {
            Hp = 80, Damage = 8, Most_Harm = 20, Reach = 2.2f, Run = 6.8f, Food = 12, Experience = 400, Sounds = deer,
        });
        Add_Deer(new("DoeDeer", "doe", Animals_Group.deer, Build.Medium)
        {
            Gender = Animals_Gender.female,
            Hp = 70, Damage = 7, Most_Harm = 20, Reach = 2.2f, Run = 6.8f, Food = 12, Experience = 350, Sounds = deer,
        });
        Add_Deer(new("FawnDeer", "fawn", Animals_Group.deer, Build.Slight)
        {
            Gender = Animals_Gender.young,
            Hp = 30, Damage = 3, Most_Harm = 15, Reach = 1.5f, Run = 6, Food = 6, Experience = 120, Sounds = deer,
        });
        Add_Gazelle(new("Gazelle", "gazelle", Animals_Group.gazelle, Build.Medium)
        {
            Hp = 50, Damage = 6, Most_Harm = 20, Reach = 2.5f, Run = 7.5f, Food = 8, Experience = 250, Sounds = gazelle,
        });
        Add_Cattle(new("Buffalo", "buffalo", Animals_Group.buffalo, Build.Heavy)
        {
            Hp = 300, Damage = 30, Most_Harm = 40, Reach = 3.2f, Run = 6, Food = 30, Experience = 2000, Sounds = buffalo,
        });

        void Add_Deer(Animal_Template kind) =>
            content.Add_Animal<Deer, Deer_Network, Deer_Network_Ragdoll>(creatures, kind with { Comes_Alive = true });
        void Add_Gazelle(Animal_Template kind) => content.Add_Animal<Gazelle, Gazelle_Network, Gazelle_Network_Ragdoll>(creatures, kind);
        void Add_Cattle(Animal_Template kind) => content.Add_Animal<Buffolo, Buffolo_Network, Buffolo_Network_Ragdoll>(creatures, kind);
    }
}
