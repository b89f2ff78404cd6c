using Brevant.Net;

/// What the racing machine writes over its picture.
public class RaceScreen : Component
{
    Text m_Title;
    Text m_Large;
    Text m_Small;
    Text m_Score;
    Text m_Ranking;
    SceneObject m_Shade;

    /// Empty texts leave the picture free.
    public void Write(string large = "", string small = "", string title = "")
    {
        m_Title.Value = title;
        m_Large.Value = large;
        m_Small.Value = small;
        m_Ranking.Value = "";
        m_Shade.ActiveSelf = false;
    }

    public void SetScore(int score) => m_Score.Value = score.ToString("D6");

    public void HideScore() => m_Score.Value = "";

    public void ShowRanking(string title, RankingUser[] users, string user, string hint)
    {
        Write(small: hint);
        m_Shade.ActiveSelf = true;
        m_Ranking.Value =
            $"<color=#FFC629>{title}</color>\n"
            + string.Join(
                '\n',
                users.Select(row =>
                    row.UserId == user
                        ? $"<color=#7BF1A8>{row.Rank, 2} {row.Score, 6} {row.Name}</color>"
                        : $"{row.Rank, 2} {row.Score, 6} {row.Name}"
                )
            );
    }
}
