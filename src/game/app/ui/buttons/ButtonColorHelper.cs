/*
 * Multiplies the colour of each graphic under the button by the button's normal or disabled
 * colour. Initialize records the graphics with their colours, and a check late in each frame
 * repaints them once the button's colour differs from the last one applied.
 */
namespace Brevant;

/// <summary>Tints all that lies on a button as the button itself: it looks disabled as a whole. Things added later keep their colours.</summary>
public class ButtonColorHelper : Component
{
    [NonSerialized]
    Button m_OwnerButton;
    readonly List<Graphic> m_ChildGraphicList = [];
    readonly List<Color> m_OriginalColors = [];
    Color m_SetColor;

    public Color OwnerColor => m_OwnerButton.Interactable ? m_OwnerButton.Colors.Normal : m_OwnerButton.Colors.Disabled;

    public Color GetOwnerColor() => OwnerColor;

    protected override void OnFirstFrame()
    {
        // Skipped if Initialize was already called from outside: a second recording would take
        // tinted colours for the originals.
        if (m_OwnerButton is null)
            Initialize();
    }

    protected override void OnLateFrame()
    {
        if (m_SetColor != OwnerColor)
            SetColor(OwnerColor);
    }

    public void Initialize()
    {
        m_OwnerButton = Object.Get<Button>()!;
        Object.GetAllInChildren(inactiveToo: true, m_ChildGraphicList);
        m_OriginalColors.Clear();
        foreach (var graphic in m_ChildGraphicList)
            m_OriginalColors.Add(graphic.Color);
        SetColor(OwnerColor);
    }

    public void SetColor(Color color)
    {
        m_SetColor = color;
        // Both lists share their index, so destroyed graphics are skipped, not removed. Tinting
        // starts from the recorded colour, or tints would pile up.
        for (var i = 0; i < m_ChildGraphicList.Count; i++)
            if (m_ChildGraphicList[i].Exists())
                m_ChildGraphicList[i].Color = m_OriginalColors[i] * color;
    }
}
