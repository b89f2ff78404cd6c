namespace Rendering;

/// <summary>The drawing settings that one part of the game wants while it runs. Asking twice for the same does no harm.</summary>
sealed class OwnSettings(string assetPath)
{
    bool m_IsOn;

    public void Apply()
    {
        if (!m_IsOn)
            Settings.Push(BuiltIn.Load<OverrideSettings>(assetPath)!, isReferenceCurrent: true);
        m_IsOn = true;
    }

    public void TakeBack()
    {
        if (m_IsOn)
            Settings.Pop();
        m_IsOn = false;
    }
}
