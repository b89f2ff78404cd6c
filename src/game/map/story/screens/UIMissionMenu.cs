/*
 * Lists the books and turns presses into events on the dispatcher from the parameter. A book that
 * exists sends Story with its index, while one without a set opens a dialog that says it is
 * locked. The close button and the back key both send Close.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>Chooses a book of stories. As long as there is one, nothing leads here.</summary>
public class UIMissionMenu : AppStackableUI<UIMissionMenu.Param>
{
    public const string AssetPath = "UI/UIMissionMenu";

    public enum Event
    {
        /// <summary>With the book's number.</summary>
        Story = 0,
        Close = 1,
        Daily = 2,
        SubStory = 3,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public MainEpisodeSet[] MainEpisodes = [];
    }

    UIMissionMenuItem[] m_ItemList;
    Button m_CloseButton;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_CloseButton.Clicked += Close;
        // With two sets, items 0 and 1 take their index as Data. Item 2 keeps -1 but can be
        // pressed, which leads to the dialog, and item 3 cannot be pressed.
        for (var i = 0; i < m_ItemList.Length; i++)
            m_ItemList[i].Setup(i, m_Param.MainEpisodes, OnClickItem);
        yield break;
    }

    void OnClickItem(UIMissionMenuItem item)
    {
        if (item.Data < 0)
            UIManager.I.OpenOkDialog("", MessageId.MapData.LockChapterDialogMessage);
        else
            m_Param.Dispatcher.Dispatch(Event.Story, item.Data);
    }

    void Close() => m_Param.Dispatcher.Dispatch(Event.Close);

    protected override void OnBackKey() => Close();
}
