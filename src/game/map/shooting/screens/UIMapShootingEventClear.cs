/*
 * Shows a ranking and then the prizes, and tells the caller once when the player is done. `OnOpen`
 * fills in the texts, sizes the paper for all prizes and starts `ShowPrizes`, which runs on by
 * itself. Button and back key both end in `Close`, which works even while prizes still come in.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

/// <summary>The player's place among all who beat a boss of a few days.</summary>
public class UIMapShootingEventClear : AppStackableUI<UIMapShootingEventClear.Param>
{
    public class Param : UIStacker.DefaultParam
    {
        public string EventName = "",
            LocationName = "";
        public int MyRank,
            AllRank;
        public CommonItem[] DropItem = [];
        public Action OnComplete;
    }

    public const string AssetPath = "UI/UIMapShootingEventClear";

    const float PrizeInterval = 0.4f;

    /// <summary>Canvas units: without prizes, and for each of them.</summary>
    const float PaperHeight = 520,
        PrizeHeight = 80;

    Box m_Paper;
    Text m_EventName;
    Text m_LocationName;
    Text m_MyRank;
    Text m_AllRank;
    Box m_Rows;
    UIUserRankUpRow m_PrizeTemplate;
    Button m_CloseButton;

    [NonSerialized]
    Action? m_OnComplete;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_EventName.Value = param!.EventName;
        m_LocationName.Value = param.LocationName;
        m_MyRank.Value = $"{param.MyRank}";
        m_AllRank.Value = $"位 / {param.AllRank}人中";
        m_OnComplete = param.OnComplete;
        m_CloseButton.Clicked += Close;
        // The full height is set before the first row appears, so the paper doesn't grow with the
        // rows: 3 prizes give 520 + 80 * 3 = 760.
        m_Paper.SizeDelta = m_Paper.SizeDelta with { Y = PaperHeight + PrizeHeight * param.DropItem.Length };
        Run(ShowPrizes());
        yield break;
    }

    /// <summary>Shows the prizes one after another.</summary>
    IEnumerator ShowPrizes()
    {
        foreach (var item in m_Param.DropItem)
        {
            m_PrizeTemplate.Copy(m_Rows.Object).Show(item.Name, $"×{item.Amount}", icon => icon.LoadItem(item));
            SoundManager.I.PlaySe(SoundId.SE.RankupRelease1);
            yield return WaitFor.Seconds(PrizeInterval);
        }
    }

    void Close()
    {
        // Forgetting the action afterwards makes any later press do nothing. Taking the screen
        // away is left to the caller's action.
        m_OnComplete?.Invoke();
        m_OnComplete = null;
    }

    protected override void OnBackKey() => Close();
}
