using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>What it carries comes along when it goes to another scene.</summary>
public abstract partial class Player_Animal
{
    void Save_Capture(SceneObject prey, int index)
    {
        Saved.CAPTURE_NAME = prey.Template;
        Saved.CAPTURE_USER_NAME = user_name;
        Saved.CAPTURE_INDEX = index;
        Saved.CAPTURE_WEIGHT = (int)prey.Need<Animal_Data>().weight_experience;
        Saved.CAPTURE_HP = 0;
        Saved.CAPTURE_COLOR = prey.Get<Cutting>()?.coat ?? 0;
        if (prey.Need<Animal_Data>().Is_Alive)
            prey.Send("Capture_Save_HP");
    }

    static bool Can_Travel(Template thing) =>
        thing.Behaviour == typeof(Cutting) || Species.Find(thing.Name) is { Never_Carried: false };

    /// <summary>Only what a wolf can carry is made again, and only for the one who carried it.</summary>
    void Restore_Capture()
    {
        var name = Saved.CAPTURE_NAME;
        if (name == "")
            return;
        Saved.CAPTURE_NAME = "";
        if (Saved.CAPTURE_USER_NAME == user_name && World.Content.TemplateNamed(name) is { } template && Can_Travel(template)
            && World.Room.Spawn(name, Mouth + Vector3.UnitY) is { } prey)
            Start(Set_Start_Capture(prey));
    }

    IEnumerator<float> Set_Start_Capture(SceneObject prey)
    {
        var hp = Saved.CAPTURE_HP;
        prey.Get<Animal>()?.create_Baby_flag = false;
        prey.Get<Cutting>()?.Wear(Saved.CAPTURE_COLOR);
        prey.Need<Animal_Data>().weight_experience = MathF.Max(1, Saved.CAPTURE_WEIGHT);
        var held = prey.Need<ActiveRagdoll>();
        while (!held.IsReady)
            yield return 0;
        if (hp <= 0)
            prey.Send("Set_Death");
        else
        {
            prey.Send("Start_Capture", hp);
            DoHitReaction(0, prey, Damage_Controller.Knock_Down(prey, -Vector3.UnitY));
        }
        while (!held.IsFull)
            yield return .1f;
        var index = Saved.CAPTURE_INDEX;
        eatting_ragdoll = held.Bones[(uint)index < held.Bones.Count ? index : 0];
        held.Bones[0].Body.Position = Mouth;
        Capture();
        if (Carried != prey)
            prey.Remove();
    }
}
