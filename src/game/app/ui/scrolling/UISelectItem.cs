using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>One of a list to choose from, with a performer's face if it is about one.</summary>
public class UISelectItem : ScrollViewItemBase<UISelectItem.CellInfo>
{
    public class CellInfo
    {
        public int ID;
        public string Caption = "";

        /// <summary>True when it is chosen, which may change at any time.</summary>
        public bool IsActive;
    }

    Text[] m_captionText = [];
    ImageBundleHelper[] m_charaIcon = [];
    SceneObject m_onButton;
    SceneObject m_offButton;
    Button? m_itemButton;
    bool m_isActive;
    Action<UISelectItem>? m_OnClickItem;

    public int ID { get; private set; }
    public CellInfo? Info { get; private set; }

    public void Setup(string caption, int id, Action<UISelectItem>? OnClickItem = null, Pelloma? pelloma = null)
    {
        ID = id;
        SetCaption(caption);
        if (pelloma is not null)
            foreach (var icon in m_charaIcon)
            {
                icon.Object.ActiveSelf = true;
                icon.Load(PellomaUtil.GetIconPath(pelloma.PellomaId));
            }
        if (OnClickItem is null || !m_itemButton.Exists())
            return;
        // An item that is set up again still reports each press once.
        m_itemButton.Clicked -= OnClick;
        m_itemButton.Clicked += OnClick;
        m_OnClickItem = OnClickItem;
    }

    public override bool UpdateData(CellInfo data)
    {
        Info = data;
        SetCaption(data.Caption);
        SetButtonActive(m_isActive = data.IsActive);
        return false;
    }

    public void SetButtonActive(bool isActive)
    {
        m_onButton.ActiveSelf = isActive;
        m_offButton.ActiveSelf = !isActive;
    }

    protected override void OnFrame()
    {
        if (Info is not null && Info.IsActive != m_isActive)
            SetButtonActive(m_isActive = Info.IsActive);
    }

    void SetCaption(string caption)
    {
        foreach (var text in m_captionText)
            text.Value = caption;
    }

    void OnClick() => m_OnClickItem?.Invoke(this);
}
