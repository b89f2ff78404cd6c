/*
 * Shows points as a text that rises and fades for Seconds, then destroys its own object, so
 * callers play a copy.
 */
namespace Brevant.Live.Service;

/// <summary>Points that rise from where they were won or lost.</summary>
public class ScorePop : Component
{
    const float Seconds = .7f,
        Height = 90;

    public Color m_WinColor = Color.White,
        m_LoseColor = Color.White;
    Text m_Text;

    public void Play(Vector3 place, int points)
    {
        Transform.Position = place;
        // 5 reads "+5", -3 reads "-3" and 0 reads "+0".
        m_Text.Value = $"{points:+0;-0}";
        m_Text.Color = points > 0 ? m_WinColor : m_LoseColor;
        Transform.MoveTo(Transform.LocalPosition + Vector3.UnitY * Height, Seconds).Ease(Easing.OutQuad);
        m_Text.ColorTo(m_Text.Color.WithAlpha(0), Seconds).Ease(Easing.InQuad).OnComplete(() => Object.Destroy());
    }
}
