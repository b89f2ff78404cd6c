/*
 * Fills a popup with a cell for every item of a treasure box, those that found room first and the
 * leftovers above them. OnOpen sets which notices show and starts CreateItem, which adds the cells
 * over several frames. CreateItem and OnPushClose share m_ItemAnims: its count places the next
 * cell, and its animators get the closing trigger.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>Lists what was in a treasure box, and what had no room in the bag.</summary>
public class UIMapTreasureBox : AppStackableUI<UIMapTreasureBox.Param>
{
    public const string AssetPath = "UI/UIMapTreasureBox";

    /// <summary>Room between two cells.</summary>
    const float ItemInterval = 30;

    public enum Event
    {
        Close = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public CommonItem[] DropItem = [];
        public CommonItem[] UnacquiredDropItems = [];
        public Quest[] ProgressQuests = [];
        public Quest[] ClearedRewardlessQuests = [];
    }

    Button m_OKButton;
    Box m_ItemRoot;
    UIMapTreasureBoxItem m_ItemCell;
    SceneObject m_OverflowNoticeRoot;

    /// <summary>Names the quest that the box has ended, if nobody pays for it.</summary>
    UIMapQuestResultHeader m_QuestHeader;

    readonly List<Animator> m_ItemAnims = [];
    /// <summary>
    /// Kept so that closing can stop a list that is still growing; null until OnOpen has run.
    /// </summary>
    RunningTask? m_CreateItemCor;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_OKButton.Clicked += OnPushClose;
        m_OverflowNoticeRoot.ActiveSelf = m_Param.UnacquiredDropItems.Length > 0;
        m_QuestHeader.Object.ActiveSelf = m_Param.ClearedRewardlessQuests.Length > 0;
        if (m_Param.ClearedRewardlessQuests is [var quest, ..])
            m_QuestHeader.Setup(quest);
        m_CreateItemCor = Run(CreateItem());
        yield break;
    }

    /// <summary>Adds the cells one after the other, from the bottom up.</summary>
    IEnumerator CreateItem()
    {
        var step = m_ItemCell.Box.Size.Y + ItemInterval;
        foreach (var item in m_Param.DropItem.Concat(m_Param.UnacquiredDropItems))
        {
            var cell = m_ItemCell.Copy(m_ItemRoot.Object);
            // The count is read before this cell's own animator is added, so the first cell lies
            // at 0. With a cell height of 100 the step is 130, and the third cell lies at 260.
            cell.Transform.LocalPosition = new Vector3(0, step * m_ItemAnims.Count, 0);
            m_ItemAnims.Add(cell.Object.Get<Animator>()!);
            cell.Setup(item);
            yield return null;
            yield return null;
        }
    }

    void OnPushClose()
    {
        m_OKButton.Interactable = false;
        // Stopped before the triggers go out, or a cell added later would miss its closing
        // animation.
        m_CreateItemCor?.Stop();
        m_Param.Dispatcher.Dispatch(Event.Close);
        foreach (var cell in m_ItemAnims)
            cell.SetTrigger("Close");
    }

    protected override void OnBackKey() => OnPushClose();
}
