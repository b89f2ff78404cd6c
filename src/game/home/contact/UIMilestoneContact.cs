/*
 * Collects four texts and an optional picture and sends them with the place and build number in
 * one request. The button is checked on each frame, so the fields need no change handlers for it.
 * The identifier is filled from the save data and written back when its field is finished. The
 * screen owns the picture that it shows and frees it when another replaces it or the screen is
 * destroyed. Success leads to Thank, which closes the screen through End.
 */
using System.Collections;
using System.Globalization;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIMilestoneContactParam : UIStacker.DefaultParam
{
    /// <summary>The screen lies over a live, which goes on as soon as the report is sent.</summary>
    public bool isLive;

    /// <summary>Called when the screen closes, whether the report was sent or not.</summary>
    public Action? OnComplete;

    /// <summary>Where it happened, in degrees.</summary>
    public double Lat,
        Lng;
}

/// <summary>A tester reports what went wrong, with a picture of it if he has one.</summary>
public class UIMilestoneContact : AppStackableUI<UIMilestoneContactParam>
{
    public const string AssetPath = "UI/UIMilestoneContact";
    const int PictureMaxSize = 1024;
    const string Unknown = "リリースビルドのため不明";

    TextInput m_IdentifierField;
    TextInput m_DateAndTimeField;
    TextInput m_FrequencyField;
    TextInput m_DescriptionField;
    Picture m_ScreenShot;
    Button m_DecideButton;

    [NonSerialized]
    InputFieldKeepText? m_DescriptionKeep;

    /// <summary>
    /// The picture isn't needed. Only an empty text counts as missing, so a single space passes.
    /// </summary>
    bool IsFilled =>
        new[] { m_IdentifierField, m_DateAndTimeField, m_FrequencyField, m_DescriptionField }.All(one =>
            one.Value != ""
        );

    protected override IEnumerator OnOpen(UIMilestoneContactParam? param)
    {
        m_IdentifierField.Value = SaveData.I.Milestone.Identifier ?? "";
        m_IdentifierField.Finished += SaveData.I.Milestone.SetIdentifier;
        m_DescriptionKeep = new InputFieldKeepText(m_DescriptionField);
        yield break;
    }

    protected override void OnFrame() => m_DecideButton.Interactable = IsFilled;

    protected override void OnDestroyed()
    {
        m_DescriptionKeep?.Dispose();
        // No picture may have been chosen, hence the null check.
        m_ScreenShot.Texture?.Free();
    }

    public void OnClickScreenShot() => UIManager.I.ImagePicker.GetTextureFromCameraRoll(PictureMaxSize, ShowScreenShot);

    void ShowScreenShot(Texture picture)
    {
        // The picker answers later, when this screen may already be destroyed. OnDestroyed won't
        // run again then, so the picture must be freed here.
        if (!this.Exists())
        {
            picture.Free();
            return;
        }
        m_ScreenShot.Texture?.Free();
        m_ScreenShot.Texture = picture;
        m_ScreenShot.Object.ActiveSelf = true;
        // The longer side of the box stays and the other follows the picture's shape. A 400 x 300
        // box with a 1000 x 500 picture becomes 400 x 200; a 500 x 1000 picture after that makes
        // it 200 x 400.
        var longest = Math.Max(m_ScreenShot.Box.Size.X, m_ScreenShot.Box.Size.Y);
        m_ScreenShot.Box.Size =
            new Vector2(picture.Width, picture.Height) * longest / Math.Max(picture.Width, picture.Height);
    }

    public void OnClickDecide()
    {
        var picture = m_ScreenShot.Texture;
        // Without a picture the file name is null and the data is "". The invariant culture keeps
        // the point in the coordinates: 35.5 would be written 35,5 under some device languages.
        var api = new ContactSendBetaApi
        {
            Param =
            {
                EmployeeNumber = m_IdentifierField.Value,
                DateAndTime = m_DateAndTimeField.Value,
                Frequency = m_FrequencyField.Value,
                Description = m_DescriptionField.Value,
                AppName = Unknown,
                AssetServerName = Unknown,
                Filename = picture?.AssetName!,
                Base64File = picture is null ? "" : Convert.ToBase64String(picture.ToPng()),
                Latitude = m_Param.Lat.ToString(CultureInfo.InvariantCulture),
                Longitude = m_Param.Lng.ToString(CultureInfo.InvariantCulture),
                BuildNumber = $"{AppNativeUtil.GetNativeVersionCode()}",
            },
        };
        // Attached before the request goes out, so that the answer finds it.
        api.OnSuccess += _ => Thank();
        NetworkManager.I.Request(api);
    }

    void Thank()
    {
        // Over a live the screen closes at once and the dialog gets no callback; otherwise the
        // dialog gets End as its callback. Passing End in both cases would call OnComplete and pop
        // twice.
        if (m_Param.isLive)
            End();
        UIManager.I.OpenOkDialog(
            MessageDataManager.I.GetMessage(MessageId.CommonData.CofirmTitle),
            MessageId.CommonData.ContactSendCompleteDialogMessage,
            m_Param.isLive ? null : End
        );
    }

    /// <summary>
    /// Also reached by the back key without a report, so OnComplete doesn't mean that something was
    /// sent.
    /// </summary>
    public void End()
    {
        m_Param.OnComplete?.Invoke();
        Stacker.Pop();
    }

    protected override void OnBackKey() => End();
}
