using Brevant;

/// <summary>A field of the table: it shines while the finger's bet covers it, and flashes when it has won.</summary>
public class UIMapMiniGameCasinoBetArea : Component
{
    Graphic m_Ground;
    Text m_Label;
    Animator m_Animator;
    AnimEventReceiver m_FlashEventReceiver;

    public RouletteSpot Spot { get; private set; }

    public void Setup(RouletteSpot spot, string label, Color color)
    {
        Spot = spot;
        m_Label.Value = label;
        m_Ground.Color = color;
        var box = Object.Get<Box>()!;
        box.Size = spot.Area.Size - new Vector2(6);
        box.Anchored = new Vector2(spot.Area.X + 3, -spot.Area.Y - 3);
    }

    /// <summary>The action runs each time the field lights up for a drawn number.</summary>
    public void OnFlash(Action action) => m_FlashEventReceiver.SetTrigger(_ => action());

    public void Play(string state)
    {
        if (!m_Animator.Current().Is(state))
            m_Animator.Play(state, 0);
    }
}
