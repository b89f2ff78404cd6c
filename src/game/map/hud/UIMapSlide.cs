/// <summary>Slides a piece of the screen in from its edge and out again. It can turn back half way.</summary>
public class UIMapSlide(Transform root, Vector3 shown, Vector3 hidden, float seconds = 0.5f)
{
    Tween? m_Tween;

    /// <summary>True from the moment in which the piece begins to come in.</summary>
    public bool IsVisible { get; private set; }

    /// <summary>Does nothing when the piece already moves in this direction.</summary>
    public void Slide(bool isShow, Action? onComplete = null)
    {
        if (m_Tween is { IsPlaying: true } && IsVisible == isShow)
            return;
        IsVisible = isShow;
        m_Tween?.Kill();
        m_Tween = root.MoveTo(isShow ? shown : hidden, seconds).OnComplete(() => onComplete?.Invoke());
    }

    public void Park()
    {
        m_Tween?.Kill();
        IsVisible = false;
        root.LocalPosition = hidden;
    }
}
