/*
 * Describes a title and description track with its status, rule type, step, message and thumbnail.
 */
using Quorix.Pelloma;

namespace Brevant.Live.Service.Old;

using Quorix.Pelloma.Media.Old;

[OldLiveData(43300)]
public class LpgTitleServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public LpgTitleStatus Status;

    [Key(1002)]
    public int RuleType;

    [Key(1003)]
    public int DescriptionStep;

    [Key(1004)]
    public int MessageID;

    [Key(1005)]
    public string[] DescriptionParams;

    [Key(1006)]
    public int ThumbnailID;
}

/// <summary>
/// Title is 4, above End at 3, so End is not the highest value.
/// </summary>
[OldLiveData(43310)]
public enum LpgTitleStatus
{
    None = 0,
    Prepared = 1,
    Description = 2,
    End = 3,
    Title = 4,
}
