/*
 * Shows one yell with its progress, its turning model, its favourite state and its missions.
 * OnOpen fills everything once from Param.Data; later changes come from YellBookUIController,
 * which calls OnReceive and ShowFavorite after the server has answered. Clicks change nothing here
 * themselves but go out through the callbacks in Param. The page owns a copy of the render camera
 * and destroys it with itself.
 */
using System.Collections;
using Brevant.Live;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>A page of the yell book: the yell from all sides, and what can be earned with it. One that isn't whole yet is a shadow without a name.</summary>
public class UIYellBookItemDetail : AppStackableUI<UIYellBookItemDetail.Param>
{
    public const string AssetPath = "UI/UIYellBookItemDetail";
    const float UNREGIST_ALPHA = 0.25f;

    public class Param : UIStacker.DefaultParam
    {
        public GiftData Data;
        public Action<GiftItemBook, UIYellBookItemMission> OnReceive;
        public Action<GiftItemBook> OnFavorite;
        public Action OnBack;

        /// <summary>The book stays in sight.</summary>
        public Param() => canHideAnimation = canHideCallback = false;
    }

    UIGiftRaritySlot m_RaritySlot;
    UIGiftTagParts m_TagParts;
    UIGiftPrefectureParts m_PrefectureParts;
    Text m_NameText,
        m_NumberText,
        m_DescriptionText,
        m_LivePointText,
        m_ThrowCostText;
    AtlasBundleHelper m_SizeIcon;
    Picture m_GiftImage;
    GiftRenderCamera m_RenderCameraTemplate;
    UILiveGiftLevel m_GiftLevel;
    SceneObject m_ProgressRoot,
        m_RegistStamp;
    Text m_ProgressPercent;
    Image m_ProgressGauge;
    UIInventoryPieceMeter m_PieceMeter;
    Button m_FavoriteButton,
        m_UnfavoriteButton;

    /// <summary>As many missions as a page can have.</summary>
    UIYellBookItemMission[] m_Missions = [];
    UIReceiveStoneEffect m_UIReceiveStoneEffect;

    [NonSerialized]
    GiftRenderCamera? m_RenderCamera;

    /// <summary>
    /// The yell must be one that the player has met: the book page, the gift and the progress are
    /// all taken as present. YellBookUIController opens no page for an unknown one.
    /// </summary>
    GiftItemBook Page => m_Param.Data.GiftItemBook!;

    protected override IEnumerator OnOpen(Param? param)
    {
        var (gift, progress) = (m_Param.Data.GiftItem!, m_Param.Data.UserGiftItemBook!);
        // Decides between the whole yell and the shadow: name, description, tags, stamp, level,
        // progress and the model's colour all follow it.
        var isRegistered = progress.IsRegistered;
        m_UIReceiveStoneEffect.Init();
        m_RaritySlot.Set(gift.Rarity);
        m_SizeIcon.Load(AtlasType.CommonUI, $"Size_Icon_{(int)gift.ObjectUISize}");
        // Null in place of the tags keeps them from giving away a yell that isn't whole.
        m_TagParts.Setup(isRegistered ? gift.TagList : null);
        m_PrefectureParts.Setup(Page);
        m_NumberText.Value = $"No.{Page.Number:D3}";
        m_NameText.Value = isRegistered ? Page.Name : MessageDataManager.I.GetMessage(MessageId.CommonData.UnknownName);
        m_DescriptionText.Value = isRegistered
            ? Page.Description
            : MessageDataManager.I.GetMessage(MessageId.MapData.BookLiveUnRegistedDescription);
        m_LivePointText.Value = MessageDataManager.I.GetMessage(
            MessageId.MapData.BookLivePointFormat,
            progress.LivePoint
        );
        m_ThrowCostText.Value = $"切手 {progress.TransmitMemorialPieceAmount}";
        // The stamp and the level show for a whole yell, the progress for one that isn't, so they
        // never stand together.
        m_RegistStamp.ActiveSelf = m_GiftLevel.Object.ActiveSelf = isRegistered;
        m_GiftLevel.SetLevel(progress);
        m_ProgressRoot.ActiveSelf = !isRegistered;
        m_ProgressGauge.FillAmount = progress.ProgressRate / UserGiftItemBook.FULL_PERCENT_VALUE;
        // The cast cuts off the fraction: 99.9 shows as 99%, so 100% doesn't appear too early.
        m_ProgressPercent.Value = $"{(int)progress.ProgressRate}%";
        var pieces = UserManager.I.GetPieceAmount(gift.Id);
        // Without pieces the meter is hidden, yet it is still set up, with 0.
        m_PieceMeter.Object.ActiveSelf = pieces > 0;
        m_PieceMeter.Setup(gift, pieces);
        ShowFavorite(progress.Favorite);
        ShowModel(gift, isRegistered);
        ShowMissions(progress);
        yield break;
    }

    void ShowModel(GiftItem gift, bool isRegistered)
    {
        // The page works on its own copy and leaves the template as it is. The copy is set up
        // before its texture goes to the picture, and the gift is created in it last.
        m_RenderCamera = m_RenderCameraTemplate.Copy();
        m_RenderCamera.Setup();
        m_GiftImage.Texture = m_RenderCamera.Texture;
        // Black at a quarter of full opacity turns the model into a shadow.
        m_GiftImage.Color = isRegistered ? Color.White : Color.Black.WithAlpha(UNREGIST_ALPHA);
        m_RenderCamera.Create(gift);
    }

    protected override void OnDestroyed()
    {
        // The camera is null until ShowModel has run, so its existence is checked before it is
        // destroyed.
        if (m_RenderCamera.Exists())
            m_RenderCamera.Object.Destroy();
    }

    /// <summary>Shows each mission at its place on the page.</summary>
    void ShowMissions(UserGiftItemBook progress)
    {
        for (var i = 0; i < m_Missions.Length; i++)
        {
            // Rows without a mission hide; missions past the last row don't show.
            var mission = Page.Missions.ElementAtOrDefault(i);
            m_Missions[i].Object.ActiveSelf = mission is not null;
            // The status is found by mission type, not by place, so the two arrays may differ in
            // order and length. If none matches, the row gets null.
            if (mission is not null)
                m_Missions[i]
                    .Setup(
                        mission,
                        Array.Find(progress.MissionStatuses, status => status.MissionType == mission.MissionType),
                        row => m_Param.OnReceive(Page, row)
                    );
        }
    }

    /// <summary>
    /// Called after the reward has come in. previousGold is the total from before the request,
    /// which the effect needs as its start; rewards other than gold play no effect.
    /// </summary>
    public void OnReceive(UIYellBookItemMission row, int previousGold)
    {
        if (row.IsGold)
            Run(m_UIReceiveStoneEffect.StartReceive(row.JemTrailPos, previousGold));
    }

    public void ShowFavorite(bool isFavorite)
    {
        // Just one of the two buttons shows, and each state is set outright, so repeated calls do
        // no harm.
        m_UnfavoriteButton.Object.ActiveSelf = isFavorite;
        m_FavoriteButton.Object.ActiveSelf = !isFavorite;
    }

    public void OnClickFavoriteButton() => m_Param.OnFavorite(Page);

    public void OnClickCancelButton() => m_Param.OnBack();

    protected override void OnBackKey() => OnClickCancelButton();
}
