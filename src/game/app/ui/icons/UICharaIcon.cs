using Brevant.Net;

namespace Brevant;

/// <summary>A performer's face; it may be a button.</summary>
public class UICharaIcon : Component
{
    Button? m_IconButton;
    ImageBundleHelper m_IconImage;
    Text? m_CharaName;
    Action<int>? m_OnIcon;
    int m_PellomaId;

    public int PellomaId => m_PellomaId;

    public void Init(Pelloma pelloma, Action<int>? OnIcon)
    {
        Init(pelloma.PellomaId, OnIcon);
        if (m_CharaName.Exists())
            m_CharaName.Value = pelloma.ShortName;
    }

    public void Init(int pellomaId, Action<int>? OnIcon)
    {
        m_PellomaId = pellomaId;
        m_OnIcon = OnIcon;
        m_IconImage.Load(PellomaUtil.GetIconPath(pellomaId));
        if (!m_IconButton.Exists())
            return;
        // An icon that is set up again still reports each press once.
        m_IconButton.Clicked -= OnClick;
        m_IconButton.Clicked += OnClick;
    }

    public void Open() => m_IconImage.Object.ActiveSelf = true;

    void OnClick() => m_OnIcon?.Invoke(m_PellomaId);
}
