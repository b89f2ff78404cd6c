/*
 * Carries the state of a ladder lottery: Status selects the step of AmidaService, and AmidaUI
 * builds its board from the fields.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>A ladder lottery.</summary>
[LiveData(42000)]
public class AmidaServiceInfo : GameServiceTrackInfo
{
    [Key(1000)]
    public AmidaStatus Status;

    /// <summary>For each start, the places that the token passes.</summary>
    [Key(1001)]
    public List<List<int>> TracedListID;

    /// <summary>
    /// Places from 0 to 11 with a fixed branch; the others get a bean.
    /// </summary>
    [Key(1002)]
    public byte[] SelectedID;

    [Key(1003)]
    public int[] DefaultScoreArrayID;

    [Key(1004)]
    public int[] IndexScoreArrayID;

    [Key(1005)]
    public int RoundSettingID;

    [Key(1006)]
    public bool IsTutorial;

    [Key(1007)]
    public float RemainTime;

    [Key(1008)]
    public int Round;

    /// <summary>
    /// Points of the goals, in the order of the score texts.
    /// </summary>
    [Key(1009)]
    public int[] Addpoints;
}

[LiveData(42001)]
public enum AmidaStatus
{
    None = 0,
    Prepared = 1,
    UserChoice = 2,
    HostChoice = 3,
    Result = 4,
    RankUp = 5,
    End = 6,
}
