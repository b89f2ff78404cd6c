using Brevant.Net;

namespace Brevant;

/// <summary>What the player has won with each performer since he was last told.</summary>
public class FanPointBook
{
    /// <summary>A smaller gain waits for more, unless it brings a rank.</summary>
    const int SmallestGain = 100;

    readonly Dictionary<int, int> m_Told = [];

    /// <summary>The ranks as the last live named them.</summary>
    public UserCommentLevelSetting[] Ranks { get; set; } = [];

    /// <summary>Returns null on the first look, when nothing can be compared yet. Reports one performer at a time.</summary>
    public UIFanPointUpImpl.Param? TakeNews(UserCommentLevel[] levels)
    {
        foreach (var level in levels)
        {
            // A new month begins with nothing.
            if (!m_Told.TryGetValue(level.PellomaId, out var told) || level.Point < told)
                m_Told[level.PellomaId] = level.Point;
            else if (
                UIFanPointUpImpl.Param.Of(level.PellomaId, Ranks, told, level.Point) is { } news
                && (level.Point - told >= SmallestGain || news.LevelDataList.Length > 1)
            )
            {
                m_Told[level.PellomaId] = level.Point;
                return news;
            }
        }
        return null;
    }
}
