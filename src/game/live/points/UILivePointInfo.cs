/*
 * Opens and closes the panel of points, which has two views under one transition: the tabs of this
 * live and the monthly ranking. Show requests the ranking, fills the tabs from the answer and only
 * then makes the panel visible; Switch hides it, changes the view and opens it again.
 * m_CurrentState holds these steps apart, as Click and OnClickBack do nothing during Animation.
 * Initialize must run before all this: it hands the dispatcher and the live's data to the parts,
 * chooses the first tab and leaves the panel closed.
 */
using System.Globalization;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>All about the player's points: comment levels, what they bring, the ranking of this live, and that of the month.</summary>
public class UILivePointInfo : Component
{
    public enum State
    {
        Show = 0,
        Hide = 1,
        /// <summary>
        /// Covers the wait for the server's answer in Show as well as the movement itself.
        /// </summary>
        Animation = 2,
    }

    SceneObject m_CurrentRankingRoot;
    UILivePointAchievement m_CommentLv;
    UILivePointMonth m_Month;
    UILivePointAchievement m_Achievement;
    UILivePointRanking m_Ranking;
    UILivePointRankingItem m_MyRanking;
    UILivePointRankingDecoration m_RankingDecoration;
    SceneObject m_MonthlyRankingRoot;
    Box m_MonthlyRankingContentRoot;
    UILivePointMonthlyRanking m_MonthlyRanking;
    UILivePointTab[] m_Tabs = [];
    Button m_BackButton;
    Button m_CloseButtonCurrent;
    Button m_CloseButtonMonthly;
    Button m_CurrentButton;
    Button m_MonthlyButton;
    UITransitionBase m_Transition;

    /// <summary>
    /// The chosen tab. It is kept while the panel is closed, so that Show opens the same one again.
    /// </summary>
    [NonSerialized]
    UILivePointTab m_BeforeTab;

    /// <summary>
    /// The monthly page now in place, a copy of m_MonthlyRanking. It is null until the first answer
    /// for the month has come.
    /// </summary>
    [NonSerialized]
    UILivePointMonthlyRanking? m_Contents;
    IDispatcher? m_Dispatcher;

    [NonSerialized]
    LivePointSetting m_PointSetting;
    int m_PellomaId;
    State m_CurrentState = State.Hide;

    public void Initialize(IDispatcher dispatcher, LiveDataSet dataSet, int pellomaId)
    {
        m_Dispatcher = dispatcher;
        m_PellomaId = pellomaId;
        m_PointSetting = dataSet.LivePointSetting;
        m_CommentLv.Initialize(dispatcher, dataSet, pellomaId);
        m_Achievement.Initialize(dispatcher, dataSet, pellomaId);
        m_Ranking.Initialize(dataSet.LiveInitialize.LiveId, dispatcher, Object);
        m_RankingDecoration.Apply(pellomaId);
        foreach (var tab in m_Tabs)
            tab.Initialize(OnClick);
        // Needs at least one tab in m_Tabs.
        m_BeforeTab = m_Tabs[0];
        m_BackButton.Clicked += OnClickBack;
        m_CloseButtonCurrent.Clicked += OnClickBack;
        m_CloseButtonMonthly.Clicked += OnClickBack;
        m_CurrentButton.Clicked += () => Switch(isMonthly: false);
        m_MonthlyButton.Clicked += () => Switch(isMonthly: true);
        SetView(isMonthly: false);
        MultiTouchBlockObject.Observe(Object);
        Object.ActiveSelf = false;
    }

    protected override void OnEnabled() => SetActiveEscape(true);

    protected override void OnDisabled() => SetActiveEscape(false);

    /// <summary>
    /// Before Initialize there is no dispatcher, and the call is then passed over. Afterwards the
    /// back key is handled only while the panel is enabled.
    /// </summary>
    void SetActiveEscape(bool isEnabled) => m_Dispatcher?.HandleBackKey(OnEscape, isEnabled);

    bool OnEscape()
    {
        Hide(true);
        return true;
    }

    public void Click()
    {
        if (m_CurrentState == State.Animation)
            return;
        if (Object.ActiveSelf)
            Hide(true);
        else
            Show();
    }

