/*
 * Shows one gift with its price and the player's balance, and reports which way of sending he
 * chose. Param picks the prefab and carries the gift, the dispatcher and the callback for the
 * answer. OnOpen binds and registers the listeners, fills the texts and then waits for the model;
 * OnClose takes the registrations back. While the screen is open, balance changes run SetCost
 * again and favorite changes run ShowFavorite. The buttons end in Close, which hands the result to
 * the callback.
 */
using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>The detail screen of a gift, with a turning model, price and points. The fields depend on the kind of gift.</summary>
public class UILiveGiftConfirm : LiveConfirmScreen<UILiveGiftConfirm.Param>, IUserDataSetListener, IUserItemListener
{
    const string Folder = "UI/Gift/UILiveGiftConfirm",
        AssetPath_NotEnoughMemoryPeice = "UI/Gift/UILiveGiftNotEnoughMemoryPieceDialog",
        AssetPath_NotEnoughMemoryPeiceSprite = "Textures/Live/MemoryPiece/live_yellError_img01";

    /// <summary>`SendToMainStage` pays with gold, and brings more.</summary>
    public enum ResultType
    {
        Cancel = 0,
        /// <summary>
        /// Pays with memorial pieces, unless the player holds the gift itself; then one of those is
        /// used.
        /// </summary>
        SendToStage = 1,
        SendToMainStage = 2,
    }

    public class Param(GiftData data, IDispatcher dispatcher, Action<ResultType> onClose, GiftRenderCamera renderCamera)
        : UIStacker.DefaultParam
    {
        public GiftData Data => data;
        public IDispatcher Dispatcher => dispatcher;
        public Action<ResultType> OnClose => onClose;
        public GiftRenderCamera RenderCamera => renderCamera;
        public bool IsOpening;

        /// <summary>
        /// The order of the checks decides: a gift of the player's own comes before the shop, and
        /// the shop before the book. A held gift limited to the live gives
        /// "UI/Gift/UILiveGiftConfirmUserLimited"; a book gift that is known but not registered
        /// gives "UI/Gift/UILiveGiftConfirmBookUnregistered".
        /// </summary>
        public string AssetPath =>
            Folder
            + (
                data.IsUserGift
                    ? data.IsLiveLimited
                        ? "UserLimited"
                        : "UserNormal"
                    : data.IsShopGift
                        ? "Shop"
                        : data.IsRegistered
                            ? "BookRegistered"
                            : data.IsKnown
                                ? "BookUnregistered"
                                : "BookUnknown"
            );
    }

    /// <summary>
    /// Each prefab has only some of these parts, so a part can be missing and has to be checked
    /// before use.
    /// </summary>
    AtlasBundleHelper? m_SizeIcon;
    UIGiftRaritySlot? m_RaritySlot;
    Text? m_NameText,
        m_DescriptionText;
    Picture? m_GiftImage;
    UIGiftPrefectureParts? m_PrefectureParts;
    Text? m_NumberText;
    UIGiftTagParts? m_TagParts;
    Text? m_StagePointText,
        m_MainStagePointText;
    Text? m_UserMemoryPieceAmountText,
        m_UserGoldAmountText;
    Text? m_StagePriceText,
        m_MainStagePriceText;
    Text? m_ProgressText;
    Image? m_ProgressGauge;
    Button? m_FavoriteButton,
        m_UnfavoriteButton;
    UILiveGiftLevel? m_GiftLevel;
    UILiveGiftLimitedBanner? m_LimitedBanner;
    Text? m_ProbFireworkText;
    SceneObject? m_PriceObject;
    Color m_EnoughColor,
        m_NotEnoughColor;

    protected override string CancelMessage =>
        MessageDataManager.I.GetMessage(MessageId.LiveData.LiveGiftConfirm_CancelYell);

    GiftData Data => m_Param.Data;
    /// <summary>
    /// The player's own book entry goes before the general one; with neither, the price is 0.
    /// </summary>
    int MemoryPiecePrice =>
        Data.UserGiftItemBook?.TransmitMemorialPieceAmount ?? Data.GiftItemBook?.TransmitMemorialPieceAmount ?? 0;

    protected override void OnBackKey()
    {
        // During the tutorial the back key does nothing, so it can't be used to cancel the gift.
        if (!LiveTutorials.IsYellTutorial)
            OnClickCancelButton();
    }

