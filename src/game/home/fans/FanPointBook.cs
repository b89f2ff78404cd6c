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

    /// <summary>
    /// Tells what was won with the performer who gave most, and with how many others something was won too: one window is enough.
    /// Nothing on the first look, when nothing can be compared yet.
    /// </summary>
    public UIFanPointUpImpl.Param? TakeNews(UserCommentLevel[] levels)
    {
        UIFanPointUpImpl.Param[] news = [.. levels.Select(TakeNews).OfType<UIFanPointUpImpl.Param>()];
        var best = news.MaxBy(one => (one.LevelDataList.Length, one.TargetPoint - one.CurrentPoint));
        return best is null ? null : best with { Others = news.Length - 1 };
    }

    UIFanPointUpImpl.Param? TakeNews(UserCommentLevel level)
    {
        var isKnown = m_Told.TryGetValue(level.PellomaId, out var told);
        // A new month begins with nothing.
        if (!isKnown || level.Point < told)
        {
            m_Told[level.PellomaId] = level.Point;
            return null;
        }
        var news = UIFanPointUpImpl.Param.Of(level.PellomaId, Ranks, told, level.Point);
        if (news is null || level.Point - told < SmallestGain && news.LevelDataList.Length < 2)
            return null;
        m_Told[level.PellomaId] = level.Point;
        return news;
    }
}
