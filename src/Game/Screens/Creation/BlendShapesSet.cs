using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>The fourteen sliders that build the wolf under edit. How far each goes depends on the species.</summary>
public sealed class BlendShapesSet : Component
{
    // In the order of the sliders.
    public float[] snow_wolf = [100, 100, 100, 60, 100, 100, 100, 100, 100, 100, 100, 100, 100, 100];
    public float[] mountain_wolf = [100, 100, 100, 100, 100, 100, 100, 100, 100, 100, 100, 100, 100, 100];
    public float[] wild_wolf = [100, 100, 100, 100, 100, 100, 60, 100, 100, 100, 100, 100, 100, 100];
    public List<Slider> sliders = [];

    BlendShapes? _BlendShapes_target;

    /// <summary>From now on the sliders build this wolf, and begin with the shape that it has.</summary>
    public void Set_BlendShapes(SceneObject target)
    {
        var (shapes, most) = (target.Need<BlendShapes>(), Most_Of(target));
        for (var i = 0; i < sliders.Count; i++)
            (sliders[i].Most, sliders[i].Value) = (most[i], shapes[i]);
        _BlendShapes_target = shapes;
    }

    /// <summary>No two wolves that one meets are built alike, and few of them oddly.</summary>
    public void Shape_At_Random(SceneObject wolf)
    {
        var (shapes, most) = (wolf.Need<BlendShapes>(), Most_Of(wolf));
        for (var i = 0; i < shapes.Count; i++)
            shapes[i] = (int)(most[i] * World.Random.Real(0, 1) * World.Random.Real(0, 1));
    }

    protected override void Step(float dt)
    {
        if (_BlendShapes_target is not { Object.IsGone: false } shapes)
            return;
        for (var i = 0; i < sliders.Count; i++)
            if (shapes[i] != (int)sliders[i].Value)
                shapes[i] = (int)sliders[i].Value;
    }

    float[] Most_Of(SceneObject wolf) => wolf.Need<Animal_Data>().wolf switch
    {
        Wolf_Type.Snow_Wolf => snow_wolf,
        Wolf_Type.Wild_Wolf => wild_wolf,
        _ => mountain_wolf,
    };
}
