/// <summary>
/// Holds event keys for treasure boxes, from coming near one to closing its UI.
/// </summary>
public class MapTreasureBoxManager
{
    public enum Event
    {
        NearTreasureBox = 0,
        LeaveTreasureBox = 1,
        OnOpenTreasureNotificationError = 2,
        StartTreasureBox = 3,
        EndTreasureBox = 4,
        StartRewardlessQuestTreasureBox = 5,
        OpenTreasureBox = 6,
        OnResponse = 7,
        OnDungeonResponse = 8,
        DestroyAll = 9,
        DestoryTreasureBox = 10,
        OpenUIItemOverflow = 11,
        CloseUIItemOverflow = 12,
        ReOpenTreasureBox = 13,
        TrashRecoverItem = 14,
        AllCloseTreasureUI = 15,
    }

    /// <summary>
    /// Numbered separately from Event: DropTreasureBox and NearTreasureBox are both 0, so the enum
    /// type must be kept with the value.
    /// </summary>
    public enum ReceiveEvent
    {
        DropTreasureBox = 0,
    }
}
