using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What the owner's client tells the others, all of it in one list that is written there and read here.</summary>
public abstract partial class Animal
{
    /// <summary>The fields that only this species has.</summary>
    protected virtual void Stream_Own(ref StateStream s) { }

    internal void Stream(ref StateStream s)
    {
        var (state, lies, speed) = (_characterState, _Ragdoll.Is_Down, nv.Speed);
        var look_viewID = Id_Of(look?.Target);
        s.Value(ref state);
        s.Value(ref hp);
        s.Value(ref lies);
        s.Value(ref speed);
        s.Value(ref idle);
        s.Value(ref attack);
        s.Value(ref look_viewID);
        if (thirst.Exists)
            s.Value(ref thirst.Level, step: 1);
        if (hungry.Exists)
            s.Value(ref hungry.Level, step: 1);
        Stream_Own(ref s);
        if (s.Writing || s.Malformed)
            return;
        nv.Speed = speed;
        look?.Target = Creature(look_viewID)?.root;
        Follow(state, lies, s.Age);
        Send_Animator();
    }

    /// <summary>What changes seldom. Whoever gets the animal next goes on from there.</summary>
    internal void Stream_Changes(ref StateStream s)
    {
        var predator_viewID = Id_Of(predator?.Object);
        s.Value(ref init_position);
        s.Value(ref destination);
        s.Value(ref predator_viewID);
        s.Value(ref mom_viewID);
        s.Value(ref _Animal_Data.weight_experience);
        if (!s.Writing)
            predator = Creature(predator_viewID);
    }

    static int Id_Of(SceneObject? creature) => creature?.Root.Get<NetView>()?.Id ?? 0;

    /// <summary>The one with that view, if there is any.</summary>
    protected Animal_Data? Creature(int viewID) => World.Room.Find(viewID)?.Get<Animal_Data>();
}
