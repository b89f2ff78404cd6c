#pragma warning disable CS0169, CS0414 // scenes fill these fields, and tools look there
namespace Quorix.Debugs;

/// <summary>How the tools of a scene lie on the screen: in a grid, in one style.</summary>
public class DebugGameScreen : Component
{
    DebugStyle m_Style = new();

    /// <summary>Shares of the screen.</summary>
    float m_GridWidthScale = .1f,
        m_GridHeightScale = .05f;
    bool m_SyncButtonOffsetWithPadding;
    bool m_IsDisplay = true;

    [NonSerialized]
    public Action<bool>? onChangeStatus;

    public DebugStyle Style => m_Style;
}
