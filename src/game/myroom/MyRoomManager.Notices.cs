/*
 * Keeps the notices of the home's response in properties until other code reads or replaces them.
 * `Setup` for the player's own room calls `KeepNotices` before it builds the floor and the
 * furniture; entering another user's room doesn't, so the former values stay. `ExitLiveParam`
 * comes by another way, from the parameter of a menu event.
 */
using Brevant.Net;

namespace Brevant;

// What the home tells the player when he comes in: `NoticeController` shows it.
public partial class MyRoomManager
{
    public UserGiftMessage? GiftMessage { get; set; }
    public NoticeController.ExitLiveParam? ExitLiveParam { get; set; }
    public ImportantNews[]? UnreadImportantNewsList { get; set; }
    public News[]? UnreadNewsList { get; set; }
    public ReceiveAchievement[]? ReceiveAchieves { get; set; }
    public bool HasUnreadMessage { get; set; }
    public PellomaRankingResult[]? PellomaRankingResults { get; set; }
    public bool IsShowInAppReview { get; set; }
    public CommonDialog[]? DialogList { get; set; }

    void KeepNotices(MyRoomTopResponse response)
    {
        GiftMessage = response.UserGiftMessage;
        UnreadImportantNewsList = response.UnreadImportantNewsList;
        UnreadNewsList = response.UnreadNewsList;
        ReceiveAchieves = response.ReceiveAchievements;
        HasUnreadMessage = response.HasUnreadGiftMessage;
        PellomaRankingResults = response.PellomaRankingResults;
        IsShowInAppReview = response.IsShowInAppReview;
        DialogList = response.DialogList;
    }

    /// <summary>
    /// Other events leave the former value; a parameter of another type sets it to null.
    /// </summary>
    public void SetupTransitionParam(MenuController.ReceiveEvent menuEvent, object? param)
    {
        if (menuEvent == MenuController.ReceiveEvent.ShowNoticeUI)
            ExitLiveParam = param as NoticeController.ExitLiveParam;
    }
}
