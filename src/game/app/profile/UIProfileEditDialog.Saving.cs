/*
 * Carries the edited profile from the decide button to the server. A picture from the device first
 * goes through a price question, whose answer calls DecideProfile; otherwise DecideProfile runs at
 * once. It checks the texts, has a first birthday confirmed and sends the texts; the picture
 * follows when that request succeeds, or goes alone when no text changed. The dialog closes after
 * the last success, or at once if there is nothing to send.
 */
using System.Globalization;
using Brevant.Net;

namespace Brevant;

/// <summary>What is changed goes to the server: first the texts, then the picture.</summary>
public partial class UIProfileEditDialog
{
    /// <summary>
    /// With m_IsUploadPicture set, the question comes even when Cost is 0, and changed texts wait
    /// for the answer too.
    /// </summary>
    public void OnClickDecide()
    {
        // A portrait of the robot is free.
        if (!m_IsUploadPicture)
            DecideProfile();
        else
            m_Param.Dispatcher.Dispatch(
                Event.CheckUserIconChange,
                new CheckUserIconChangeParam { RequiredGoldAmount = Cost, OnDecide = DecideProfile }
            );
    }

    void DecideProfile()
    {
        if (IsChangeProfile)
        {
            if (!CheckTexts())
                return;
            if (IsNewBirthday)
                UIManager.I.OpenYesNoDialog(
                    MessageDataManager.I.GetMessage(MessageId.CommonData.ProfileEditErrorTitleBirthday),
                    MessageDataManager.I.GetMessage(
                        MessageId.CommonData.ProfileEditConfirmMessageBirthday,
                        MonthInput.Value,
                        DayInput.Value
                    ),
                    RequestProfileChange
                );
            else
                RequestProfileChange();
        }
        else if (m_IconTexture is not null)
            RequestUserIconChange();
        else
            Close();
    }

    /// <summary>
    /// Stops at the first rule that fails, so the user sees one message at a time.
    /// </summary>
    bool CheckTexts()
    {
        var texts = MessageDataManager.I;
        var missing = texts.GetMessage(MessageId.CommonData.ProfileEditErrorMessageNoneInput);
        if (NameInput.Value.Length == 0)
            return Refuse(MessageId.CommonData.ProfileEditErrorTitleUserName, missing);
        // Lengths are counted by TextSigns, not by string length, and both limits are allowed: 2
        // and 8 pass, 1 and 9 don't.
        if (TextSigns.Count(NameInput.Value) is < UserNameWordCountMin or > UserNameWordCountMax)
            return Refuse(
                MessageId.CommonData.ProfileEditErrorTitleUserName,
                texts.GetMessage(
                    MessageId.CommonData.ProfileEditErrorMessageUserName,
                    UserNameWordCountMin,
                    UserNameWordCountMax
                )
            );
        // The short name has no lower limit, so it may be empty.
        if (TextSigns.Count(NicknameInput.Value) > NickNameWordCountMax)
            return Refuse(
                MessageId.CommonData.ProfileEditErrorTitleNickName,
                texts.GetMessage(MessageId.CommonData.ProfileEditErrorMessageNickName, NickNameWordCountMax)
            );
        // Month and day go together: both empty passes, "5" with an empty day is refused.
        if ((MonthInput.Value == "") != (DayInput.Value == ""))
            return Refuse(MessageId.CommonData.ProfileEditErrorTitleBirthday, missing);
        if (IsNewBirthday && !IsDay(MonthInput.Value, DayInput.Value))
            return Refuse(
                MessageId.CommonData.ProfileEditErrorTitleBirthday,
                texts.GetMessage("ProfileEditErrorMessageBirthday")
            );
        return true;
    }

    /// <summary>Returns whether the day exists in any year.</summary>
    static bool IsDay(string month, string day)
    {
        // A leap year lets 29 February through: 2/29 passes, 2/30 doesn't.
        const int leapYear = 2000;
        // The month's range is checked before DaysInMonth, which throws for a month outside 1 to
        // 12.
        return int.TryParse(month, out var m)
            && int.TryParse(day, out var d)
            && m is >= 1 and <= 12
            && d >= 1
            && d <= DateTime.DaysInMonth(leapYear, m);
    }

    static bool Refuse(MessageId.CommonData title, string message)
    {
        UIManager.I.OpenOkDialog(MessageDataManager.I.GetMessage(title), message);
        return false;
    }

    void RequestProfileChange()
    {
        // The introduction can't be edited here, so the known one goes back unchanged. A birthday
        // changed from empty to 5/12 sends 5 and 12; an untouched month or day sends null.
        var api = new ProfileChangeProfileApi
        {
            Param =
            {
                Name = NameInput.Value,
                Introduction = m_Param.UserData.Introduction,
                Nickname = NicknameInput.Value,
                BirthMonth = ChangedNumber(MonthInput.Value, m_InitialMonth),
                BirthDay = ChangedNumber(DayInput.Value, m_InitialDay),
            },
        };
        api.OnSuccess += response =>
        {
            UserManager.I.ApplyUser(response.User);
            if (m_IconTexture is not null)
                RequestUserIconChange();
            else
                Close();
        };
        NetworkManager.I.Request(api);
    }

    /// <summary>True when a birthday is set for the first time; it can't be changed later.</summary>
    bool IsNewBirthday =>
        (MonthInput.Value, DayInput.Value) != (m_InitialMonth, m_InitialDay)
        && m_BirthdayInputs.All(input => input.Value != "");

    /// <summary>Returns null for an unchanged field. An empty one is 0, which the server refuses.</summary>
    static int? ChangedNumber(string text, string initial) =>
        text == initial ? null
        : int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number
        : 0;

    void RequestUserIconChange()
    {
        // Both callers check that m_IconTexture is not null, which this relies on.
        var api = new ProfileUploadApi
        {
            Param =
            {
                ImageBase64 = Convert.ToBase64String(m_IconTexture!.ToPng()),
                IsLocalImage = m_IsUploadPicture,
                BeforeGoldAmount = UserManager.I.GetCurrentTotalGoldCount(),
            },
        };
        api.OnSuccess += response =>
        {
            // Goes out before the download starts, because UIProfileDialog answers by hiding its
            // old icon and waiting for the new one to be applied.
            m_Param.Dispatcher.Dispatch(Event.UserIconChanged, response.NextCostItem);
            UserManager.I.ApplyUserWithIconDownload(response.User);
            Close();
        };
        NetworkManager.I.Request(api);
    }
}
