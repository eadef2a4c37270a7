using Pawstead.Engine;
using Pawstead.Online;

namespace Pawstead.Game;

/// <summary>
/// Keeps the copies of an object where it is on its owner's client. It does so by itself for simple things; a creature's network
/// component builds upon it.
/// </summary>
public class Net_Place : Component, IStreamed
{
    // Metres per second. What is faster has jumped.
    const float Fastest = 30;

    // Seconds for which the copy goes on as it went when the next news is late.
    const float Patience = .3f;

    // How quickly a copy makes up for what it did not know. More is quicker.
    const float Swing = 12; // to a new speed
    const float Pull = 5; // from a false place

    bool first_flag;
    Vector3 correctPlayerPos;
    Quaternion correctPlayerRot = Quaternion.Identity;
    bool isMaster;

    // How it went between the last two messages, when the second was written, and when it came.
    Vector3 speed;
    float spin;
    double written, heard;

    // How the copy goes.
    Vector3 pace;
    float turning;

    protected NetView View { get; private set; } = null!;

    /// <summary>This copy may be moved towards its owner's place. Not so where a limp body lies.</summary>
    protected virtual bool Follows => true;

    /// <summary>Once at the beginning, and whenever this client gets the object or gives it away.</summary>
    protected virtual void Set_Master(bool isMine) { }

    public virtual void Stream(ref StateStream s)
    {
        // Whoever has just given the object away goes on from where it was.
        if (s.Writing)
            (correctPlayerPos, correctPlayerRot, first_flag) = (Object.Position, Object.Rotation, true);
        var (place, turn) = (correctPlayerPos, correctPlayerRot);
        s.Value(ref correctPlayerPos);
        s.Value(ref correctPlayerRot);
        if (s.Writing || s.Malformed)
            return;
        Notice_Speed(place, turn, s.Age);
        if (first_flag)
            return;
        first_flag = true;
        Snap();
    }

    /// <summary>News are some way old: by now the owner is farther.</summary>
    void Notice_Speed(Vector3 place, Quaternion turn, float age)
    {
        heard = World.Seconds;
        var pause = (float)(heard - age - written);
        written = heard - age;
        speed = (correctPlayerPos - place) / pause;
        spin = Angles.Wrap(YawOf(correctPlayerRot) - YawOf(turn)) / pause;
        if (!first_flag || pause is < .01f or > .5f || speed.Length() > Fastest)
            (speed, spin) = (default, 0);
    }

    static float YawOf(Quaternion turn) => Angles.YawOf(Vector3.Transform(Vector3.UnitZ, turn));

    /// <summary>The copy jumps to where its owner has it.</summary>
    protected void Snap()
    {
        Object.Position = correctPlayerPos;
        Object.Rotation = correctPlayerRot;
    }

    protected override void Wake() => View = Object.Need<NetView>();

    protected override void Begin() => Set_Master(isMaster = View.IsMine);

    protected override void Step(float dt)
    {
        if (View.IsMine != isMaster)
            Set_Master(isMaster = !isMaster);
        if (isMaster || !first_flag || !Follows)
            return;
        Go_On(dt);
    }

    /// <summary>Goes as its owner did when he was last heard of, and makes up for what that has left out.</summary>
    void Go_On(float dt)
    {
        var late = (float)(World.Seconds - heard) - Patience;
        var ahead = (float)(World.Seconds - written) - MathF.Max(0, late);
        // It runs on in the curve that it has begun.
        var bow = Angles.Turn(spin * ahead / 2);
        var way = Vector3.Transform(speed, bow);
        pace = Angles.Ease(pace, late < 0 ? Vector3.Transform(way, bow) : default, Swing * dt);
        turning = Angles.Ease(turning, late < 0 ? spin : 0, Swing * dt);
        Object.Position = Angles.Ease(Object.Position + pace * dt, correctPlayerPos + way * ahead, Pull * dt);
        Object.Rotation = Angles.Ease(
            Angles.Turn(turning * dt) * Object.Rotation, Angles.Turn(spin * ahead) * correctPlayerRot, Pull * dt);
    }
}
