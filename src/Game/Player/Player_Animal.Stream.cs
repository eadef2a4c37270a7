using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>What its player's client tells the others, all of it in one list that is written there and read here.</summary>
public abstract partial class Player_Animal
{
    /// <summary>The fields that only this animal has.</summary>
    protected virtual void Stream_Own(ref StateStream s) { }

    internal void Stream(ref StateStream s)
    {
        var (state, lies, health, most, dissolves) = (_characterState, _Ragdoll.Is_Down, hp, hp_max, startDissolve_flag);
        var look_viewID = look?.Target?.Root.Get<NetView>()?.Id ?? 0;
        s.Value(ref state);
        s.Value(ref health);
        s.Value(ref most);
        s.Value(ref lies);
        s.Value(ref moveSpeed);
        s.Value(ref runstick_axis_virtual_y);
        s.Value(ref input_flag);
        s.Value(ref attackType);
        s.Value(ref eatting);
        s.Value(ref swiming);
        s.Value(ref falldown);
        s.Value(ref climb);
        s.Value(ref dissolves);
        s.Value(ref look_viewID);
        Stream_Own(ref s);
        s.Value(ref _Animal_Data.weight_experience);
        if (s.Writing || s.Malformed)
            return;
        (hp, hp_max) = (health, most);
        look?.Target = World.Room.Find(look_viewID)?.Get<Animal_Data>()?.root;
        Follow(state, lies, s.Age);
        if (dissolves)
            Start_Dissolve();
        Send_Animator();
    }

    /// <summary>What seldom changes.</summary>
    internal void Stream_Changes(ref StateStream s)
    {
        var (coat, scale, fire, colour) = (skinnedMeshRender_material_index, Object.Scale, legs_fire_effect, fire_color);
        s.Value(ref coat, 0, 99);
        s.Value(ref scale);
        s.Value(ref fire);
        s.Value(ref colour);
        if (s.Writing || s.Malformed)
            return;
        Set_SkinnedMeshRenderer(coat);
        Object.Scale = Math.Clamp(scale, .2f, Largest);
        Set_Legs_Fire(fire, colour);
    }

    protected override void Change(AnimalState state)
    {
        if (state == AnimalState.HangOn && _characterState != state)
            Play(Cries.Bite);
        Enter(state);
    }
}
