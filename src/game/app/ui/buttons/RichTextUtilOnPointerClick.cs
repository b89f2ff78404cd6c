namespace Brevant;

/// <summary>Makes the links of the text beside it work: `&lt;link=browser:https://…>`.</summary>
public class RichTextUtilOnPointerClick : Component, IPointerClick
{
    Text? m_RichTextUI;

    protected override void OnCreated() => m_RichTextUI ??= Object.Get<Text>();

    public void OnPointerClick(Pointer pointer)
    {
        if (m_RichTextUI.Exists() && m_RichTextUI.LinkAt(pointer.Position) is { } link)
            UrlUtil.DoAction(link);
    }
}
