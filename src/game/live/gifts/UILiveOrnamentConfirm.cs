/*
 * Shows one ornament with its points and cost, and hands the player's answer to the callback in
 * its Param. OnOpen fills the view, takes away the ornament's new mark and starts listening to
 * user data, so that SetCost runs again when that data changes; OnClose ends the listening. Both
 * buttons and the back key lead to Close. Paying and dressing are left to the receiver of the
 * answer.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// <summary>Asks for confirmation before a performer puts on an ornament.</summary>
public class UILiveOrnamentConfirm : LiveConfirmScreen<UILiveOrnamentConfirm.Param>, IUserDataSetListener
{
    const string AssetPath_Costume = "UI/Gift/UILiveOrnamentConfirmCostume",
        AssetPath_Accessory = "UI/Gift/UILiveOrnamentConfirmAccessory";

    public enum ResultType
    {
        Cancel = 0,
        Ware = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public required string CategoryName;
        public required OrnamentData Data;
        public required IDispatcher Dispatcher;
        public required Action<ResultType> OnClose;
        public int PellomaId;
        public bool IsOpening;

        /// <summary>True for an article of the shop, false for one that the player holds.</summary>
        public bool IsShopItem;

        public string AssetPath =>
            Data.GetOrnamentType() == OrnamentType.Costume ? AssetPath_Costume : AssetPath_Accessory;
    }

    Text m_NameText;
    Text m_DescriptionText;
    ImageBundleHelper m_OrnamentImage;
    Text m_PointText;
    SceneObject m_PointObject;
    SceneObject m_PriceObject;
    Text m_RequireAmountText;
    Text m_UserAmountText;
    UILiveGiftLimitedBanner m_LimitedBanner;
    Color m_EnoughColor,
        m_NotEnoughColor;

    protected override string CancelMessage =>
        MessageDataManager.I.GetMessage(MessageId.LiveData.LiveGiftConfirm_CancelOrnamentFormat, m_Param.CategoryName);

    protected override void OnBackKey() => OnClickCancelButton();

    protected override IEnumerator OnOpen(Param? param)
    {
        // Outside an opening live the fields below are filled only after the sync request has
        // ended.
        if (DeviceSyncManager.IsValid() && !m_Param.IsOpening)
            yield return DeviceSyncManager.I.RequestSync();
        var data = m_Param.Data;
        UserManager.I.RegisterUserDataSetListener(this);
        Bind(m_Param.Dispatcher);
        m_NameText.Value = data.GetName();
        m_DescriptionText.Value = data.GetDescription();
        m_OrnamentImage.Load(
            data.GetIconPath(m_Param.PellomaId),
            CommonItem.GetIconSizeName(CommonItem.IconSizeType.Large)
        );
        m_PointText.Value = $"+{data.GetLivePoint()}pt";
        m_PointObject.ActiveSelf = m_Param.IsShopItem;
        // In an opening live an article shows its points but no price.
        m_PriceObject.ActiveSelf = m_Param is { IsShopItem: true, IsOpening: false };
        // The banner gets an end time only for a limited article, otherwise null.
        m_LimitedBanner.Setup(data.ShopItem is { IsLimitedItem: true } article ? article.EndAt : null);
        CheckNew(data);
        SetCost();
    }

    protected override IEnumerator OnClose()
    {
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
        yield return base.OnClose();
    }

    /// <summary>
    /// Clears the mark in the data first, then dispatches the id, because the gift screen works out
    /// its badges again on that event.
    /// </summary>
    void CheckNew(OrnamentData data)
    {
        if (data.ShopItem is { IsNew: true } article)
        {
            article.IsNew = false;
            m_Param.Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.AddCheckedNewItem, article.ShopItemId);
        }
        // An article stops here even if data.IsNew() is true, so at most one of the two events
        // goes out.
        if (data.ShopItem is not null || !data.IsNew())
            return;
        data.SetNew(false);
        m_Param.Dispatcher.Dispatch(
            UILiveGiftSelect.RecieveEvent.AddCheckedNewUserItem,
            new UILiveGiftSelect.UserItemPram(
                data is OrnamentSetData
                    ? UILiveGiftSelect.UserItemType.OrnamentSet
                    : UILiveGiftSelect.UserItemType.Ornament,
                data.Id
            )
        );
    }

    void SetCost()
    {
        // A held ornament has no ShopItem and costs 0. In an opening live both numbers are 0, and
        // as 0 < 0 is false the amount keeps the colour for enough. With a price of 50 and 30 held
        // it takes the other one.
        var price = m_Param.IsOpening ? 0 : m_Param.Data.ShopItem?.Price ?? 0;
        var held = m_Param.IsOpening ? 0 : UserManager.I.GetCurrentTotalGoldCount();
        m_RequireAmountText.Value = $"{price}";
        m_UserAmountText.Value = $"{held}";
        m_UserAmountText.Color = held < price ? m_NotEnoughColor : m_EnoughColor;
    }

    public void OnClickWareButton() => Close(ResultType.Ware);

    public void OnClickCancelButton() => Close(ResultType.Cancel);

    /// <summary>
    /// Pops before calling back: if the callback pushed a screen first, Pop would remove that one
    /// instead of this.
    /// </summary>
    void Close(ResultType result)
    {
        Stacker.Pop();
        m_Param.OnClose(result);
    }

    void IUserDataSetListener.InitializeNotify(UserDataSet? dataSet) { }

    void IUserDataSetListener.Notify(UserDataSet dataSet)
    {
        if (m_Param is not null)
            SetCost();
    }
}
