using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>A small animal that a wolf can take to another scene without killing it.</summary>
public sealed class Carried_Alive : Component
{
    [ByName] void Capture_Save_HP() => World.Record.CAPTURE_HP = Math.Max(1, (int)Object.Need<Animal>().hp);
    [ByName] void Start_Capture(int hp) => Object.Need<Animal>().hp = hp;
}
