using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.UGUIExtension;

public class UIMapPostOfficeEditParam : UIStacker.DefaultParam
{
    public UIMapPostOfficeEditParam() => canHideAnimation = false;

    public LetterSetting LetterSetting;

    /// <summary>True in a post office, whose counter has what a letter costs.</summary>
    public bool IsAtCounter;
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
    int Longest => Letter.ThemeType == LetterSettingThemeType.Image ? LongestLine : LongestText;
    CommonItem? Cost => Letter.CostItem is { Amount: > 0 } cost ? cost : null;

    protected override IEnumerator OnOpen(UIMapPostOfficeEditParam? param)
    {
        if (DeviceSyncManager.IsValid())
            yield return DeviceSyncManager.I.RequestSync();
        m_IconHelper.Load(PellomaUtil.GetTexturePath(Letter.PellomaId, "CastIcon"));
        m_ToText.Value = $"{MasterDataManager.I.FindPelloma(Letter.PellomaId)?.Name}へ";
        m_TitleText.Value = Letter.Title;
        m_DescriptionText.Value = Letter.Description;
        m_ImageRoot.ActiveSelf = Letter.ThemeType == LetterSettingThemeType.Image;
        if (m_ImageRoot.ActiveSelf)
            m_ThemeImage.RequestImage(Letter.ThemeImageUrl, 1);
        m_CostText.Value = Cost is null
            ? "切手は、いりません"
            : $"{Cost.Name} ×{Cost.Amount}（もっている {Cost.GetHeldAmount()}）";
        if (Cost?.IsEnoughCost() == false)
            m_CostText.Color = m_NotEnoughCostColor;
        m_LetterInputField.MaximumLength = Longest;
        m_LetterInputField.Value = SaveData.I.Map.LetterDraftOf(Letter);
        m_LetterInputField.Changed += ShowCount;
        ShowCount(m_LetterInputField.Value);
    }

    void ShowCount(string text) => m_WordCountText.Value = $"{TextSigns.Count(text)}/{Longest}";

    /// <summary>Keeps the text first: whatever is missing, he may close the game to get it.</summary>
    public void OnClickSend()
    {
        KeepDraft();
        var text = m_LetterInputField.Value.Trim();
        if (text == "")
            Notify(MessageDataManager.I.GetMessage(MessageId.CommonData.LetterNotEnoughLengthErrorMessage));
        else if (!TimeManager.I.IsPeriod(null, Letter.EndAt))
            Notify(MessageDataManager.I.GetMessage(MessageId.MapData.PostOfficeOverExpiredMessage), OnClickClose);
        else if (Cost?.IsEnoughCost() == false)
            Notify($"{Cost.Name}がありません。{WhereToBuy}\n書いた文は、とっておきます。");
        else
            Confirm(text);
    }

    string WhereToBuy =>
        m_Param.IsAtCounter
            ? "ひとつもどって「窓口の品物を見る」をおすと、買えます。"
            : "町の郵便局で、買えます。\n地図で行ったことのある町をえらび、お店のボタンをおすと、どんなお店があるか、わかります。";

    void Confirm(string text)
    {
        if (Cost is null)
            m_Param.OnSend(text);
        else
            UIManager.I.OpenYesNoDialog(
                "",
                $"{Cost.Name}を{Cost.Amount}つ使って、送りますか？",
                () => m_Param.OnSend(text),
                yesButtonSoundType: ButtonSound.SoundType.BigOk
            );
    }

    static void Notify(string message, Action? onOk = null) => UIManager.I.OpenOkDialog("", message, onOk);

    /// <summary>Keeps the text as a draft, so that a player without a postcard can go on writing when he has one.</summary>
    public void OnClickClose()
    {
        KeepDraft();
        m_Param.OnClose();
    }

    void KeepDraft() => LetterDesk.KeepDraft(Letter, m_LetterInputField.Value);

    protected override void OnBackKey() => OnClickClose();
}
