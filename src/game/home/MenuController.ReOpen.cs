using System.Globalization;
using Quorix.SimpleEvent;
using ReOpenUIParam = Brevant.MyRoomScene.ReOpenUIParam;

namespace Brevant;

/// After a look at a room or a photo the player finds the screens that he had open: the profile, below it the ranking from which he came, and below that his first profile.
public partial class MenuController
{
    [EventHandler(ReceiveEvent.ShowReOpenUI)]
    public void ShowReOpenUI(object? transitionParam)
    {
        if (transitionParam is ReOpenUIParam screens)
            OpenProfile(screens, () => OpenRanking(screens));
        else
            AppLog.UI.Error("ShowReOpenUI : transitionParam is not ReOpenUIParam.");
    }

    void OpenRanking(ReOpenUIParam screens)
    {
        if (Take<UIFavoriteRanking>(screens) is UIFavoriteRankingParam ranking)
            UIRankingInfo.RequestRankingInfo(
                m_Dispatcher!,
                m_UIStacker,
                ranking.PellomaId.ToString(CultureInfo.InvariantCulture),
                ranking.IsLatest,
                () => OpenProfile(screens, null)
            );
    }

    void OpenProfile(ReOpenUIParam screens, Action? onClose)
    {
        if (Take<UIProfileDialog>(screens) is ProfileController.Param profile)
            ProfileController.Setup(
                new ProfileController.Param
                {
                    UserId = profile.UserId,
                    IsDisableRanking = profile.IsDisableRanking,
                    Stacker = m_UIStacker,
                },
                onClose
            );
    }

    static object? Take<T>(ReOpenUIParam screens) =>
        screens.GetUIStackInfo(typeof(T), setOpened: true, isNotReOpenedOnly: true)?.Param;
}
