/*
 * Draws one viewer's name, points, icon and rank. The scroll view fills a row through UpdateData,
 * while the player's separate row is filled through SetMyRanking; both go through Show, which a
 * subclass can override. Show also keeps the user's id and the dispatcher, which a later tap on
 * the profile button uses.
 */
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>A viewer in a ranking of points. A tap shows who he is.</summary>
public class UILivePointRankingItem : ScrollViewItemBase<UILivePointRankingItem.Param>
{
    protected const int RankingTop3 = 3;

    public class Param
    {
        public required RankingUser Ranking;
        public required IDispatcher Dispatcher;
        public bool IsCalculating;

        /// <summary>Makes the parameters for all users of a page.</summary>
        public static List<Param> Create(RankingShowResponse response, IDispatcher dispatcher) =>
            [
                .. (response.RankingUsers ?? []).Select(user => new Param
                {
                    Ranking = user,
                    Dispatcher = dispatcher,
                    IsCalculating = response.IsCalculating,
                }),
            ];
    }

    Text m_UserName;
    protected Text m_Point;
    UIWebRequestImage m_UserIconImage;
    Button m_ProfileButton;
    Text m_Rank;

    /// <summary>The medal behind the rank of the first three.</summary>
    protected Image m_RankInRoot;
    Color[] m_MedalColors = [];
    SceneObject m_RankIsInCalculationRoot;
    SceneObject m_NotAtendedRoot;
    SceneObject m_MyMark;
    string m_UserId = "";
    IDispatcher? m_Dispathcer;

    /// <summary>
    /// Subscribed once here and not in Show, which can run many times on one row and would add a
    /// handler each time. The handler reads the user last shown.
    /// </summary>
    protected override void OnCreated() => m_ProfileButton.Clicked += OnClickUserButton;

    public override bool UpdateData(Param param)
    {
        Show(param.Ranking, param.IsCalculating, param.Dispatcher);
        // Set for every user, since the same row may have shown the player before.
        m_MyMark.ActiveSelf = param.Ranking.UserId == UserManager.I.UserData.Id;
        return false;
    }

    /// <summary>The player's own row, which always stays in sight.</summary>
    public void SetMyRanking(RankingUser? user, bool isCalculating, IDispatcher dispatcher)
    {
        // Without an entry the row is hidden and keeps its old content.
        Object.ActiveSelf = user is not null;
        if (user is not null)
            Show(user, isCalculating, dispatcher);
        m_MyMark.ActiveSelf = true;
    }

    protected virtual void Show(RankingUser user, bool isCalculating, IDispatcher dispatcher)
    {
        m_UserId = user.UserId;
        m_Dispathcer = dispatcher;
        m_UserName.Value = user.Name;
        m_Point.Value = $"{user.Score:#,0}pt";
        m_UserIconImage.DownloadAndApplyImage(WebRequestImage.RestoreUserIconUrl(user.ProfileImageUrl ?? ""));
        SetRankIcon(user, isCalculating);
    }

    void SetRankIcon(RankingUser user, bool isCalculating)
    {
        // Just one of three displays is on: calculating, not attended, or the rank. Calculating
        // wins over not attended.
        var hasRank = !isCalculating && user.IsAttended;
        m_RankIsInCalculationRoot.ActiveSelf = isCalculating;
        m_NotAtendedRoot.ActiveSelf = !isCalculating && !user.IsAttended;
        m_Rank.Object.ActiveSelf = hasRank;
        m_RankInRoot.Object.ActiveSelf = hasRank && user.Rank is >= 1 and <= RankingTop3;
        // The medal is active only for ranks 1 to 3, which keeps the index within 0 to 2. Rank 3
        // takes colour 2, rank 4 has no medal. m_MedalColors needs three entries.
        if (m_RankInRoot.Object.ActiveSelf)
            m_RankInRoot.Color = m_MedalColors[user.Rank - 1];
        // A rank of 0 shows the out-of-rank message instead of a number.
        m_Rank.Value =
            user.Rank < 1
                ? MessageDataManager.I.GetMessage(MessageId.CommonData.FavoriteRankingOutOfRankText)
                : user.Rank.ToString();
    }

    void OnClickUserButton()
    {
        // The id is empty until Show has run, and a tap then does nothing.
        if (m_UserId != "")
            m_Dispathcer?.Dispatch(UILiveStacker.ReceiveEvent.OpenProfile, m_UserId);
    }
}
