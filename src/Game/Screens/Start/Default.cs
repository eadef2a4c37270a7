using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Stands where the game begins: who has not yet agreed to the terms is led to them first.</summary>
public sealed class Default : Component
{
    protected override void Begin()
    {
        var saved = World.Record;
        var agreed = saved.TERMS_AND_CONDITIONS && saved.PERMISSION;
        World.LoadInBackground(agreed ? Travel.Title : Travel.Terms).Switch();
    }
}