    protected override IEnumerator OnOpen(Param? param)
    {
        // Waits before anything is filled in. The player's own gifts and the opening lives skip
        // the sync.
        if (DeviceSyncManager.IsValid() && !m_Param.IsOpening && !Data.IsUserGift)
            yield return DeviceSyncManager.I.RequestSync();
        Bind(m_Param.Dispatcher);
        if (UserManager.IsValid())
        {
            // Registered before the early exit below, so that OnClose can unregister in the same
            // way for an unknown gift too.
            UserManager.I.RegisterUserDataSetListener(this);
            UserManager.I.RegisterUserItemListener(CommonItem.MEMORY_PIECE_ID, this);
        }
        // An unknown book gift ends here, with no texts written and no model made.
        if (Data.IsBookGift && !Data.IsKnown || Data.GiftItem is not { } gift)
            yield break;
        ShowGift(gift);
        CheckNew();
        SetCost();
        // Comes last, so that texts and prices can be read while the model loads. The image is
        // checked after the wait, as it may be missing by then.
        yield return m_Param.RenderCamera.Create(gift).WaitForCompletion();
        if (m_GiftImage.Exists())
            m_GiftImage.Texture = m_Param.RenderCamera.Texture;
    }

    protected override IEnumerator OnClose()
    {
        if (UserManager.IsValid())
        {
            UserManager.I.UnRegisterUserDataSetListener(this);
            UserManager.I.UnRegisterUserItemListener(CommonItem.MEMORY_PIECE_ID, this);
        }
        m_Param.RenderCamera.Clear();
        yield return base.OnClose();
    }

    void ShowGift(GiftItem gift)
    {
        var (book, progress) = (Data.GiftItemBook, Data.UserGiftItemBook);
        // Cuts off the fraction: 66.9 gives "66%" and a gauge of 0.66. Without progress it is 0.
        var percent = (int)(progress?.ProgressRate ?? 0);
        if (gift.ObjectUISize != 0)
            m_SizeIcon?.Load(AtlasType.CommonUI, $"Size_Icon_Black_{(int)gift.ObjectUISize}");
        m_RaritySlot?.Set(gift.Rarity);
        Write(m_NameText, gift.Name);
        Write(m_DescriptionText, gift.Description);
        m_PrefectureParts?.Setup(book);
        // Padded to three digits, so number 7 reads "007".
        Write(m_NumberText, book is null ? "" : $"{book.Number:D3}");
        m_TagParts?.Setup(gift.TagList);
        Write(m_StagePointText, $"+{Data.StagePoint}pt");
        Write(m_MainStagePointText, $"+{gift.LivePointForTransmitTypeGold}pt");
        Write(m_ProgressText, $"{percent}%");
        if (m_ProgressGauge.Exists())
            m_ProgressGauge.FillAmount = percent / 100f;
        ShowFavorite();
        // The firework text takes the place of the description, so only one of the two is active.
        m_DescriptionText?.Object.ActiveSelf = !gift.IsFirework;
        m_ProbFireworkText?.Object.ActiveSelf = gift.IsFirework;
        if (gift.IsFirework)
            Write(
                m_ProbFireworkText,
                MessageDataManager.I.GetMessage(MessageId.LiveData.GiftConfirmFireworkDesc, gift.EffectSeconds)
            );
        // Relies on a registered gift having a progress record.
        if (Data.IsRegistered)
            m_GiftLevel?.SetLevel(progress!);
        // Null tells the banner that there is no end date, as for an article that isn't limited.
        if (m_LimitedBanner.Exists())
            m_LimitedBanner.Setup(Data.ShopItem is { IsLimitedItem: true } article ? article.EndAt : null);
    }

    static void Write(Text? text, string value)
    {
        if (text.Exists())
            text.Value = value;
    }

