/*
 * Fills a result card with the episode, the act and the won items, and plays a voice chosen by
 * whether the clear was a fast one. OnOpen fits the card to the number of items first, then starts
 * ShowItems on its own, so opening does not wait for the rows. The button and the back key both
 * end in Close.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.Pelloma.Media;
using Quorix.UGUIExtension;

public class UIMapStoryClearParam : UIStacker.DefaultParam
{
    public string ActName = "",
        EpisodeName = "";
    public CommonItem[] DropItem = [];
    public bool IsSpeedClear;

    /// <summary>The stamp on its corner.</summary>
    public SceneObject? ClearStampRef;
    public Action? OnComplete;
}

/// <summary>A boss of the story is freed: what it leaves comes row by row.</summary>
public class UIMapStoryClear : AppStackableUI<UIMapStoryClearParam>
{
    public const string AssetPath = "UI/UIMapStoryClear";
    const float RowInterval = 0.15f,
        RowSpacing = 10;

    static readonly string[] s_VoiceSpeedclear = ["QuestComplete_07_07", "GeneralFastBreak_07_00"],
        s_VoiceNotSpeedclear = ["QuestComplete_07_00", "QuestComplete_07_02"];

    Text m_EpisodeName;
    Text m_ActName;
    Box m_Card;
    Box m_StampRoot;
    Box m_ItemArea;
    Box m_ItemRoot;
    UIMapStoryClearItem m_ItemCell;
    Button m_CloseButton;

    Action? m_OnClose;
    ISoundPlayContext? m_CurrentVoiceContext;

    protected override IEnumerator OnOpen(UIMapStoryClearParam? param)
    {
        m_OnClose = param!.OnComplete;
        m_EpisodeName.Value = param.EpisodeName;
        m_ActName.Value = param.ActName;
        param.ClearStampRef?.Copy(m_StampRoot.Object);
        m_CloseButton.Clicked += Close;
        var voices = param.IsSpeedClear ? s_VoiceSpeedclear : s_VoiceNotSpeedclear;
        m_CurrentVoiceContext = SoundManager.I.PlayVoice(voices[Dice.Range(0, voices.Length)]);
        // Both the part and its BOSS bring coins.
        var items = MenuController.CombineReceiveItems(param.DropItem);
        FitCard(items.Length);
        Run(ShowItems(items));
        yield break;
    }

    /// <summary>As high as its rows, up to the height at which they scroll.</summary>
    void FitCard(int rows)
    {
        // Each row counts with its spacing: three rows of 90 need 300. If the area is 500 high,
        // the card loses the spare 200. With more rows than fit, the difference is negative, Max
        // gives 0 and the card keeps its size.
        var height = rows * (m_ItemCell.Box!.Size.Y + RowSpacing);
        m_Card.Size -= new Vector2(0, Math.Max(0, m_ItemArea.Size.Y - height));
    }

    IEnumerator ShowItems(CommonItem[] items)
    {
        foreach (var item in items)
        {
            m_ItemCell.Copy(m_ItemRoot.Object).Setup(item);
            yield return WaitFor.Seconds(RowInterval);
        }
    }

    void Close()
    {
        // The field is emptied before the call, so a second press, or one made during the
        // callback, finds null and the caller hears of the end only once.
        var onClose = m_OnClose;
        m_OnClose = null;
        m_CurrentVoiceContext?.Stop();
        onClose?.Invoke();
    }

    protected override void OnBackKey() => Close();
}
