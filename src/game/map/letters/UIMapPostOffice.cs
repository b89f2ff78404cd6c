using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>Lists to whom the player can write today, and about what.</summary>
public class UIMapPostOffice : UIListAnimationCommon<UIMapPostOffice.Param>
{
    public const string AssetPath = "UI/UIMapPostOffice";

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public IMapUIStacker UIStacker;
        public string ShopName;

        /// <summary>How letters to the first performers are called, in the order of their numbers.</summary>
        public string[] LetterTitles = [];
        public LetterSetting[] LetterSettings = [];
        public Action OnClose;

        /// <summary>Called with the theme and the text.</summary>
        public Action<LetterSetting, string> OnSend;

        /// <summary>Opens the post office's shop; null at a post box.</summary>
        public Action? OnShop;
    }

    /// <summary>Height of the row with the button to the shop; without it the list of letters is longer.</summary>
    const float ShopRow = 116;

    Text m_NameText;
    Box m_List;
    Box m_Rows;
    UIMapPostOfficeItem m_Row;
    SceneObject m_Empty;
    SceneObject m_ShopButton;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_NameText.Value = m_Param.ShopName;
        m_ShopButton.ActiveSelf = m_Param.OnShop is not null;
        if (m_Param.OnShop is null)
        {
            m_List.SizeDelta += new Vector2(0, ShopRow);
            m_List.Anchored -= new Vector2(0, ShopRow / 2);
        }
        ShowLetterList();
        yield return base.OnOpen(param);
    }

    void ShowLetterList()
    {
        foreach (var old in m_Rows.Object.Children.ToArray())
            old.Destroy();
        var open = Array.FindAll(m_Param.LetterSettings, IsOpen);
        m_Empty.ActiveSelf = open.Length == 0;
        foreach (var letter in open)
            m_Row.Copy(m_Rows.Object).Setup(letter, TitleOf(letter), OnClickItem);
    }

    string TitleOf(LetterSetting letter) =>
        m_Param.LetterTitles.ElementAtOrDefault(letter.PellomaId - 1)
        ?? $"{MasterDataManager.I.FindPelloma(letter.PellomaId)?.Name}へ";

    /// <summary>Reloads the themes: letters to a live that has begun are read in a later one.</summary>
    void Renew() =>
        MapNetworkLetterSettingList.Request(
            new()
            {
                IsPost = m_Param.OnShop is null,
                OnSuccess = response => m_Param.LetterSettings = response.LetterSettings ?? [],
                OnComplete = _ =>
                {
                    if (this.Exists())
                        ShowLetterList();
                },
            }
        );

    static bool IsOpen(LetterSetting letter) => TimeManager.I.IsPeriod(null, letter.EndAt);

    void OnClickItem(LetterSetting letter) =>
        NetworkManager.I.Request(
            new LetterCanEditApi
            {
                OnSuccess = _ =>
                {
                    if (IsOpen(letter))
                        OpenEdit(letter);
                    else
                        UIManager.I.OpenOkDialog("", MessageId.MapData.PostOfficeOverExpiredMessage, Renew);
                },
            }
        );

    void OpenEdit(LetterSetting letter) =>
        m_Param.UIStacker.Push<UIMapPostOfficeEdit>(
            UIMapPostOfficeEdit.AssetPath,
            new UIMapPostOfficeEditParam
            {
                LetterSetting = letter,
                OnClose = () => m_Param.UIStacker.Pop(),
                OnSend = text => m_Param.OnSend(letter, text),
            }
        );

    public void OnClickShop() => m_Param.OnShop!();

    public void OnPushClose() => m_Param.OnClose();

    protected override void OnBackKey() => OnPushClose();
}

/// <summary>A row of the list: a performer and a theme.</summary>
public class UIMapPostOfficeItem : Component
{
    ImageBundleHelper m_IconHelper;
    Text m_ToText;
    Text m_TitleText;
    Text m_ThumbnailLabel;
    SceneObject m_ThumbnailRoot;
    WebRawImage m_Thumbnail;

    [NonSerialized]
    LetterSetting m_Letter;

    [NonSerialized]
    Action<LetterSetting> m_OnClick;

    public void Setup(LetterSetting letter, string title, Action<LetterSetting> onClick)
    {
        m_Letter = letter;
        m_OnClick = onClick;
        m_IconHelper.Load(PellomaUtil.GetTexturePath(letter.PellomaId, "CastIcon"));
        m_ToText.Value = title;
        m_TitleText.Value = letter.Title;
        var isPostcard = letter.ThemeType == LetterSettingThemeType.Image;
        // a postcard's picture needs no label
        m_ThumbnailLabel.Object.Parent!.ActiveSelf = !isPostcard;
        m_ThumbnailRoot.ActiveSelf = isPostcard;
        if (isPostcard)
            m_Thumbnail.RequestImage(letter.ThumbnailImageUrl, 1);
    }

    public void OnClickItem() => m_OnClick(m_Letter);
}
