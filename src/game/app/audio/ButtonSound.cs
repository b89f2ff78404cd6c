/*
 * Turns clicks into sound effects: `OnCreated` subscribes to the button, and each click maps the
 * current type to an effect and hands it to the sound manager. Without a `Button` on the object
 * nothing is subscribed, and `OnClick` runs only if other code calls it.
 */
namespace Brevant;

/// <summary>The sound of the button on the same object.</summary>
public class ButtonSound : Component
{
    public enum SoundType
    {
        None = -1,
        Ok = 0,
        Cancel = 1,
        Decide1 = 2,
        Decide2 = 3,
        TouchCell = 4,
        Decide3 = 5,
        Decide4 = 6,
        Back = 7,
        LiveUITap = 8,
        ShopTab = 9,
        BigOk = 10,
    }

    SoundType m_Type = SoundType.Ok;

    public SoundType Type => m_Type;

    /// <summary>Mutes the button while it is set.</summary>
    public bool IsPause { get; set; }

    /// <summary>
    /// Takes effect from the next click, because `OnClick` looks the effect up each time.
    /// </summary>
    public void SetType(SoundType type) => m_Type = type;

    protected override void OnCreated()
    {
        if (Object.TryGet<Button>(out var button))
            button.Clicked += OnClick;
    }

    public virtual void OnClick()
    {
        if (!IsPause && SoundManager.IsValid())
            SoundManager.I.PlaySe(GetSe(m_Type));
    }

    /// <summary>
    /// Several types share one effect. `None` and unlisted values give `SoundId.SE.None`, which
    /// `OnClick` still passes to `PlaySe`.
    /// </summary>
    static SoundId.SE GetSe(SoundType type) =>
        type switch
        {
            SoundType.Ok or SoundType.Decide1 or SoundType.Decide2 or SoundType.Decide3 or SoundType.Decide4 => SoundId
                .SE
                .ButtonOk,
            SoundType.Cancel or SoundType.Back => SoundId.SE.ButtonCancel,
            SoundType.TouchCell => SoundId.SE.LiveTouchCell,
            SoundType.LiveUITap => SoundId.SE.LiveUITap,
            SoundType.ShopTab => SoundId.SE.ButtonTab,
            SoundType.BigOk => SoundId.SE.ButtonBigOk,
            _ => SoundId.SE.None,
        };
}
