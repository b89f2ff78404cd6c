/*
 * Builds a column of score rows anew for each result, scrolls it and flashes the player's row.
 * PlayScrollAnimation, PlayDigitalScore and Play differ in how they write the score and whether
 * they have sounds; all three end in Scroll, which replaces the old nodes and starts the movement.
 * From there onComplete is handed to the Flash of the player's node, which calls it last.
 */
using Brevant.Net;
using Brevant.UI;

namespace Brevant.Live.Service;

/// <summary>Lists the points for each range of scores, and scrolls to the player's own.</summary>
public class GetPointByRangeUI : Component
{
    const float ScrollAnimationTime = 1.7f;

    Box m_NodeParent;
    Text? m_ResultScore;
    float m_NodeHeight = 70;
    GetPointByRangeNodeUI m_NodePrefab;

    /// <summary>Rows that can be seen at once.</summary>
    const int Visible = 4;

    /// <summary>The nodes of the last result.</summary>
    [NonSerialized]
    readonly List<GetPointByRangeNodeUI> m_Nodes = [];
    /// <summary>
    /// The parent's height before the first scroll. Later results start from it again, because a
    /// scroll may have left the parent lower.
    /// </summary>
    float? m_Start;

    public class AnimParam
    {
        public required string ResultScore;
        public required LiveGameScoreBoard[] ScoreInfos;
        public int MyScoreIndex;
    }

    public class AnimationParam
    {
        public required string ResultScore;
        public required ScoreInfo[] ScoreInfos;
        public int MyScoreIndex;

        public record ScoreInfo(string TargetScore, int GetPoint);
    }

    public void PlayScrollAnimation(AnimParam param, Action? onComplete)
    {
        Object.ActiveSelf = true;
        WriteScore(param.ResultScore);
        // The text is parsed only if the object has an IUINumber, and must then be a whole number.
        Object.Get<IUINumber>()?.Set(int.Parse(param.ResultScore));
        Scroll(Rows(param), param.MyScoreIndex, onComplete, hasSounds: true);
    }

    /// <summary>The score is written in digits like a clock's.</summary>
    public void PlayDigitalScore(AnimParam param, Action? onComplete)
    {
        Object.ActiveSelf = true;
        // Parsed in any case here, since both the text and the IUINumber are made from the
        // hundredths.
        var hundredths = int.Parse(param.ResultScore);
        WriteScore(WatchService.Write(hundredths));
        Object.Get<IUINumber>()?.SetDigital(hundredths);
        Scroll(Rows(param), param.MyScoreIndex, onComplete, hasSounds: true);
    }

    public void Play(AnimationParam param, Action? onComplete)
    {
        Object.ActiveSelf = true;
        WriteScore(param.ResultScore);
        Scroll(
            param.ScoreInfos.Select(info => (info.TargetScore, info.GetPoint)),
            param.MyScoreIndex,
            onComplete,
            hasSounds: false
        );
    }

    /// <summary>The first row that brings so many points, else the first of all.</summary>
    public static int GetMyScoreIndex(int point, LiveGameScoreBoard[] scoreBoards) =>
        Math.Max(0, Array.FindIndex(scoreBoards, row => row.Point == point));

    /// <summary>
    /// Both ends of a range count and the first match wins. A score outside all ranges gives row 0,
    /// since FindIndex then returns -1.
    /// </summary>
    public static int GetMyScoreIndexFromScore(int score, LiveGameScoreBoard[] scoreBoards) =>
        Math.Max(0, Array.FindIndex(scoreBoards, row => row.FromScore <= score && score <= row.ToScore));

    static IEnumerable<(string, int)> Rows(AnimParam param) =>
        param.ScoreInfos.Select(info => (info.Title, info.Point));

    void WriteScore(string score)
    {
        if (m_ResultScore.Exists())
            m_ResultScore.Value = score;
    }

    void Scroll(IEnumerable<(string Title, int Point)> rows, int mine, Action? onComplete, bool hasSounds)
    {
        foreach (var old in m_Nodes)
            old.Object.Destroy();
        m_Nodes.Clear();
        m_Start ??= m_NodeParent.Anchored.Y;
        m_NodeParent.Anchored = m_NodeParent.Anchored with { Y = m_Start.Value };
        foreach (var (title, point) in rows)
        {
            var node = m_NodePrefab.Copy(m_NodeParent);
            // Count is still the index of the new node here, so row 0 lies lowest and each next
            // one m_NodeHeight above it.
            node.Transform.LocalPosition = new Vector3(0, m_NodeHeight * m_Nodes.Count, 0);
            node.Set(title, point);
            m_Nodes.Add(node);
        }
        // The player's own row becomes the second from below, as far as there are rows above it.
        var first = Math.Clamp(mine - 1, 0, Math.Max(0, m_Nodes.Count - Visible));
        if (hasSounds)
            SoundManager.I.PlaySe(SoundId.SE.LiveGameResult);
        // With ten rows of height 70, mine = 5 gives first = 4 and moves the parent down by 280.
        // mine = 9 is held at 6, so that the last four rows fill the view. With four rows or fewer
        // nothing moves.
        m_NodeParent
            .AnchorTo(m_NodeParent.Anchored with { Y = m_Start.Value - m_NodeHeight * first }, ScrollAnimationTime)
            .OnComplete(() =>
            {
                if (hasSounds)
                    SoundManager.I.PlaySe(SoundId.SE.LiveGameResultRank);
                // This needs mine to be an index of the listed rows, so the list can't be empty.
                m_Nodes[mine].Flash(onComplete);
            });
    }
}
