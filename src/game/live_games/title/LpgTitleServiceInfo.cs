/*
 * Holds the title card's state; LpgTitleService turns its description fields into one event for
 * the UI.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Brevant.Live.Service;

/// <summary>A title card with an explanation.</summary>
[LiveData(43300)]
public class LpgTitleServiceInfo : GameServiceTrackInfo
{
    [Key(1001)]
    public LpgTitleStatus Status;

    [Key(1002)]
    public int RuleType;

    /// <summary>
    /// Counts from 1; LpgTitleUI ignores a step for which it has no page.
    /// </summary>
    [Key(1003)]
    public int DescriptionStep;

    [Key(1004)]
    public int MessageID;

    /// <summary>
    /// Fills the message's placeholders, or the four bingo texts in order.
    /// </summary>
    [Key(1005)]
    public string[] DescriptionParams;

    [Key(1006)]
    public int ThumbnailID;
}

[LiveData(43310)]
public enum LpgTitleStatus
{
    None = 0,
    Prepared = 1,
    Description = 2,
    End = 3,
    Title = 4,
}