    /// <summary>Marks the item as seen.</summary>
    void CheckNew()
    {
        if (Data.ShopItem is { IsNew: true } article)
        {
            // Cleared at once, so opening the same article again doesn't report it a second time.
            article.IsNew = false;
            m_Param.Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.AddCheckedNewItem, article.ShopItemId);
        }
        if (Data.UserGiftItem is not { } held)
            return;
        held.IsNew = false;
        m_Param.Dispatcher.Dispatch(
            UILiveGiftSelect.RecieveEvent.AddCheckedNewUserItem,
            new UILiveGiftSelect.UserItemPram(UILiveGiftSelect.UserItemType.GiftItem, held.GiftItemId)
        );
    }

    /// <summary>The first lives cost nothing.</summary>
    void SetCost()
    {
        // The listeners call this as well, so it has to cope with a missing param.
        if (m_Param is null)
            return;
        var isOpening = m_Param.IsOpening;
        if (m_PriceObject.Exists())
            m_PriceObject.ActiveSelf = !isOpening;
        // In the opening lives prices and balances are all 0. As 0 is not less than 0, the amounts
        // keep the color for enough, and the player's data isn't read.
        var gold = isOpening ? 0 : Data.GoldPrice;
        var pieces = isOpening ? 0 : MemoryPiecePrice;
        var heldGold = isOpening ? 0 : UserManager.I.GetCurrentTotalGoldCount();
        var heldPieces = isOpening || Data.IsShopGift ? 0 : UserManager.I.GetItemAmount(CommonItem.MEMORY_PIECE_ID);
        Write(m_MainStagePriceText, $"{Data.GiftItemBook?.TransmitGoldAmount ?? gold}");
        Write(m_StagePriceText, $"{pieces}");
        WriteHeld(m_UserMemoryPieceAmountText, heldPieces, pieces);
        WriteHeld(m_UserGoldAmountText, heldGold, gold);
    }

    void WriteHeld(Text? text, int held, int price)
    {
        Write(text, $"{held}");
        // Holding exactly the price is enough: 50 of 50 gets the normal color, 49 of 50 the other.
        if (text.Exists())
            text.Color = held < price ? m_NotEnoughColor : m_EnoughColor;
    }

    public void OnClickCancelButton() => Close(ResultType.Cancel);

    public void OnClickSendToStageButton()
    {
        // The pieces are counted here because ThrowGiftController doesn't count them again. With
        // too few, the screen stays open and a dialog appears once its picture has loaded.
        if (m_Param.IsOpening || UserManager.I.IsEnoughItem(CommonItem.MEMORY_PIECE_ID, MemoryPiecePrice))
            Close(ResultType.SendToStage);
        else
            ResourceManager
                .I.LoadSingle<Sprite>(AssetPath_NotEnoughMemoryPeiceSprite)
                .ObserveSuccess(picture =>
                    UIManager.I.OpenImageDialog(
                        AssetPath_NotEnoughMemoryPeice,
                        picture,
                        MessageDataManager.I.GetMessage(MessageId.LiveData.NotEnoughMemoryPieceDialogTitle),
                        subMessage: MessageDataManager.I.GetMessage(
                            MessageId.LiveData.NotEnoughMemoryPieceDialogMessage
                        )
                    )
                );
    }

    /// <summary>
    /// Gold isn't checked here; ThrowGiftController does that after the screen has closed.
    /// </summary>
    public void OnClickSendToMainStageButton() => Close(ResultType.SendToMainStage);

    /// <summary>
    /// Needs a gift with a book entry. The buttons don't switch yet; that happens when
    /// ChangeFavorite arrives.
    /// </summary>
    public void OnClickFavoriteButton() =>
        m_Param.Dispatcher.Dispatch(LiveGiftApiManager.RecieveEvent.FavoriteGift, Data.GiftItemBook!.GiftItemBookId);

    void Close(ResultType result)
    {
        // Leaves the stack before answering, because the answer may close the list and open the
        // throw screen.
        Stacker.Pop();
        m_Param.OnClose(result);
    }

    [EventHandler(UILiveGiftSelect.Event.ChangeFavorite)]
    void OnChangeFavorite(int bookId)
    {
        // The event carries only a book id, so the buttons are redrawn only if the gift accepts it
        // as its own change.
        if (Data.TakeFavorite(bookId))
            ShowFavorite();
    }

    void ShowFavorite()
    {
        // A gift that is neither registered nor a favorite shows neither button.
        if (m_FavoriteButton.Exists())
            m_FavoriteButton.Object.ActiveSelf = Data is { IsRegistered: true, IsFavorite: false };
        if (m_UnfavoriteButton.Exists())
            m_UnfavoriteButton.Object.ActiveSelf = Data.IsFavorite;
    }

    /// <summary>
    /// Nothing to do at registration, since OnOpen calls SetCost itself once the gift is shown.
    /// </summary>
    void IUserDataSetListener.InitializeNotify(UserDataSet? dataSet) { }

    void IUserDataSetListener.Notify(UserDataSet dataSet) => SetCost();

    void IUserItemListener.InitializeNotify(UserItem? item) { }

    void IUserItemListener.Notify(UserItem? item) => SetCost();

    void IUserItemListener.AddAmount(int amount) { }
}
