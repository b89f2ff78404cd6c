/// <summary>
/// Names the steps around dungeons. The numbers don't give the order: the way in dispatches
/// OnTouchDungeon, StartEnterWait, EndEnterWait, EnterDungeon, PreGoDungeon, GoDungeon,
/// CompleteFadeIn; the way out EscapePlayer, PreEscapeDungeon, EscapeDungeon, CompleteFadeIn,
/// EscapeComplete.
/// </summary>
public class MapDungeonManager
{
    public enum Event
    {
        EnterDungeon = 0,
        PreGoDungeon = 1,
        GoDungeon = 2,
        EscapePlayer = 3,
        PreEscapeDungeon = 4,
        EscapeDungeon = 5,
        CompleteFadeIn = 6,
        NearFacility = 7,
        LeaveFacility = 8,
        FirstLeavePlayer = 9,
        LimitedDestEnd = 10,
        StartEnterWait = 11,
        EndEnterWait = 12,
        ShowUIMain = 13,
        NextStoryJumpAfter = 14,
        UpdatePoi = 15,
        OnCreateDungeonEntrance = 16,
        PlayDungeonSe = 17,
        EscapeComplete = 18,
        OnTouchDungeon = 19,
    }

    public enum ReceiveEvent
    {
        OnFinishFirstEnterAlterDungeon = 0,
    }
}
