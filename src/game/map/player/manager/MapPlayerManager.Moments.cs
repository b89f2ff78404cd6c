using Quorix.SimpleEvent;
using Sub = MapStateMain.SubTransition;

// What the player is doing, and so what may happen to the robot. Each of these asks for more than the one before it:
// `IsMainState`, `IsFree` (he has his buttons), `CanSteer` (and the stick), `CanMeet` (in the town or a dungeon), `IsOnWalk` (and nothing is shown to him).
// `MapManager.IsOnlyWalking` asks for the most, and what begins by itself waits for it.
public partial class MapPlayerManager
{
    /// <summary>What the player does on the walk; null while he does something else.</summary>
    Sub? m_Sub;

    public bool IsMainState => m_Sub is not null;
    public bool IsCurrentDefault => m_Sub == Sub.Default;

    /// <summary>Also true while a banner tells where the robot has come to, since it walks on meanwhile.</summary>
    public bool IsWalking => m_Sub is Sub.Default or Sub.RegionChange;

    /// <summary>True while the robot is the player's, outdoors or indoors: then he has the buttons of the main screen. Battles, fishing, flights, doors and scenes take it from him.</summary>
    internal bool IsFree =>
        m_Sub is not (null or Sub.RankUp or Sub.MiniGame or Sub.QuestResult or Sub.AlterDirection)
        && !(m_Sub == Sub.Drop && Drops.IsFollowed)
        && m_Map.Fishing is not { DuringFishing: true }
        && !Chara!.IsPosed
        && !Encounters.IsFighting
        && !Strength.LegDurabilityController.IsBreaking
        && !Jump.IsJumping
        && !IsTeleport;

    /// <summary>True while the player steers the robot, outdoors or indoors: the stick is there, and nothing holds the robot. A finger holds the stick only as long as this is so.</summary>
    internal bool CanSteer => (IsWalking || m_Sub is Sub.Facility or Sub.Drop) && m_Map.MoveButton is { IsThere: true };

    /// <summary>True while enemies, signs and shops notice the robot. What a battle has left comes first.</summary>
    bool IsNoticed => CanSteer && m_Sub != Sub.Drop;

    public bool CanMeet => CanSteer && IsWalking;

    /// <summary>True while the player steers the robot through the town or a dungeon, and nothing else goes on.</summary>
    internal bool IsOnWalk => CanSteer && IsCurrentDefault;

    /// <summary>True while the player steers the robot through a shop.</summary>
    internal bool IsInShop => CanSteer && m_Sub == Sub.Facility;

    /// <summary>True while the player looks at the robot, on its walk or in the garage.</summary>
    internal bool IsHeard => m_Sub == Sub.Custom || IsOnWalk;

    /// <summary>False while the garage or another screen is open. The tent waits until it closes.</summary>
    public bool CanSleep => m_Sub is Sub.Default or Sub.Tent;

    public bool CanLookAround => m_Map.Fishing?.DuringFishing == true || CanSteer && !IsOperated;

    [EventHandler(MapStateMain.Event.ChangeSubTransition)]
    void OnChangeTransition(Sub sub)
    {
        m_Sub = sub;
        if (m_Condition != Condition.MAP)
            return;
        if (IsCurrentDefault && m_Map.Fishing?.DuringFishing == true)
            return;
        // Rewards of a battle and other screens over the walk come first.
        if (CanSleep)
            Rest.CheckTent();
    }

    [EventHandler(MapStateMain.Event.EndMain)]
    void OnEndMain() => m_Sub = null;
}
