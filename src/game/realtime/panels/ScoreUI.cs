/*
 * Keeps a shown score and a target, and moves the first towards the second in OnFrame. Play and
 * Reset set both at once, so nothing counts; UpdateScore sets only the target.
 */
using Brevant.Live.Service;

namespace Brevant.Realtime.OneOnOne;

/// <summary>One side's points. They count up in half a second, however many there are.</summary>
public sealed class ScoreUI : OneOnOnePanel
{
    const float CountSpeed = 2;

    Image m_Background;
    Text m_NameText,
        m_TurnText,
        m_Score;
    Color m_ActorOutlineColor = Color.Black,
        m_PlayerOutlineColor = Color.Black;
    Sprite m_ActorBgSprite,
        m_PlayerBgSprite;
    int m_ToScore,
        m_CurrentScore;
    /// <summary>
    /// Fixed when the target changes, so that the speed doesn't fall as the gap closes.
    /// </summary>
    float m_Diff;

    public void Play(string name, int score, OneOnOneTurn turn)
    {
        var isActor = turn == OneOnOneTurn.Actor;
        UpdateTurn(false);
        m_Background.Sprite = isActor ? m_ActorBgSprite : m_PlayerBgSprite;
        m_Score.OutlineColor = isActor ? m_ActorOutlineColor : m_PlayerOutlineColor;
        m_NameText.Value = name;
        m_ToScore = score;
        Show(score);
        SetActive(true);
    }

    public void UpdateScore(int score)
    {
        if (score == 0 && m_ToScore == 0)
            return;
        m_ToScore = score;
        m_Diff = score - m_CurrentScore;
    }

    public void UpdateTurn(bool isMyTurn) => m_TurnText.Object.ActiveSelf = isMyTurn;

    public void Reset()
    {
        m_ToScore = 0;
        Show(0);
    }

    protected override void OnFrame()
    {
        // From 0 to 100 at 0.02 seconds a frame the step is 100 * 2 * 0.02 = 4, so 25 frames.
        // Small gaps still rise by 1 a frame. A lower target is reached at once: from 50 to 20
        // gives Min(20, 51).
        if (m_CurrentScore != m_ToScore)
            Show(
                Math.Min(m_ToScore, m_CurrentScore + Math.Max(1, (int)MathF.Round(m_Diff * CountSpeed * Clock.Delta)))
            );
    }

    void Show(int score)
    {
        m_CurrentScore = score;
        m_Score.Value = $"{score}";
    }
}
