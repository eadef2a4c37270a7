namespace Pawstead.Game;

/// <summary>Prey that a single wolf can carry off.</summary>
public abstract class Small_Prey : Animal
{
    protected override Living_List Kin => Scene.herbivores;

    protected override void Join_Scene() => Scene.Set_Herbivore(Object);
}
