using Brevant;
using Brevant.Net;

/// <summary>One book, and how far the player has read in it.</summary>
public class UIMissionMenuItem : Component
{
    const string IconPath = "Textures/Mission/Episode/Icon";

    Button m_Button;
    SceneObject m_TextRoot;
    Text m_ProgCurText;
    Text m_ProgMaxText;
    ImageBundleHelper m_IconHelper;

    /// <summary>The number of the book; -1 when there is no such book yet.</summary>
    public int Data { get; private set; } = -1;

    public void Setup(int index, MainEpisodeSet[] sets, Action<UIMissionMenuItem> onClick)
    {
        m_IconHelper.Load(IconPath, $"{index}");
        m_TextRoot.ActiveSelf = index < sets.Length;
        // Of the books that are still closed, only the next one tells why.
        m_Button.Interactable = index <= sets.Length;
        m_Button.Clicked += () => onClick(this);
        if (index >= sets.Length)
            return;
        Data = index;
        (m_ProgCurText.Value, m_ProgMaxText.Value) = UIMissionStoryMenu.Progress(sets[index]);
    }
}
