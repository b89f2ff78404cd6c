using System.Globalization;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>One opening of a profile, the user's own or another's: it asks the server and does what the profile's screens ask for. They hold its dispatcher, and so itself.</summary>
public sealed partial class ProfileController
{
    public class Param
    {
        public required string UserId;

        /// <summary>The profile was opened from a ranking: from there it leads to no other.</summary>
        public bool IsDisableRanking;
        public required UIStacker Stacker;
    }

    readonly EventDispatcher<EventHandlerAttribute> Dispatcher = new();
    readonly UIStacker Stacker;
    readonly string UserId;
    readonly bool IsDisableRanking,
        IsSelf;
    readonly Action? OnComplete;

    /// <summary>Calls `onComplete` once, when the player closes the profile, or when the server refuses to show it.</summary>
    public static void Setup(Param param, Action? onComplete = null) =>
        new ProfileController(param, onComplete).Initialize();

    ProfileController(Param param, Action? onComplete)
    {
        Stacker = param.Stacker;
        UserId = param.UserId;
        IsDisableRanking = param.IsDisableRanking;
        OnComplete = onComplete;
        IsSelf = UserManager.I.UserData.Id == param.UserId;
    }

    void Initialize()
    {
        Dispatcher.Bind(this);
        RequestProfileShow(UserId, PushProfileDialogUI, OnComplete);
    }

    static void RequestProfileShow(string userId, Action<ProfileShowResponse> onSuccess, Action? onRefused = null) =>
        NetworkManager.I.Request(new ProfileShowApi { Param = { TargetUserId = userId } }, onSuccess, onRefused);

    void PushProfileDialogUI(ProfileShowResponse response) =>
        Stacker.Push<UIProfileDialog>(
            UIProfileDialog.AssetPath,
            new UIProfileDialog.Param
            {
                Dispatcher = Dispatcher,
                UserData = response.UserProfile,
                UserId = UserId,
                IsSelf = IsSelf,
                IsDisableRanking = IsDisableRanking,
                ChangeProfileImageCostItem = response.ChangeProfileImageCostItem,
                IsOpenMyRoom = UserManager.I.UserData.IsEndDividedTutorial(DividedTutorialFlag.OpenMyRoom),
            }
        );

    [EventHandler(UIProfileDialog.Event.Ranking)]
    void OnRanking(int pellomaId)
    {
        if (!IsDisableRanking)
            UIRankingInfo.RequestRankingInfo(
                Dispatcher,
                Stacker,
                pellomaId.ToString(CultureInfo.InvariantCulture),
                false,
                null
            );
    }

    [EventHandler(UIProfileDialog.Event.Achieve)]
    void OnAchieve(int pellomaId) =>
        Stacker.Push<UIAchieveList>(
            UIAchieveList.AssetPath,
            new UIAchieveListParam { PellomaId = pellomaId, OnButtonClose = OnAchieveClose }
        );

    // Updates the profile, since what the user received there no longer waits for him.
    void OnAchieveClose()
    {
        Stacker.Pop();
        RequestProfileShow(UserId, response =>
            Dispatcher.Dispatch(UIProfileActorItem.ReceiveEvent.UserProfileUpdate, response.UserProfile)
        );
    }

    [EventHandler(UIProfileDialog.Event.Record)]
    void OnRecord(UserGameRecord record) =>
        Stacker.Push<UIProfileRecordDialog>(
            UIProfileRecordDialog.AssetPath,
            new UIProfileRecordDialog.Param { Record = record, OnButtonClose = () => Stacker.Pop() }
        );

    [EventHandler(UIProfileDialog.Event.Close)]
    void OnClose()
    {
        Stacker.Pop();
        Dispatcher.Unbind(this);
        OnComplete?.Invoke();
    }
}
