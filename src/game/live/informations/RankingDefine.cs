/*
 * Turns a score into the text for its kind of ranking: a fixed word, a time or points. Format
 * picks the writer, and kinds without a case of their own are written as points.
 */
using Brevant.Net;

namespace Brevant.Live;

/// <summary>Writes results of games in lives.</summary>
public static class RankingDefine
{
    const string Perfect = "パーフェクト";

    public static string Format(int score, LiveGameRankingType type) =>
        type switch
        {
            LiveGameRankingType.Perfect or LiveGameRankingType.StopJustTime => PerfectScoreFormat(score),
            LiveGameRankingType.Fastest => TimeScoreFormat(score),
            _ => TotalPointScoreFormat(score),
        };

    public static string PerfectScoreFormat(int score) => Perfect;

    public static string TotalPointScoreFormat(int score) => $"{score}点";

    /// <summary>The score counts milliseconds.</summary>
    public static string TimeScoreFormat(int score) => $"{score / 1000m}秒";
}
