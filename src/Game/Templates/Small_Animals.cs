using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What lives in burrows and ponds.</summary>
static class Small_Animals
{
    public static void Add_Small_Prey(this Content content, CreatureLibrary creatures)
    {
        Add_Rabbit("Rabbit", ..2);
        Add_Rabbit("Rabbit_White", 2..);

        void Add_Rabbit(string name, Range coats) =>
            content.Add_Animal<Rabbit, Rabbit_Network, Rabbit_Network_Ragdoll>(creatures, new(name, "rabbit", Animals_Group.rabbit, Build.Slight)
            {
                Type = Animals_Type.eascape, Coats = coats, Comes_Alive = true,
                Hp = 30, Most_Harm = 15, Food = 4, Experience = 60, Sounds = new() { Squeak = Sounds.rabbit_squeak },
            });
    }
}
