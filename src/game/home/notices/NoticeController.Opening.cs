/*
 * Opens the notice that `OnUpdate` has just taken off the queue and sees to it that the queue can
 * go on. `Open` picks the screen by the runtime type of the parameter; an `Action` decides for
 * itself whether it has anything to show. `OnUpdate` sets `m_IsShow` beforehand, and only
 * `OnCloseUI` clears it, so a path that never gets there would hold back every later notice. The
 * login bonus is a chain: `OpenLoginBonusUI` asks the server, `ShowLoginBonus` runs once per
 * bonus, and `EndLoginBonus` undoes what was set up for them. `m_HasGreeted` links the notices,
 * since the account advice gives way to whatever opened before it.
 */
using Brevant.Live;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Opens each kind of notice. All of them end with `OnCloseUI`, also when the server refuses something.</summary>
public partial class NoticeController
{
    /// <summary>The game's clock may be ahead of the server's by less than this.</summary>
    static readonly TimeSpan DayBegins = TimeSpan.FromSeconds(10);

    void Open(Param notice)
    {
        // An `Action` may find nothing to show, so it doesn't count here; `ShowFanPoints` and
        // `ShowLoginBonus` set the flag themselves once they have something.
        m_HasGreeted |= notice.Parameter is not Action;
        switch (notice.Parameter)
        {
            case Action open:
                open();
                break;
            case UIUnauthorizedLiveDialog.Param dialog:
                UIManager.I.UIGameStacker.Push<UIUnauthorizedLiveDialog>(dialog.AssetPath, dialog);
                break;
            case OpinionDialogParam opinion:
                UIManager.I.OpenOpinionDialog(
                    opinion.LiveId,
                    opinion.PellomaId,
                    opinion.OnOKAction,
                    opinion.canHideAnimation
                );
                break;
            case UILiveRewardList.Param rewards:
                Push<UILiveRewardList>(UILiveRewardList.AssetPath, rewards);
                break;
            case UIAGiftMessageNotice.Param letter:
                Push<UIAGiftMessageNotice>(UIAGiftMessageNotice.AssetPath, letter);
                break;
            case UINewsList.Param news:
                // The way back is set only here, because it must both pop the screen and end the
                // notice.
                news.OnBack = PopAndClose;
                Push<UINewsList>(UINewsList.AssetPath, news);
                break;
            case UINewsListItemDetail.Param important:
                important.OnBack = PopAndClose;
                Push<UINewsListItemDetail>(UINewsListItemDetail.AssetPath, important);
                break;
            case UILiveRankingRewardList.Param ranking:
                Push<UILiveRankingRewardList>(
                    UILiveRankingRewardList.GetAssetPath(ranking.RankingResult.PellomaId),
                    ranking
                );
                break;
            case UILiveShow.Param show:
                // `CheckPopupLiveOnAir` reads `PopUpLives` again whenever the queue is empty, so
                // the live is reported before its screen opens, even if that then fails.
                MasterDataManager.I.PopedUpLive(show.Live);
                Push<UILiveShow>(UILiveShow.AssetPath, show);
                break;
            case CommonDialog dialog:
                UIManager.I.OpenOkDialog(dialog.Title, dialog.Message, () => ReportSeen(dialog.Id));
                break;
            default:
                // A null parameter or one of an unlisted type ends at once, and the next notice
                // gets its turn.
                OnCloseUI();
                break;
        }
    }

    /// <summary>A screen that can't be opened holds up nothing.</summary>
    void Push<T>(string path, UIStacker.DefaultParam param)
        where T : class, IStackableUI => m_UIStacker.Push<T>(path, param).ObserveFail(_ => OnCloseUI());

    void PopAndClose() => m_UIStacker.Pop().ObserveComplete(OnCloseUI);

    void ShowFanPoints()
    {
        // Without news the notice ends unseen and leaves `m_HasGreeted` as it was. A missing data
        // set counts as an empty list.
        if (UserManager.I.FanPoints.TakeNews(UserManager.I.UserDataSet?.UserCommentLevelList ?? []) is not { } news)
        {
            OnCloseUI();
            return;
        }
        m_HasGreeted = true;
        var window = new UIFanPointUp.Param { InnerParam = news };
        window.Process.ObserveComplete(() => m_UIStacker.Pop().ObserveComplete(OnCloseUI));
        Push<UIFanPointUp>(UIFanPointUp.AssetPath, window);
    }

