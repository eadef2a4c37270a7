using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What the owner's client tells the others, all of it in one list that is written there and read here.</summary>
public abstract partial class Animal
{
    // Metres of time between a hit's arrival here and at its owner.
    const float Delay = .5f;

    /// <summary>The fields that only this species has.</summary>
    protected virtual void Stream_Own(ref StateStream s) { }

    internal void Stream(ref StateStream s)
    {
        var (state, lies, speed) = (_characterState, Is_Down, nv.Speed);
        var look_viewID = look?.Target?.Root.Get<NetView>()?.Id ?? 0;
        s.Value(ref state);
        s.Value(ref hp);
        s.Value(ref init_position);
        s.Value(ref lies);
        s.Value(ref speed);
        s.Value(ref idle);
        s.Value(ref attack);
        s.Value(ref look_viewID);
        if (thirst.Exists)
            s.Value(ref thirst.Level, step: 1);
        if (hungry.Exists)
            s.Value(ref hungry.Level, step: 1);
        if (Is_Young)
            s.Value(ref mom_viewID);
        Stream_Own(ref s);
        s.Value(ref _Animal_Data.weight_experience);
        if (s.Writing || s.Malformed)
            return;
        nv.Speed = speed;
        look?.Target = World.Room.Find(look_viewID)?.Get<Animal_Data>()?.root;
        Follow(state, lies, s.Age);
        Send_Animator();
    }

    /// <summary>A copy dies, falls and rises after its owner.</summary>
    void Follow(AnimalState state, bool lies, float age)
    {
        if (state == AnimalState.Death)
            Set_Death();
        else if (_characterState != AnimalState.Death)
            _characterState = _Animal_Data.animals_state = state;
        if (lies)
            body.Fall();
        else if (Is_Down && World.Time - fell_at > age + Delay)
            GetUp();
    }
}