    /// <summary>Requests all data again. If a request fails, the panel stays closed.</summary>
    void Show()
    {
        // Set before the request, so that another tap can't send a second one while the answer is
        // awaited. A failure sets it back to Hide, or the button would stay dead.
        m_CurrentState = State.Animation;
        m_Ranking
            .RequestCurrentRankingShow(1)
            .ObserveFail(_ => m_CurrentState = State.Hide)
            .ObserveSuccess(response =>
            {
                Object.ActiveSelf = true;
                m_CommentLv.Setup();
                m_Month.Setup(m_PointSetting, m_PellomaId);
                m_Achievement.SetupReward(response.LiveGaugeRewards ?? []);
                m_Ranking.Setup(response);
                m_MyRanking.SetMyRanking(response.MyRankingUser, response.IsCalculating, m_Dispatcher!);
                // Comes after the set-ups, because UILivePointAchievement draws the list it was
                // last given when it is opened.
                m_BeforeTab.Set(true);
                m_Transition.Show(() => m_CurrentState = State.Show);
            });
    }

    public void Hide(bool needTransition)
    {
        // Show doesn't choose a view, so closing with a transition goes back to this live's view,
        // ready for the next tap.
        if (needTransition)
            HideThen(() => SetView(isMonthly: false));
        else
        {
            m_CurrentState = State.Hide;
            Object.ActiveSelf = false;
        }
    }

    void HideThen(Action next)
    {
        m_CurrentState = State.Animation;
        m_BackButton.Interactable = false;
        m_Transition.Hide(() =>
        {
            // Has to come before next(), which may open the panel again and set Animation; the
            // other way round, that state would be overwritten.
            m_CurrentState = State.Hide;
            Object.ActiveSelf = false;
            m_BackButton.Interactable = true;
            next();
        });
    }

    void SetView(bool isMonthly)
    {
        m_CurrentRankingRoot.ActiveSelf = !isMonthly;
        m_MonthlyRankingRoot.ActiveSelf = isMonthly;
    }

    /// <summary>
    /// The view changes only when the panel is out of sight. This live's view is then requested
    /// anew through Show, the month's through ShowLatest.
    /// </summary>
    void Switch(bool isMonthly) =>
        HideThen(() =>
        {
            SetView(isMonthly);
            if (isMonthly)
                ShowLatest();
            else
                Show();
        });

    void ShowLatest()
    {
        m_CurrentState = State.Animation;
        Object.ActiveSelf = true;
        // Goes back to the performer whose page was last open, or to this live's performer the
        // first time.
        ShowMonthly(m_Contents.Exists() ? m_Contents.PellomaId : m_PellomaId, 0);
        // Unlike Show, this doesn't wait for the answer: the panel moves in while the page is
        // still being requested.
        m_Transition.Show(() => m_CurrentState = State.Show);
    }

    void OnClickBack()
    {
        if (m_CurrentState == State.Show)
            Hide(true);
    }

    void OnClick(UILivePointTab clicked)
    {
        if (clicked == m_BeforeTab)
            return;
        m_BeforeTab = clicked;
        foreach (var tab in m_Tabs)
            tab.Set(tab == clicked);
    }

    /// <summary>Opens a new page, which comes from the side when the player has swiped.</summary>
    void ShowMonthly(int pellomaId, int startPage) =>
        UILivePointMonthlyRanking
            .RequestMonthlyRankingShow(pellomaId.ToString(CultureInfo.InvariantCulture), 1)
            .ObserveSuccess(response =>
            {
                if (!this.Exists())
                    return;
                // The dialog gets a way back to this live's view, but the page is still built
                // below it from the same response.
                if (!string.IsNullOrEmpty(response.MaintenanceMessage))
                    UIRankingInfo.ShowRankingMaintenanceDialog(response, () => Switch(isMonthly: false));
                // The old page stays until the new data has come, so the place isn't empty during
                // the request. It has to go before m_Contents is set to the new copy, or nothing
                // would refer to it any more.
                if (m_Contents.Exists())
                    m_Contents.Object.Destroy();
                m_Contents = m_MonthlyRanking.Copy(m_MonthlyRankingContentRoot);
                // The template was drawn for the smallest page: it has to fill its place.
                var page = m_Contents.Box;
                page.AnchorMin = default;
                page.AnchorMax = Vector2.One;
                page.SizeDelta = default;
                // The page's callbacks lead back to ShowMonthly, which puts a new page in place of
                // this one. Choosing a performer passes 0 as the start page, a swipe 1 or -1
                // according to its direction.
                m_Contents.Initialize(
                    m_Dispatcher!,
                    MasterDataManager.I.Pellomas ?? [],
                    pellomaId,
                    response,
                    id => ShowMonthly(id, 0),
                    (id, isLeft) => ShowMonthly(id, isLeft ? 1 : -1),
                    startPage
                );
            });
}