    /// <summary>
    /// Shows nothing itself, but the notice lasts until the request is over, so the next one waits
    /// for it.
    /// </summary>
    void ReportSeen(string id)
    {
        var api = new UserReadCommonDialogApi { Param = { CommonDialogIds = [id] } };
        api.WhenOver(OnCloseUI);
        NetworkManager.I.Request(api);
    }

    /// <summary>`onComplete` runs whatever the player answers.</summary>
    static void RequestReview(Action onComplete) => AppNativeUtil.RequestStoreReview(allowAppSwitch: false, _ =>
        {
            NetworkManager.I.Request(new InAppReviewStoreShowedStatusApi());
            onComplete();
        });

    /// <summary>Opens the advice to link an account, which comes only once.</summary>
    void OpenAccountSettingNoticeUI()
    {
        // Checked when its turn comes, not when it was queued. If something else has opened by
        // then, the option stays enabled and the advice can come on another visit.
        if (m_HasGreeted)
        {
            OnCloseUI();
            return;
        }
        // Switched off before the push, so a screen that fails to open also uses up the one time.
        SaveData.I.Option.SetEnableAccountSettingNotice(false);
        SaveData.I.Option.SetDirty(false);
        Push<UIAccountSettingNotice>(
            UIAccountSettingNotice.AssetPath,
            new UIAccountSettingNoticeParam
            {
                OnBack = PopAndClose,
                OnOk = () =>
                    m_UIStacker
                        .Pop()
                        .ObserveComplete(() =>
                            Push<UIAccountSettingDialog>(
                                UIAccountSettingDialog.AssetPath,
                                new UIAccountSettingParam { OnBack = PopAndClose }
                            )
                        ),
            }
        );
    }

    void OpenLoginBonusUI()
    {
        // `SetFirstTimeUI` queues this in every scene; outside the home it ends before anything is
        // requested.
        if (!IsHome)
        {
            OnCloseUI();
            return;
        }
        // The header counts up only when the player sees why.
        m_Dispatcher.Dispatch(UIHeader.ReceiveEvent.ChangeUserGoldManually, true);
        // Taken before the request goes out, as the amount from which the first screen counts up.
        var gold = UserManager.I.GetCurrentTotalGoldCount();
        NetworkManager.I.Request(
            new UserLoginBonusApi(),
            response =>
            {
                // A present due at 05:00:00 gives 05:00:10, and `CheckNextDay` reloads the room
                // after that. A time already past becomes null, which never compares as earlier,
                // so the room doesn't reload over and over.
                var next = response.NextRewardGrantableAt + DayBegins;
                m_NextDay = next > TimeManager.I.CurrentTime ? next : null;
                // Remembers whether the picture is this notice's own, because `EndLoginBonus` may
                // remove only that one.
                m_IsRoomBlurred = response.UserLoginBonus.Length > 0 && !UICaptureImage3DScene.IsCreated();
                if (m_IsRoomBlurred)
                    BlurRoom();
                ShowLoginBonus(response, 0, gold);
            },
            () => EndLoginBonus(isReviewed: false)
        );
    }

    /// <summary>
    /// Each screen's `OnClose` calls this again with the next index and the gold counted so far.
    /// With two bonuses it runs for 0 and 1 and ends at 2; with none it ends at 0, and no review is
    /// asked for.
    /// </summary>
    void ShowLoginBonus(UserLoginBonusResponse response, int index, int gold)
    {
        if (index >= response.UserLoginBonus.Length)
        {
            EndLoginBonus(response.IsShowInAppReview && index > 0);
            return;
        }
        m_HasGreeted = true;
        m_UIStacker
            .Push<UILoginBonus>(
                UILoginBonus.AssetPath,
                new UILoginBonus.Param
                {
                    PrevGoldAmount = gold,
                    UserLoginBonus = response.UserLoginBonus[index],
                    Dispatcher = m_Dispatcher,
                    OnClose = now => ShowLoginBonus(response, index + 1, now),
                }
            )
            .ObserveFail(_ => EndLoginBonus(isReviewed: false));
    }

    /// <summary>
    /// Every way out after the request must pass here, or the header would stay in manual counting
    /// and the room blurred.
    /// </summary>
    void EndLoginBonus(bool isReviewed)
    {
        m_Dispatcher.Dispatch(UIHeader.ReceiveEvent.ChangeUserGoldManually, false);
        if (m_IsRoomBlurred)
            PopCapture(End);
        else
            End();
        m_IsRoomBlurred = false;

        void End()
        {
            if (isReviewed)
                RequestReview(OnCloseUI);
            else
                OnCloseUI();
        }
    }
}
