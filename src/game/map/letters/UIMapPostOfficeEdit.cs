/*
 * Lets the player write a letter on one theme and hands the text to the caller through OnSend.
 * OnOpen fills the page, puts back the saved draft and only then listens to the input, so that
 * each change is stored and counted again. OnClickSend checks emptiness, length, deadline and cost
 * in that order, and the first check that fails ends the attempt. A free letter then goes straight
 * to OnSend, while one that costs an item first passes through the dialog in Confirm. Closing the
 * page is left to the OnClose callback.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

public class UIMapPostOfficeEditParam : UIStacker.DefaultParam
{
    public UIMapPostOfficeEditParam() => canHideAnimation = false;

    public LetterSetting LetterSetting;
    public Action OnClose;

    /// <summary>Called with the text.</summary>
    public Action<string> OnSend;
}

/// <summary>The editor of a letter: some lines, or a few words under a picture.</summary>
public class UIMapPostOfficeEdit : AppStackableUI<UIMapPostOfficeEditParam>
{
    public const string AssetPath = "UI/UIMapPostOfficeEdit";
    const int LongestText = 128,
        LongestLine = 40;

    /// <summary>The head of a letter under a picture, then that of all others.</summary>
    const string THEME_TITLE_LOGO_PATH = "Textures/Map/Letter/",
        OTABOKE_LOGO_NAME = "ui_letterImage_logo_all",
        OTABOKE_HEADER_COLOR = "#ffdf01",
        OTABOKE_DOT_COLOR = "#ffd101",
        HUTSUOTA_LOGO_NAME = "ui_letterTrouble_logo_all",
        HUTSUOTA_HEADER_COLOR = "#01b106",
        HUTSUOTA_DOT_COLOR = "#00d501";

    /// <summary>
    /// Filled with colour, count and limit: 130 signs of 128 give
    /// "&lt;color=#FF3B3B&gt;130&lt;/color&gt;/128".
    /// </summary>
    const string CanInputColor = "#767676",
        IncapableInputColor = "#FF3B3B",
        WordCountTextFormat = "<color={0}>{1}</color>/{2}";

    Image m_HeaderImage;
    Image m_HeaderDotImage;
    ImageBundleHelper m_ThemeLogo;
    ImageBundleHelper m_IconHelper;
    Text m_ToText;
    Text m_TitleText;
    Text m_DescriptionText;
    SceneObject m_ImageRoot;
    WebRawImage m_ThemeImage;
    TextInput m_LetterInputField;
    Text m_WordCountText;
    Text m_CostText;
    Color m_NotEnoughCostColor;

    LetterSetting Letter => m_Param.LetterSetting;
    bool IsUnderPicture => Letter.ThemeType == LetterSettingThemeType.Image;
    /// <summary>
    /// The counter and the check before sending both use this limit, so they can't disagree about
    /// it.
    /// </summary>
    int Longest => IsUnderPicture ? LongestLine : LongestText;
    /// <summary>
    /// Null stands for a free letter, whether the theme has no cost item or its amount is zero or
    /// less. The rest of the class tests only for null.
    /// </summary>
    CommonItem? Cost => Letter.CostItem is { Amount: > 0 } cost ? cost : null;

    protected override IEnumerator OnOpen(UIMapPostOfficeEditParam? param)
    {
        // The page is filled only after the sync has ended.
        if (DeviceSyncManager.IsValid())
            yield return DeviceSyncManager.I.RequestSync();
        m_IconHelper.Load(PellomaUtil.GetTexturePath(Letter.PellomaId, "CastIcon"));
        m_ToText.Value = $"{MasterDataManager.I.FindPelloma(Letter.PellomaId)?.Name}へ";
        m_TitleText.Value = Letter.Title;
        m_DescriptionText.Value = Letter.Description;
        ShowHead();
        m_ImageRoot.ActiveSelf = IsUnderPicture;
        if (IsUnderPicture)
            m_ThemeImage.RequestImage(Letter.ThemeImageUrl, 1);
        // For a free letter the left side is null, which isn't equal to false, so the letter
        // doesn't count as short.
        var isShort = Cost?.IsEnoughCost() == false;
        m_CostText.Value =
            Cost is null ? "切手は、いりません"
            : isShort ? $"{Cost.Name} ×{Cost.Amount}（郵便局の窓口で、買えます）"
            : $"{Cost.Name} ×{Cost.Amount}（もっている {Cost.GetHeldAmount()}）";
        if (isShort)
            m_CostText.Color = m_NotEnoughCostColor;
        // Set before the handler below is added, so that putting back the draft doesn't save it
        // again.
        m_LetterInputField.Value = SaveData.I.Map.LetterDraftOf(Letter);
        m_LetterInputField.Changed += text =>
        {
            SaveData.I.Map.SetLetterDraft(Letter, text);
            SaveData.I.Save();
            ShowCount(text);
        };
        // The handler hasn't run for the restored draft, so its count must be shown here.
        ShowCount(m_LetterInputField.Value);
    }

    void ShowHead()
    {
        var (logo, ground, dots) = IsUnderPicture
            ? (OTABOKE_LOGO_NAME, OTABOKE_HEADER_COLOR, OTABOKE_DOT_COLOR)
            : (HUTSUOTA_LOGO_NAME, HUTSUOTA_HEADER_COLOR, HUTSUOTA_DOT_COLOR);
        m_ThemeLogo.Load(THEME_TITLE_LOGO_PATH + logo);
        m_HeaderImage.Color = ground.ToColor();
        m_HeaderDotImage.Color = dots.ToColor();
    }

    void ShowCount(string text) =>
        m_WordCountText.Value = string.Format(
            WordCountTextFormat,
            IsTooLong(text) ? IncapableInputColor : CanInputColor,
            TextSigns.Count(text),
            Longest
        );

    /// <summary>
    /// The limit itself is allowed: under a picture 40 signs pass and 41 don't.
    /// </summary>
    bool IsTooLong(string text) => TextSigns.Count(text) > Longest;

    public void OnClickSend()
    {
        // Blanks at both ends are dropped for the checks and for the sent letter, so a text of
        // spaces alone counts as empty. The draft and the counter keep the text as typed.
        var text = m_LetterInputField.Value.Trim();
        if (text == "")
            Notify(MessageDataManager.I.GetMessage(MessageId.CommonData.LetterNotEnoughLengthErrorMessage));
        else if (IsTooLong(text))
            Notify(MessageDataManager.I.GetMessage(MessageId.CommonData.LetterTooLongLengthErrorMessage));
        else if (!TimeManager.I.IsPeriod(null, Letter.EndAt))
            Notify("このハガキは募集期間を終了しました", OnClickClose);
        else if (Cost is null || Cost.IsEnoughItemWithNotice(null))
            Confirm(text);
    }

    void Confirm(string text)
    {
        // Only the yes button leads to OnSend.
        if (Cost is null)
            m_Param.OnSend(text);
        else
            UIManager.I.OpenYesNoDialog(
                "送信",
                $"{Cost.Name}を{Cost.Amount}個使って送信しますか？",
                () => m_Param.OnSend(text),
                yesButtonSoundType: ButtonSound.SoundType.BigOk
            );
    }

    static void Notify(string message, Action? onOk = null) => UIManager.I.OpenOkDialog("", message, onOk);

    public void OnClickClose() => m_Param.OnClose();

    protected override void OnBackKey() => OnClickClose();
}
