using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// The login.
public class TitleStateUserTop : TitleState, IRequireParameter<bool>
{
    public bool Parameter { get; set; }

    protected override void Start() => UserManager.I.Login().ObserveSuccess(_ =>
    {
        ReportNewUser(UserManager.I.UserData.Id);
        Manager.Dispatch(StateEvent.End);
    });

    /// Once in an installation.
    public static void ReportNewUser(string userId)
    {
        var saved = SaveData.I.System;
        if (saved.IsSendAttributionUserCreation) return;
        AppAdjust.SendEventUserCreate(userId);
        saved.SetSendAttributionUserCreation(true);
    }
}
