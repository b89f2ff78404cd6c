/*
 * Fetches a ranking from the server and opens UIFavoriteRanking with it, or a dialog in its place.
 * RequestRankingInfo asks for the first page through RequestRankingPelloma and passes the answer
 * to ResponseRankingInfo, which a caller that already holds a response can use directly. The
 * caller's onClose goes along each path: to the screen's close button, to the maintenance dialog
 * and to the refused request. The class keeps no state of its own.
 */
using System.Globalization;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The ways to the rankings of the performers' fans.</summary>
public static class UIRankingInfo
{
    const int RowsPerPage = 100;

    /// <summary>Opens the ranking with that id: a performer's, this month's or the latest that has ended.</summary>
    public static void RequestRankingInfo(
        IDispatcher dispatcher,
        UIStacker stacker,
        string rankingId,
        bool isLatest,
        Action? onClose
    ) =>
        RequestRankingPelloma(
            rankingId,
            isLatest,
            1,
            RowsPerPage,
            response => ResponseRankingInfo(response, dispatcher, stacker, isLatest, onClose),
            onClose
        );

    /// <summary>Opens the ranking that a server has sent, or tells why there is none now.</summary>
    public static void ResponseRankingInfo(
        RankingShowResponse response,
        IDispatcher dispatcher,
        UIStacker stacker,
        bool isLatest,
        Action? onClose
    )
    {
        // The maintenance notice comes inside a successful response, so it is checked before the
        // ranking's id is parsed and a screen is pushed.
        if (!string.IsNullOrEmpty(response.MaintenanceMessage))
        {
            ShowRankingMaintenanceDialog(response, onClose);
            return;
        }
        stacker.Push<UIFavoriteRanking>(
            UIFavoriteRanking.AssetPath,
            new UIFavoriteRankingParam(true)
            {
                Dispatcher = dispatcher,
                Stacker = stacker,
                RankingShowResponse = response,
                Pellomas = MasterDataManager.I.Pellomas ?? [],
                PellomaId = int.Parse(response.RankingId, CultureInfo.InvariantCulture),
                IsLatest = isLatest,
                MyId = UserManager.I.UserData.Id,
                OnButtonClose = () =>
                {
                    // The screen is popped first, then the caller goes on; unlike in
                    // UIRewardPages, onClose isn't tied to the pop's completion.
                    stacker.Pop();
                    onClose?.Invoke();
                },
            }
        );
    }

    public static void RequestRankingPelloma(
        string rankingId,
        bool isLatest,
        int page,
        int amount,
        Action<RankingShowResponse> onSuccess,
        Action? onRefused = null
    )
    {
        // Pages count from 1, as RequestRankingInfo passes 1 for the first.
        var api = new RankingShowApi
        {
            Param =
            {
                RankingType = RankingType.Pelloma,
                RankingId = rankingId,
                AcquisitionType = RankingAcquisitionType.Top,
                Amount = amount,
                IsLatestRanking = isLatest,
                Page = page,
            },
        };
        NetworkManager.I.Request(api, onSuccess, onRefused);
    }

    public static void ShowRankingMaintenanceDialog(RankingShowResponse response, Action? onClose) =>
        UIManager.I.OpenOkDialog("", response.MaintenanceMessage, onClose);

    /// <summary>
    /// Takes its text from the message table, while the maintenance dialog shows the server's own
    /// words.
    /// </summary>
    public static void OpenNoLatestRankingDialog(Action? onClose) =>
        UIManager.I.OpenOkDialog("", MessageId.CommonData.RankingIsEmptyLatestMonth, onClose);
}
