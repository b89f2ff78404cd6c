namespace Brevant;

/// <summary>One colour over the whole screen. Several may cover it at once: it shows again when the last of them has faded in.</summary>
public class Fade : Component
{
    static Fade? instance;

    CanvasGroup m_CanvasGroup;
    Image m_Renderer;
    int m_fadeOutCount;
    Action? m_onOutComplete;
    Action? m_onInComplete;
    Tween? m_Running;

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    public static bool IsValid() => instance.Exists();

    /// <summary>True while the screen is covered or about to be.</summary>
    public static bool IsOut() => Covers > 0;

    /// <summary>Number of fades that cover the screen.</summary>
    public static int Covers => IsValid() ? instance!.m_fadeOutCount : 0;

    public static Color GetColor() => instance!.m_Renderer.Color;

    /// <summary>Covers the screen. An interrupted fade counts as finished.</summary>
    public static void Out(float length, Color color, Action? onComplete = null) =>
        instance!.FadeOut(length, color, onComplete);

    public static void In(float length, Color color, Action? onComplete = null) =>
        instance!.FadeIn(length, color, onComplete);

    /// <summary>Uncovers the screen, however many have covered it: for scenes, which begin and end with a screen that can be seen.</summary>
    public static void InAll(float length, Color? color = null, Action? onComplete = null)
    {
        if (IsOut())
        {
            instance!.m_fadeOutCount = 1;
            In(length, color ?? GetColor(), onComplete);
        }
        else
            onComplete?.Invoke();
    }

    /// <summary>Moves the fade to another layer and camera.</summary>
    public static void SetSortOrder(int order, int layer, Camera uiCamera)
    {
        var canvas = instance!.Object.GetInParents<Canvas>(true)!.Root;
        canvas.Object.SetLayer(layer, true);
        canvas.SortingOrder = order;
        canvas.Camera = uiCamera;
    }

    void FadeOut(float length, Color color, Action? onComplete)
    {
        if (++m_fadeOutCount > 1)
        {
            onComplete?.Invoke();
            return;
        }
        Call(ref m_onInComplete);
        m_onOutComplete += onComplete;
        Begin(0, 1, length, color, () => Call(ref m_onOutComplete));
    }

    void FadeIn(float length, Color color, Action? onComplete)
    {
        m_fadeOutCount = Math.Max(0, m_fadeOutCount - 1);
        if (m_fadeOutCount > 0)
        {
            onComplete?.Invoke();
            return;
        }
        Call(ref m_onOutComplete);
        m_onInComplete += onComplete;
        Begin(1, 0, length, color, () => Call(ref m_onInComplete));
    }

    void Begin(float from, float to, float length, Color color, Action onComplete)
    {
        m_Running?.Kill();
        m_Renderer.Color = color;
        m_CanvasGroup.Alpha = from;
        m_CanvasGroup.BlocksPointers = to > 0;
        m_Running = m_CanvasGroup.FadeTo(to, length).Ease(Easing.Linear).OnComplete(onComplete);
    }

    static void Call(ref Action? callbacks)
    {
        var all = callbacks;
        callbacks = null;
        all?.Invoke();
    }
}
