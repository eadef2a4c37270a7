namespace Pawstead.Game;

/// <summary>What a creature is doing. Clients of other versions know these by number: new ones go to the end.</summary>
public enum AnimalState
{
    Idle, Walking, Trotting, Running, Jumping, Guarding, Death, Scream, Attack, Attack_Move, Attack_Idle, Attack_Idle_Move,
    Attack_Search, Attack_Escape, Attack_Escape_Jump, Attack_Running, Attack_Running_Random, Hunting_Ready, Hunting,
    Hunting_Search, Hunting_Search_Attack, Hunting_Attack, Hunting_Attack_Move, Hunting_Ground_Search, Hunting_Hide,
    Hunting_Hide_Search, Counterattack, Counterattack_Search, Eating, Eating_Search, howl, Creeping, Ragdoll, Sheeting, Climbing,
    FallDown, FallDown_Search, Pissing, Diging, Dance, Drinking, HangOn, Swimming, SwimmingOut, SwimmingOutPoint, SwimmingMove,
    SwimmingAttack_Search, SwimmingAttack, SwimmingPosition_Search, Escape, Escape_SafeZone, Escape_StandBy, JumpBite, Dying,
    Resting, Resting_Search, Help, Sleeping_Ready, Sleeping, Sleeping_Search, Wakeup, Trapping, Trapping_Search, Thirst,
    Thirst_Search, Mom_Search, Boss_Search, Position_Search, Trumpet, Smelling, Flying_Start, Flying_Move, Flying_Attack_idle,
    Flying_Attack_Move, Flying_Attack_Search, Flying_Attack_Fireball_Move, Flying_Attack_Fireball, Flying_Attack_Breath_Move,
    Flying_Stationary_Landing, Flying_Glide_Landing, Flying_Attack_Ready_Search, Flying_Attack_Ready,
    Flying_Attack_UnderTheGround, Flying_Attack_UnderTheGround_Move, Flying_Attack_UnderTheGround_MoveUp, Flying_Patrol,
    Move_Big_Scale, Dodge, Mating, Home_Search, Sitting_Ready, Sitting, Target_Search,
}
