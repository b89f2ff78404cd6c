using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// The login.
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

    /// Reports each login, and once per installation a new user.
    public static void ReportUser(string userId)
    {
        AppAdid.SendIdfaOrAdidWithUid(userId);
        var saved = SaveData.I.System;
        if (saved.IsSendAdjustUserCreation)
            return;
        AppAdjust.SendEventUserCreate(userId);
        saved.SetSendAdjustUserCreation(true);
    }

    /// Where steps are counted, the player is asked before the game starts.
    static void CheckMileageSystem(Action callback)
    {
        if (MapHealthManager.IsValid() && !SaveData.I.Map.MileageHealthConfirmation)
            MapHealthManager.I.CheckAuth(_ => callback());
        else
            callback();
    }

    void callbackCheckMileageSystem() => Manager.Dispatch(StateEvent.End);
}
