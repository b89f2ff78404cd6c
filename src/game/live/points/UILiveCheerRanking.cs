/*
 * Shows a ranking panel that each ActiveRanking event opens or closes, with one button for each of
 * three terms. Opening it and changing the term both lead to OnUpdateCheerRanking, which requests
 * the first page and lets Show replace the rows and the viewer's own rank. The chosen term is kept
 * while the panel is closed, so opening it again asks for the same ranking afresh. Initialize has
 * to run first, as it sets the dispatcher and binds the event.
 */
using System.Globalization;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The viewers who cheered most in an archived live, and their performer's fans of this week and this month. The crown button opens it.</summary>
public class UILiveCheerRanking : Component
{
    public const string AssetPath = "UI/UILiveCheerRanking";

    public enum ReceiveEvent
    {
        /// <summary>Opens it, or closes it again.</summary>
        ActiveRanking = 0,
    }

    SceneObject m_RootObject;
    Button m_DayRankButton,
        m_WeekRankButton,
        m_MonthButton;
    Box m_ItemRoot;
    UILiveCheerRankingItem m_ItemTemplate;
    UILiveCheerRankingItem m_MyRank;
    IDispatcher? m_Dispatcher;
    RankingType m_Term = RankingType.Live;
    int m_LiveId,
        m_PellomaId;

    public static IFuture<UILiveCheerRanking> Create(
        Transform parent,
        IDispatcher dispatcher,
        int liveId,
        int pellomaId
    ) =>
        UIManager
            .I.CreateUI<UILiveCheerRanking>(AssetPath, parent)
            .ObserveSuccess(panel => panel.Initialize(dispatcher, liveId, pellomaId));

    public void Initialize(IDispatcher dispatcher, int liveId, int pellomaId)
    {
        m_Dispatcher = dispatcher;
        (m_LiveId, m_PellomaId) = (liveId, pellomaId);
        m_DayRankButton.Clicked += () => ChangeTerm(m_DayRankButton, RankingType.Live);
        m_WeekRankButton.Clicked += () => ChangeTerm(m_WeekRankButton, RankingType.PellomaWeekly);
        m_MonthButton.Clicked += () => ChangeTerm(m_MonthButton, RankingType.PellomaMonthly);
        dispatcher.Bind(this);
        m_RootObject.ActiveSelf = false;
    }

    [EventHandler(ReceiveEvent.ActiveRanking)]
    void OnActiveRankingBoard()
    {
        // Flipped before the rest, because the back key's handling and the request below both go
        // by the new state.
        m_RootObject.ActiveSelf = !m_RootObject.ActiveSelf;
        m_Dispatcher!.HandleBackKey(OnEscape, m_RootObject.ActiveSelf);
        if (m_RootObject.ActiveSelf)
            OnUpdateCheerRanking();
    }

    void ChangeTerm(Button chosen, RankingType term)
    {
        // The chosen button is locked until another one is chosen, so the same term isn't
        // requested twice by tapping it again.
        foreach (var tab in (Button[])[m_DayRankButton, m_WeekRankButton, m_MonthButton])
            tab.Interactable = tab != chosen;
        m_Term = term;
        OnUpdateCheerRanking();
    }

    public void OnUpdateCheerRanking()
    {
        // The live's own ranking is found by the live's id, the weekly and monthly ones by the
        // performer's.
        var id = m_Term == RankingType.Live ? m_LiveId : m_PellomaId;
        LiveRankingRequest.Send(m_Term, id.ToString(CultureInfo.InvariantCulture), 1, null).ObserveSuccess(Show);
    }

    void Show(RankingShowResponse response)
    {
        // The answer can arrive after the panel has been destroyed, when there is nothing left to
        // fill.
        if (!this.Exists())
            return;
        // Old rows go first, or each answer would add its rows below those of the last one.
        foreach (var row in m_ItemRoot.Object.GetAllInChildren<UILiveCheerRankingItem>())
            row.Object.Destroy();
        foreach (var user in UILivePointRankingItem.Param.Create(response, m_Dispatcher!))
            m_ItemTemplate.Copy(m_ItemRoot).UpdateData(user);
        m_MyRank.SetMyRanking(response.MyRankingUser, response.IsCalculating, m_Dispatcher!);
    }

    /// <summary>
    /// Sends the same toggle that opens the panel, so it must be called only while the panel is
    /// open: on a closed one it would open it.
    /// </summary>
    public void OnClickClose() => m_Dispatcher!.Dispatch(ReceiveEvent.ActiveRanking);

    bool OnEscape()
    {
        OnClickClose();
        return true;
    }
}
