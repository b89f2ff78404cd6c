/*
 * Remembers the dungeon the robot is in by listening to dispatcher events, so that the end of a
 * battle either fades over to that dungeon's sound or, outside, fades the music out.
 */
using Brevant;
using Quorix.SimpleEvent;

/// <summary>Ends the music of a battle, and gives the place its own sounds back.</summary>
sealed class MapShootingMusic
{
    const float FadeSeconds = 1.8f,
        DungeonFadeSeconds = 1.5f;

    MapDungeonInside? m_Dungeon;

    public MapShootingMusic(IDispatcher dispatcher) => dispatcher.Bind(this);

    [EventHandler(MapDungeonManager.Event.GoDungeon)]
    void GoDungeon(MapDungeonInside inside) => m_Dungeon = inside;

    /// <summary>
    /// A jump on the map clears the dungeon too, so a battle ended afterwards doesn't bring its
    /// sound back.
    /// </summary>
    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(MapJumpController.Event.MapJump)]
    void EscapeDungeon() => m_Dungeon = null;

    [EventHandler(FixedDispatch.DispatchEvent.StopShootingAfterBgm)]
    void StopAtOnce() => SoundManager.I.StopBgm(FadeSeconds);

    public void End()
    {
        if (m_Dungeon is not null)
            SoundManager.I.PlayBgm(m_Dungeon.SoundId, fadeTime: DungeonFadeSeconds);
        else
            StopAtOnce();
    }
}
