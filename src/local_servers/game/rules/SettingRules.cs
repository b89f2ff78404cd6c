/*
 * Answers the requests that change a user's settings, nearly all through Edit, which loads the
 * UserSetting, changes it, saves it and returns it for the answer. The birth month and the
 * parents' password are records of their own, and flags in the UserSetting tell the client whether
 * they are set. Record and flag have to change together. Values of enums pass through Known before
 * they are stored.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The settings that the server keeps, with the parents' password.</summary>
static class SettingRules
{
    public static void AddTo(Rules rules)
    {
        rules.Add<UserSettingRegisterBirthdayRequest, UserSettingRegisterBirthdayResponse>(
            (call, request, answer) =>
            {
                // The year may run from 1900 to the current one. The check comes first, so a
                // refused month changes neither the record nor the flag.
                if (request.Month is < 1 or > 12 || request.Year < 1900 || request.Year > call.Now.Year)
                    throw new Refusal(ErrorType.Notification, "その月は、カレンダーにありません。");
                call.Save(new BirthMonth { Year = request.Year, Month = request.Month });
                answer.UserSetting = Edit(call, setting => setting.IsBirthday = true);
            }
        );
        rules.Add<UserSettingSetParentalPasswordRequest, UserSettingSetParentalPasswordResponse>(
            (call, request, answer) =>
            {
                if (string.IsNullOrEmpty(request.Password) || request.Password != request.ConfirmPassword)
                    throw new Refusal(ErrorType.Notification, "二つの合い言葉がちがいます。");
                // A password can't be overwritten here: it has to be reset with the old one first,
                // which removes the record.
                if (call.Find<ParentalPassword>() is not null)
                    throw new Refusal(ErrorType.Notification, "合い言葉は、もう決まっています。");
                // Keeps what Accounts.Protect makes of the password; IsParent later hands it to
                // Accounts.IsRight for the comparison.
                call.Save(new ParentalPassword { Digest = Accounts.Protect(request.Password) });
                answer.UserSetting = Edit(call, setting => setting.IsParentPassword = true);
            }
        );
        rules.Add<UserSettingCheckParentalPasswordRequest, UserSettingCheckParentalPasswordResponse>(
            (call, request, answer) => answer.Check = IsParent(call, request.Password)
        );
        rules.Add<UserSettingResetParentalPasswordRequest, UserSettingResetParentalPasswordResponse>(
            (call, request, answer) =>
            {
                if (!IsParent(call, request.Password))
                    throw new Refusal(ErrorType.Notification, "合い言葉がちがいます。");
                // With the record gone, a new password can be set. The flag is cleared in the same
                // step, so that the client doesn't go on asking for the old one.
                call.Server.Store.Remove<ParentalPassword>(call.UserId);
                answer.UserSetting = Edit(call, setting => setting.IsParentPassword = false);
            }
        );
        rules.Add<UserSettingSetStopperRequest, UserSettingSetStopperResponse>(
            (call, _, answer) => answer.UserSetting = Edit(call, setting => setting.IsStopper = true)
        );
        rules.Add<UserSettingResetStopperRequest, UserSettingResetStopperResponse>(
            (call, _, answer) => answer.UserSetting = Edit(call, setting => setting.IsStopper = false)
        );
        rules.Add<UserSettingUpdateCallRejectionRequest, UserSettingUpdateCallRejectionResponse>(
            (call, request, answer) =>
            {
                // Saved before LiveRules.TellOfCalls runs, so that whatever it reads from the
                // store has the new choice.
                answer.UserSetting = Edit(call, setting => setting.IsRejectCall = request.IsRejectCall);
                LiveRules.TellOfCalls(call, request.LiveId);
            }
        );
        rules.Add<UserSettingUpdateDifficultyLevelRequest, UserSettingUpdateDifficultyLevelResponse>(
            (call, request, answer) =>
                answer.UserSetting = Edit(call, setting => setting.DifficultyLevel = Known(request.DifficultyLevel))
        );
        rules.Add<UserSettingUpdateGyroscopeSensitivityRequest, UserSettingUpdateGyroscopeSensitivityResponse>(
            (call, request, answer) =>
                answer.UserSetting = Edit(call, setting =>
                    setting.GyroscopeSensitivity = Known(request.GyroscopeSensitivity)
                )
        );
        rules.Add<UserSettingUpdateSwipeSensitivityRequest, UserSettingUpdateSwipeSensitivityResponse>(
            (call, request, answer) =>
                answer.UserSetting = Edit(call, setting => setting.SwipeSensitivity = Known(request.SwipeSensitivity))
        );
    }

    /// <summary>
    /// Users without saved settings start from Newcomer.Setting(), the same defaults that the login
    /// shows them. The change runs before the save, so if it throws, as Known does, nothing is
    /// stored.
    /// </summary>
    static UserSetting Edit(Call call, Action<UserSetting> change)
    {
        var setting = call.Find<UserSetting>() ?? Newcomer.Setting();
        change(setting);
        call.Save(setting);
        return setting;
    }

    /// <summary>
    /// False as long as no password is set. A password missing from the request is checked as an
    /// empty text.
    /// </summary>
    static bool IsParent(Call call, string? password) =>
        call.Find<ParentalPassword>() is { } kept && Accounts.IsRight(password ?? "", kept.Digest);

    /// <summary>
    /// An enum from a request can hold any number of its underlying type, so a value without a name
    /// in the enum is refused and sends the user back to the title.
    /// </summary>
    static T Known<T>(T value)
        where T : struct, Enum =>
        Enum.IsDefined(value) ? value : throw new Refusal(ErrorType.BackToTitle, "この設定は、まだありません。");

    /// <summary>
    /// Its mere presence means that a password is set: setting one is refused while it exists, and
    /// a reset removes it.
    /// </summary>
    [Serializable]
    public class ParentalPassword
    {
        public string Digest = null!;
    }

    /// <summary>The user's month of birth, which decides how much he may spend.</summary>
    [Serializable]
    public class BirthMonth
    {
        public int Year;
        public int Month;
    }
}
