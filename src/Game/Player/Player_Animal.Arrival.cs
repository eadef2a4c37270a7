using Pawstead.Engine;

namespace Pawstead.Game;

/// <summary>How it takes its place among the others of a scene.</summary>
public abstract partial class Player_Animal
{
    internal void Set_Master(bool isMine)
    {
        Enabled = isMine && Is_Alive;
        Scene.Set_Player(Object);
        if (!isMine)
            Join_Others();
        else if (create_player_flag)
            Become_Player();
    }

    /// <summary>This client's own.</summary>
    protected virtual void Become_Player()
    {
        Object.Tag = "Player";
        Scene.player = Object;
        Scene.player_wolf_type = _Animal_Data.wolf;
        Scene.Set_PredatorsALL(Object);
        // Whoever sits in the middle of the picture can always be touched.
        var upkeep = Object.Need<Character_Manager>();
        upkeep.isCheck_Rigidbody = upkeep.isCheck_Animation = false;
        Set_SkinnedMeshRenderer(Choose_Coat());
        Get<BlendShapes>()?.Read(Saved);
        if (World.Camera is not { } camera)
            return;
        camera.Object.Send("Set_Camera_Target", Object.Child("CameraTarget")!);
        camera.Object.Send("Set_originRotation", new Vector2(Object.Yaw, 17));
    }

    protected virtual int Choose_Coat() => Saved.USER_COLOR;

    /// <summary>Somebody else's: of the own family, or an enemy.</summary>
    void Join_Others()
    {
        Object.Name += "_Remote";
        if (World.Territory.All_Are_Family || Scene.player_wolf_type == _Animal_Data.wolf)
        {
            Object.Tag = "Player_Remote";
            Scene.Set_Families(Object);
            return;
        }
        Object.Name += "_Enemy";
        Object.Tag = "Player_Remote_Enemy";
        Object.Layer = Layer.EnemyLayer;
        (body.ActiveLayer, body.InactiveLayer) = (Layer.ColliderLayer_Enemy, Layer.ColliderInactiveLayer_Enemy);
        Scene.Set_Enemies(Object);
    }
}
