/*
 * Holds the texts and the current choice of a pull-down, and opens the list as a screen of its
 * own. A pick comes back through OnClose, is stored by Select and then announced without its id,
 * so listeners read SelectId.
 */
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>One of several texts, chosen in a list that opens over the screen.</summary>
public class UIMenuContactPullDownMenuContent : Component
{
    Text m_SelectedText;
    Box m_PullDownMenuLocateAnchor;

    string[] m_Texts = [];
    string m_UnselectText = "";
    Action? m_OnChangeId;
    UIStacker? m_Stacker;

    /// <summary>-1 for none.</summary>
    public int SelectId { get; private set; } = -1;

    public void Setup(string[] texts, string unselectText, int defaultId, Action onChangeId, UIStacker stacker)
    {
        m_UnselectText = unselectText;
        m_OnChangeId = onChangeId;
        m_Stacker = stacker;
        Reset(texts, defaultId);
    }

    /// <summary>Sets the texts and the choice, without a callback.</summary>
    public void Reset(string[] texts, int selectId)
    {
        // The texts come first, because Select checks the id against them.
        m_Texts = texts;
        Select(selectId);
    }

    void Select(int id)
    {
        // With three texts, 0 to 2 are kept, while 3 or -5 become -1.
        SelectId = id >= 0 && id < m_Texts.Length ? id : -1;
        m_SelectedText.Value = SelectId < 0 ? m_UnselectText : m_Texts[SelectId];
        m_SelectedText.Color = m_SelectedText.Color with { A = SelectId < 0 ? 0.6f : 1 };
    }

    public void OnClickPullDown() =>
        m_Stacker!.Push<UIMenuContactPullDownMenu>(
            UIMenuContactPullDownMenu.AssetPath,
            new UIMenuContactPullDownMenuParam
            {
                DialogPosition = m_PullDownMenuLocateAnchor.Position,
                Texts = m_Texts,
                DefaultId = SelectId,
                OnClose = id =>
                {
                    // The choice is stored before the callback, which reads SelectId. Picking the
                    // same text again also calls back.
                    Select(id);
                    m_OnChangeId?.Invoke();
                },
                canHideAnimation = false,
                canHideCallback = false,
            }
        );
}
