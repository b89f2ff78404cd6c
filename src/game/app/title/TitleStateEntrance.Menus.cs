using Brevant.Net;
using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>The title's other buttons.</summary>
public partial class TitleStateEntrance
{
    /// <summary>The user for whom support has been asked and hasn't answered yet: it isn't asked again.</summary>
    static string? s_AskedFor;

    /// <summary>Repeats the start requests if they have failed, since the menus need what they load.</summary>
    IFuture CheckInitialize() =>
        ResourceManager.I.Initialized ? FutureHelper.Successed : RunBlocked(StartRequest(false));

    void OpenWhenReady(Action open) => CheckInitialize().ObserveSuccess(open);

    /// <summary>Replaces the record on this device by another. First the player gets a number with which he can return to the present one.</summary>
    void OnPushDataRepair() =>
        OpenWhenReady(() =>
        {
            if (NetworkManager.I.IsAuthenticated)
                UIManager.I.OpenYesNoDialog(
                    "ほかの記録にかえますか？",
                    "いまの記録へもどるための番号を、先にお見せします。",
                    () => ShowWayBack(OpenDataRepair)
                );
            else
                OpenDataRepair();
        });

    void OpenDataRepair() => UITitleAccountLoginParam.OpenUI(m_uiStacker!, postAccountLogin);

    /// <summary>Asks support for a number with which the player can return to his present record, and shows it. The answer arrives among his news: elsewhere it may take days, so he can go on without.</summary>
    static void ShowWayBack(Action onRead)
    {
        if (s_AskedFor == SaveData.I.System.UserId)
        {
            AskWithoutNumber(onRead);
            return;
        }
        var asked = TimeManager.I.CurrentTime.AddMinutes(-1);
        var form = new SendContactForm { ContactType = ContactType.DataMigration };
        Request(new ContactSendApi { Param = { SendContactForm = form } }, ignoreTimeout: false)
            .Concat(_ => Request(new NewsImportantListApi(), ignoreTimeout: false))
            .Expand()
            .ObserveSuccess(answer =>
            {
                // The latest has the highest id, also when a clock that was wrong has dated other news later.
                var letter = answer.ImportantNewsList.Where(news => news.UpdatedAt >= asked).MaxBy(news => news.Id);
                if (letter is not null)
                {
                    UIManager.I.OpenOkDialog(
                        letter.Title,
                        $"{letter.Contents.First(block => block.Type == NewsContentType.Text).Text}\n\nうつしておきましょう。この番号で、いまの記録にもどれます。",
                        onRead
                    );
                    return;
                }
                s_AskedFor = SaveData.I.System.UserId;
                AskWithoutNumber(onRead);
            });
    }

    static void AskWithoutNumber(Action onYes) =>
        UIManager.I.OpenYesNoDialog(
            "番号を待たずにかえますか？",
            "番号は、あとでお知らせにとどきます。見てからかえると、いまの記録にもどれます。",
            onYes
        );

    void OnPushDataMenu() => OpenWhenReady(() => UITitleDataMenuParam.OpenUI(m_uiStacker!));

    void OnPushInformationMenu() => OpenWhenReady(() => UITitleInformationMenuParam.OpenUI(m_uiStacker!));

    void OnPushTwitter() => OpenWhenReady(() => UrlUtil.DoAction("browser:" + ServicePages.SocialMedia));

    void OnPushWebsite() => OpenWhenReady(() => UrlUtil.DoAction("browser:" + ServicePages.Website));

    UITitleMainSubView OnShowBeforeStartingService(Transform parent) =>
        UITitleMainBeforeStartingService.Create(
            new UITitleMainBeforeStartingServiceParam
            {
                OnPushMenu = OnPushInformationMenu,
                OnPushTwitter = OnPushTwitter,
                OnPushWebsite = OnPushWebsite,
                importantNews = m_responseProvision?.TwitterContent,
            },
            parent
        );

    UITitleMainSubView OnShowStopUserRegister(Transform parent) =>
        UITitleMainStopUserRegister.Create(
            new UITitleMainStopUserRegisterParam
            {
                OnPushMenu = OnPushInformationMenu,
                OnPushTwitter = OnPushTwitter,
                OnPushWebsite = OnPushWebsite,
            },
            parent
        );

    /// <summary>Makes the found user the one of this device, and restarts at the title.</summary>
    static void postAccountLogin(string user_auth_token, string user_id)
    {
        if (string.IsNullOrEmpty(user_id))
            AppLog.UI.Error("postAccountLogin : user_id is empty.");
        else
        {
            AppAdid.SendIdfaOrAdidWithUid(user_id);
            AppAdjust.SendEventMigrationUserData(user_id);
        }
        if (string.IsNullOrEmpty(user_auth_token))
            return;
        // He may close the game before he presses OK.
        ChangeUser(user_id);
        NetworkManager.I.UserAuth.AuthToken = user_auth_token;
        UIManager.I.OpenOkDialog("", MessageId.CommonData.AccountLogin_SuccessDataRepair, () =>
            NetworkManager.I.SetUserAuthToken(user_auth_token)
        );
    }

    /// <summary>Drafts, pins and whom he has met lie only on the device, and wait there for the former user.</summary>
    static void ChangeUser(string id)
    {
        SaveData.I.Save();
        AppCryptoPrefs.ChangeUser(SaveData.I.System.UserId, id);
        SaveData.I.Load();
        // The next one was counted as new when he first came.
        SaveData.I.System.SetSendAdjustUserCreation(true);
        SaveData.I.System.SetUserId(id);
    }
}
