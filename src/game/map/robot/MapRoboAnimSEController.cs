using Brevant;

/// <summary>On the map the robot's motions are heard only while the player looks at it.</summary>
public class MapRoboAnimSEController : RoboAnimPlaySE
{
    public enum ReceiveEvent
    {
        Pause = 0,
        Resume = 1,
        SetIsTransition = 2,
    }

    [NonSerialized]
    MapPlayerManager? m_Player;

    protected override bool CanPlay => m_Player is { IsHeard: true };

    public void Initialize(MapPlayerManager player) => m_Player = player;
}
