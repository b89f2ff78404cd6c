/*
 * Scopes that save one static `Gui` value when they are created and put it back in `CloseScope`.
 * Field initializers run before the constructor's body, so the saved value is the old one even
 * where the constructor sets a new one. The color scopes without an argument only save, and code
 * inside may then set the color itself. Close nested scopes in reverse order, or a value set by an
 * inner one comes back.
 */
namespace Quorix;

// Each changes one thing of the tools' controls until it is disposed.

public class GUIColorScope : GuiScope
{
    readonly Color m_Color = Gui.Color;

    public GUIColorScope() { }

    public GUIColorScope(Color color) => Gui.Color = color;

    protected override void CloseScope() => Gui.Color = m_Color;
}

public class GUIBackgroundColorScope : GuiScope
{
    readonly Color m_Color = Gui.BackgroundColor;

    public GUIBackgroundColorScope() { }

    public GUIBackgroundColorScope(Color color) => Gui.BackgroundColor = color;

    protected override void CloseScope() => Gui.BackgroundColor = m_Color;
}

public class GUIContentColorScope : GuiScope
{
    readonly Color m_Color = Gui.ContentColor;

    public GUIContentColorScope() { }

    public GUIContentColorScope(Color color) => Gui.ContentColor = color;

    protected override void CloseScope() => Gui.ContentColor = m_Color;
}

/// <summary>Reports whether a control inside it was changed, and hides that from outer scopes.</summary>
public class GUIChangedScope : GuiScope
{
    readonly bool m_Changed = Gui.Changed;
    readonly Action? m_OnChanged;

    public GUIChangedScope(Action? onChanged = null)
    {
        m_OnChanged = onChanged;
        Gui.Changed = false;
    }

    /// <summary>
    /// Reads the live flag, so ask before the scope closes; afterwards it tells about the outer
    /// scope.
    /// </summary>
    public bool IsChanged => Gui.Changed;

    protected override void CloseScope()
    {
        // The callback runs before the old flag returns, so changes that it causes stay hidden
        // from outer scopes too.
        if (Gui.Changed)
            m_OnChanged?.Invoke();
        Gui.Changed = m_Changed;
    }
}

public class GUIDisabledScope : GuiScope
{
    readonly bool m_StartEnabled = Gui.Enabled;
    readonly bool m_Disabling;

    /// <summary>`disabling` false changes nothing.</summary>
    public GUIDisabledScope(bool disabling = true)
    {
        m_Disabling = disabling;
        if (disabling)
            Gui.Enabled = false;
    }

    protected override void CloseScope()
    {
        // After `disabling` false, a value of `Gui.Enabled` set inside the scope outlives it.
        if (m_Disabling)
            Gui.Enabled = m_StartEnabled;
    }
}
