using Brevant;
using Brevant.Net;

/// <summary>The texts on the racing machine's screen.</summary>
public class RaceScreen : Component
{
    const int ShownPlaces = 10;
    const float ScrollWait = 1,
        ScrollSeconds = 3;

    /// <summary>The letters behind a place are this much smaller than its number.</summary>
    const int OrdinalSize = -10;

    static readonly string[] s_Medals = ["#FFC629", "#C9D6E8", "#E8935A"];

    Text m_Title;
    Text m_Large;
    Text m_Small;
    Text m_Score;
    Text m_RankingTitle;
    Text m_Ranking;
    SceneObject m_Shade;

    /// <summary>Where the list lies when it begins with the first place.</summary>
    Vector2 m_Top;

    protected override void OnCreated() => m_Top = m_Ranking.Box.Anchored;

    /// <summary>Replaces all texts, and hides the ranking.</summary>
    public void Write(string large = "", string small = "", string title = "")
    {
        m_Title.Value = title;
        m_Large.Value = large;
        m_Small.Value = small;
        m_RankingTitle.Value = m_Ranking.Value = "";
        m_Shade.ActiveSelf = false;
    }

    public void SetScore(int score) => m_Score.Value = Digits(score);

    public static string Digits(int score) => score.ToString("D4");

    public void HideScore() => m_Score.Value = "";

    public void ShowRanking(string title, RankingUser[] users, string user, string hint)
    {
        Write(small: hint);
        m_Shade.ActiveSelf = true;
        m_RankingTitle.Value = title;
        m_Ranking.Value = string.Join(
            '\n',
            users
                .Take(ShownPlaces)
                .Select(row =>
                {
                    var line = $"{row.Score:D6} {Text.AsTyped(row.Name)}";
                    var color = row.UserId == user ? "#7BF1A8" : "#FFFFFF";
                    return $"{Place(row.Rank)} <color={color}>{line}</color>";
                })
        );
        ScrollUp(Math.Min(users.Length, ShownPlaces));
    }

    /// <summary>Begins at the last place, and leads up to the first.</summary>
    void ScrollUp(int places)
    {
        var list = m_Ranking.Box;
        var hidden = places * m_Ranking.Size * m_Ranking.LineSpacing - list.Object.Parent!.Get<Box>()!.Size.Y;
        Tween.KillAll(m_Ranking);
        list.Anchored = m_Top + new Vector2(0, Math.Max(0, hidden));
        Tween
            .To(() => list.Anchored.Y, y => list.Anchored = m_Top with { Y = y }, m_Top.Y, ScrollSeconds, m_Ranking)
            .Delay(ScrollWait);
    }

    /// <summary>Writes the first three places in gold, silver and bronze.</summary>
    static string Place(int rank) =>
        rank is > 0 and <= 3 ? $"<color={s_Medals[rank - 1]}>{Align(rank)}</color>" : Align(rank);

    /// <summary>Aligns a place below 100 to the right. A space is narrower than a digit, so an invisible zero pads it.</summary>
    static string Align(int rank) => (rank < 10 ? Hide("0") : "") + rank.GetOrdinalNameRich(OrdinalSize);

    /// <summary>Makes the text invisible, but lets it keep its width.</summary>
    public static string Hide(string text) => Fade(text, 0);

    public static string Fade(string text, float alpha) => $"<alpha={alpha}>{text}</alpha>";
}
