using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>What greets the player when a scene opens, in the order in which he sees it. Most of it only the home knows.</summary>
public partial class NoticeController
{
    static bool IsHome => MyRoomManager.IsValid();
    static MyRoomManager Home => MyRoomManager.I;

    /// <summary>True while the player is home and doesn't furnish his room.</summary>
    bool IsAtRest => IsHome && m_Scene is MyRoomScene room && room.IsHomeState();

    void Add(Type type, object parameter) => OnOpenUI(new Param(type, parameter));

    /// <summary>Adds a notice that only finds out when its turn comes whether there is something to tell.</summary>
    void Add(Type type, Action open) => Add(type, (object)open);

    [EventHandler(ReceiveEvent.FirstTime)]
    void SetFirstTimeUI(LiveReward[]? liveRewards)
    {
        if (IsHome && Home.IsShowInAppReview)
            Add(Type.InAppReview, () => RequestReview(OnCloseUI));
        if (IsHome && Home.ExitLiveParam is { } exit)
            CheckExitLive(exit);
        // A medal for a place is shown with the place.
        var results = (
            IsHome ? Home.PellomaRankingResults : (m_Scene as MapScene)?.Param?.MapInitResponse?.PellomaRankingResults
        ) ?? [];
        var rewards = (liveRewards ?? []).ToLookup(reward =>
            reward.AchievementData?.AchievementDetails is [{ IsPlace: true }, ..]
                ? Array.Find(results, result => result.PellomaId == reward.PellomaId)
                : null
        );
        CheckLiveReward(rewards[null]);
        // The servers tell of these until they hear that he has seen them. A letter may lead him away from what comes later.
        if (rewards.Count > 0)
            Add(Type.CommonDialog, () => ReportSeen(UserReadCommonDialogRequest.Rewards));
        if (IsHome)
            Add(Type.LiveReward, ShowFanPoints);
        CheckGiftMessage(isFirstPriority: true);
        Add(Type.LoginBonus, OpenLoginBonusUI);
        if (IsAtRest && Home.UnreadNewsList is { Length: > 0 })
            Add(Type.News, new UINewsList.Param { Dispatcher = m_Dispatcher });
        foreach (var result in results)
            Add(
                Type.LiveRankingReward,
                new UILiveRankingRewardList.Param
                {
                    RankingResult = result,
                    Medal = rewards[result].Select(ItemOf).MaxBy(medal => medal!.AchieveDetail!.Rarity),
                    OnClose = OnCloseUI,
                }
            );
        if (results.Length > 0)
            Add(Type.CommonDialog, () => ReportSeen(UserReadCommonDialogRequest.Places));
        CheckGiftMessage(isFirstPriority: false);
        CheckPopupLiveOnAir();
        CheckAccountSettingNotice();
        foreach (var dialog in (IsHome ? Home.DialogList : null) ?? [])
            Add(Type.CommonDialog, dialog);
    }

    [EventHandler(ReceiveEvent.ExitLive)]
    void CheckExitLive(ExitLiveParam exit)
    {
        if (exit.UnauthorizedLiveParam is { } unauthorized)
        {
            unauthorized.OnClose = OnCloseUI;
            Add(Type.UnauthorizedDialog, unauthorized);
        }
        if (exit.OpinionDialogParam is { } opinion)
            Add(
                Type.ShowOpinionDialog,
                OpinionDialogParam.CreateOpinionParam(
                    opinion.LiveId,
                    opinion.PellomaId,
                    OnCloseUI,
                    opinion.canHideAnimation
                )
            );
    }

    void CheckLiveReward(IEnumerable<LiveReward> rewards)
    {
        var items = rewards.Select(ItemOf).OfType<UILiveRewardListItemParam>().GroupBy(NameOf).Select(Sum).ToArray();
        if (items.Length > 0)
            Add(Type.LiveReward, new UILiveRewardList.Param { ListItemParams = items, OnClose = OnCloseUI });
    }

    static string NameOf(UILiveRewardListItemParam reward) =>
        reward.Item is { } item ? $"{item.Type}/{item.Id}" : $"{reward.RewardName}/{reward.RewardDesc}";

    /// <summary>The same thing, or the same medal from several performers, has one row.</summary>
    static UILiveRewardListItemParam Sum(IEnumerable<UILiveRewardListItemParam> same)
    {
        UILiveRewardListItemParam[] all = [.. same];
        all[0].Item?.Amount = all.Sum(one => one.Item!.Amount);
        all[0].PellomaIds = [.. all.SelectMany(one => one.PellomaIds)];
        return all[0];
    }

    static UILiveRewardListItemParam? ItemOf(LiveReward reward) =>
        reward switch
        {
            { Type: InLiveNotificationIconType.Achievement, AchievementData.AchievementDetails: [var detail, ..] } =>
                new UILiveRewardListItemParam(reward.PellomaId, reward.AchievementData, detail),
            { Type: InLiveNotificationIconType.LiveGaugeReward, LiveGaugeReward: { } gauge } => gauge.Type switch
            {
                LiveGaugeRewardType.Item => new UILiveRewardListItemParam(gauge.RewardItem)
                {
                    RewardDesc = $"ライブで、{gauge.Point}ptになりました",
                },
                LiveGaugeRewardType.SpecialBossForTimeLimitedNamedArea => new UILiveRewardListItemParam(gauge.Param),
                _ => null,
            },
            _ => null,
        };

    void CheckGiftMessage(bool isFirstPriority)
    {
        if (IsHome && Home.GiftMessage is { } message && message.IsFirstPriority == isFirstPriority)
            m_Dispatcher.Dispatch(MessageController.ReceiveEvent.Notice, message);
    }

    void CheckPopupLiveOnAir()
    {
        if (!MasterDataManager.IsValid())
            return;
        foreach (var live in MasterDataManager.I.PopUpLives.ToArray())
            Add(Type.OnAir, new UILiveShow.Param { Dispatcher = m_Dispatcher, Live = live });
    }

    /// <summary>Advises a player once to link an account: one who could still lose his state with his device, has come so far that he'd mind, and doesn't come from a letter or another live.</summary>
    void CheckAccountSettingNotice()
    {
        var option = SaveData.I.Option;
        if (!option.EnableAccountSettingNotice || UserManager.I.UserDataSet?.UserSnsInfo is not { } accounts)
            return;
        if (
            accounts.IsRegisteredLineAccount
            || accounts.IsRegisteredFacebookAccount
            || accounts.IsRegisteredTwitterAccount
            || accounts.IsRegisteredAppleAccount
        )
            option.SetEnableAccountSettingNotice(false);
        else if (
            IsAtRest
            && !m_Scene.IsPreviousTargetScene<LiveScene>()
            && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.ClearEpisodeChapter1)
        )
            Add(Type.AccountSetting, OpenAccountSettingNoticeUI);
    }

    /// <summary>Restarts the home on a new day, which brings new notices.</summary>
    void CheckNextDay()
    {
        if (!(TimeManager.I.CurrentTime > m_NextDay) || m_Scene is not MyRoomScene room || room.IsEditState())
            return;
        m_NextDay = null;
        room.ReloadScene();
    }
}
