using Quorix.UGUIExtension;

namespace Brevant.Realtime.Bird;

/// <summary>The points of one box, for a moment.</summary>
public class Score : Component
{
    const float ShownSeconds = 1.5f;

    Text m_Score;
    TextGradient m_TextGradient;

    /// <summary>Colours by the kind of the box, which counts from 1.</summary>
    Color[] m_Colors;

    public bool IsPlaying { get; private set; }

    public void Init() => SetPlaying(false);

    public void Show(float score, Vector3 position, int type)
    {
        m_Score.Value = $"+{score}";
        m_TextGradient.TopColor = Color.White;
        m_TextGradient.BottomColor = m_Colors[type - 1];
        Transform.LocalPosition = position with { Z = 0 };
        SetPlaying(true);
        Tween.Call(ShownSeconds, () => SetPlaying(false), this, inRealTime: true);
    }

    public void Dispose() => Object.Destroy();

    void SetPlaying(bool isPlaying) => IsPlaying = Object.ActiveSelf = isPlaying;
}
