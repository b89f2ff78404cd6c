using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>The login.</summary>
public class TitleStateUserTop : TitleState, IRequireParameter<bool>
{
    public bool Parameter { get; set; }

    protected override void Start() =>
        UserManager
            .I.Login()
            .ObserveSuccess(_ =>
            {
                ReportUser(UserManager.I.UserData.Id);
                CheckMileageSystem(callbackCheckMileageSystem);
            });

    /// <summary>Reports each login, and once per installation a new user.</summary>
    public static void ReportUser(string userId)
    {
        AppAdid.SendIdfaOrAdidWithUid(userId);
        var saved = SaveData.I.System;
        saved.SetUserId(userId);
        if (saved.IsSendAdjustUserCreation)
            return;
        AppAdjust.SendEventUserCreate(userId);
        saved.SetSendAdjustUserCreation(true);
    }

    /// <summary>Steps are counted from here on, if the player was asked for them in an earlier game.</summary>
    static void CheckMileageSystem(Action callback)
    {
        if (MapHealthManager.IsValid() && !SaveData.I.Map.MileageHealthConfirmation)
            MapHealthManager.I.CheckAuth(_ => callback());
        else
            callback();
    }

    void callbackCheckMileageSystem() => Manager.Dispatch(StateEvent.End);
}
