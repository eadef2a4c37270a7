using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>A tigress bears one young in her life: in her den, when she has eaten enough and nobody else is about.</summary>
public sealed partial class Tiger
{
    const string Young = "Tiger_Baby";
    const float Alone = 80;

    // Up to 100.
    float pregnancy;
    bool childbirth_flag;

    bool Is_Due => !childbirth_flag && pregnancy >= Need.Full;

    protected override void Stream_Own(ref StateStream s)
    {
        base.Stream_Own(ref s);
        s.Value(ref pregnancy);
        s.Value(ref childbirth_flag);
    }

    protected override void Swallow()
    {
        if (!Is_Tigress)
        {
            base.Swallow();
            return;
        }
        pregnancy = MathF.Min(Need.Full, pregnancy + Traits.Bite);
    }

    protected override void Lie_Down()
    {
        Enter(World.Random.Chance(6 / 11f) ? AnimalState.Resting : AnimalState.Sleeping);
        if (!Is_Due || Is_Threatened_Within(Alone))
            return;
        (pregnancy, childbirth_flag) = (0, true);
        Bring(Young);
    }

    /// <summary>She calls her young to the food.</summary>
    protected override void Show_Change(AnimalState before)
    {
        base.Show_Change(before);
        if (_characterState == AnimalState.Eating && view.IsMine && eatting_ragdoll is { } food && Child() is { } child)
            child.Object.Need<NetView>()
                .Call(nameof(Tiger_Baby.Net_Set_Eating_Search), To.OwnerOrMaster, food.Body.Object.Root.Need<NetView>().Id);
    }
}
