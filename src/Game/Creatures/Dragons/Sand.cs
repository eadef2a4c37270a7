using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>Where a dragon goes into the sand or comes out of it. Whoever stands there is thrown up.</summary>
public sealed class Effect_DesertBlast : Peril
{
    protected override float Radius => 5;
    protected override float Settles => 2.4f;
    protected override float Stays => 1;
    protected override Vector3 Colour => Wonders.Fire_Danger;

    protected override void Break_Out() => World.Sand_Fountain(Ground);

    protected override void Befall(SceneObject one) => Damage_Controller.Send_doHitReaction(
        0, one, Damage_Controller.Knock_Down(one, Vector3.UnitY) with { damage = Owner!.Object.Need<Animal_Data>().damage }, Owner.Id);
}
