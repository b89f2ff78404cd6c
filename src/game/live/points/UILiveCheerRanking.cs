using System.Globalization;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The ranking of the viewers who cheered most in an archived live. The crown button opens it. It needs no tabs, since all of them would show this one list.</summary>
public class UILiveCheerRanking : Component
{
    public const string AssetPath = "UI/UILiveCheerRanking";

    public enum ReceiveEvent
    {
        /// <summary>Opens it, or closes it again.</summary>
        ActiveRanking = 0,
    }

    SceneObject m_RootObject;
    Box m_ItemRoot;
    UILivePointRankingItem m_ItemTemplate;
    UILivePointRankingItem m_MyRank;
    IDispatcher? m_Dispatcher;
    int m_LiveId;

    public static IFuture<UILiveCheerRanking> Create(Transform parent, IDispatcher dispatcher, int liveId) =>
        UIManager
            .I.CreateUI<UILiveCheerRanking>(AssetPath, parent)
            .ObserveSuccess(panel => panel.Initialize(dispatcher, liveId));

    public void Initialize(IDispatcher dispatcher, int liveId)
    {
        m_Dispatcher = dispatcher;
        m_LiveId = liveId;
        dispatcher.Bind(this);
        m_RootObject.ActiveSelf = false;
    }

    [EventHandler(ReceiveEvent.ActiveRanking)]
    void OnActiveRankingBoard()
    {
        m_RootObject.ActiveSelf = !m_RootObject.ActiveSelf;
        m_Dispatcher!.HandleBackKey(OnEscape, m_RootObject.ActiveSelf);
        if (m_RootObject.ActiveSelf)
            OnUpdateCheerRanking();
    }

    public void OnUpdateCheerRanking() =>
        LiveRankingRequest
            .Send(RankingType.Live, m_LiveId.ToString(CultureInfo.InvariantCulture), 1, null)
            .ObserveSuccess(Show);

    void Show(RankingShowResponse response)
    {
        if (!this.Exists())
            return;
        foreach (var row in m_ItemRoot.Object.GetAllInChildren<UILivePointRankingItem>())
            row.Object.Destroy();
        foreach (var user in UILivePointRankingItem.Param.Create(response, m_Dispatcher!))
            m_ItemTemplate.Copy(m_ItemRoot).UpdateData(user);
        m_MyRank.SetMyRanking(response.MyRankingUser, response.IsCalculating, m_Dispatcher!);
    }

    public void OnClickClose() => m_Dispatcher!.Dispatch(ReceiveEvent.ActiveRanking);

    bool OnEscape()
    {
        OnClickClose();
        return true;
    }
}
