/*
 * Drives quick charging with items or gold. A click on charge opens UIMapQuickCharge, from which
 * UseItem spends an item or OnClickQuickChargeByGold opens a second dialog, whose
 * OnDecideQuickCharge sends the request. GetQuickChargeRequiredGold is the common measure: it is
 * worked out anew at each step, and a price below 1 means that there is nothing to charge.
 * HideQuickChargeUI ends the whole visit. Init must come first, since it binds the event handlers.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Opens the screen on which the player charges the robot during the walk, and charges it for gold.</summary>
public class MapUIQuickChargeController : Component
{
    public enum Event
    {
        QuickCharge = 0,
        MapEnergyQuickChargeItemStart = 1,
        RecoverByJem = 2,
    }

    MapManager m_Map;
    /// <summary>
    /// Null until the screen has been built and again after HideQuickChargeUI, so it also tells
    /// whether the screen is open.
    /// </summary>
    UIMapQuickCharge? m_QuickChargeUI;
    UIMapQuickChargeJemDialog? m_JemDialog;

    IDispatcher Dispatcher => m_Map.Dispatcher;

    public void Init(MapManager map)
    {
        m_Map = map;
        Dispatcher.Bind(this);
    }

    /// <summary>
    /// Needs the user's stamina and the map settings to be loaded; there is no fallback for null.
    /// </summary>
    public static int GetQuickChargeRequiredGold() =>
        ChargePrice.OnTheWay(UserManager.I.UserDataSet!.Stamina!, MasterDataManager.I.ClientMapSetting!);

    [EventHandler(UIMapMain.Event.OnClickCharge)]
    void OnClickCharge()
    {
        if (m_QuickChargeUI.Exists())
            return;
        Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        // HideQuickChargeUI sends the matching ClosePopUpUI when it has gone back to the main
        // screen.
        Dispatcher.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
        m_Map.UIManager.Push<UIMapQuickCharge>(
            UIMapQuickCharge.AssetPath,
            new UIMapQuickCharge.Param
            {
                canHideAnimation = false,
                Dispatcher = Dispatcher,
                GetAmount = UserManager.I.GetConsumableItemAmount,
                OnClickItem = UseItem,
                OnClickJemItem = OnClickQuickChargeByGold,
                OnClose = HideQuickChargeUI,
            },
            screen =>
            {
                m_QuickChargeUI = screen;
                ShowGold();
            }
        );
    }

    void UseItem(int id)
    {
        // The item is refused only if the price agrees that the battery is full; if IsStaminaMax
        // is true but there is still a price, the item is used.
        if (m_Map.PlayerManager.PlayerStamina.IsStaminaMax && TellFull())
            return;
        StaminaItem.Use(UserManager.I.GetUserConsumableItem(id), Dispatcher, () =>
        {
            // The screen may have been closed while the item was being used.
            if (!m_QuickChargeUI.Exists())
                return;
            m_QuickChargeUI.UpdateAmount(id);
            ShowGold();
            if (m_QuickChargeUI.UseQuickChargeTutorialItem || GetQuickChargeRequiredGold() < 1)
                HideQuickChargeUI();
        });
    }

    /// <summary>Shows the player's gold, also after the shop, where he may have bought some.</summary>
    [EventHandler(HeaderController.Event.CloseShop)]
    void ShowGold()
    {
        var (held, needed) = (UserManager.I.GetCurrentTotalGoldCount(), GetQuickChargeRequiredGold());
        if (m_QuickChargeUI.Exists())
            m_QuickChargeUI.UpdateGoldAmount(held, needed);
        if (m_JemDialog.Exists())
            m_JemDialog.UpdateGoldAmount(held, needed);
    }

    void OnClickQuickChargeByGold()
    {
        if (TellFull())
            return;
        m_Map.UIManager.Push<UIMapQuickChargeJemDialog>(
            UIMapQuickChargeJemDialog.AssetPath,
            new UIMapQuickChargeJemDialog.Param
            {
                canHideAnimation = false,
                RequiredGold = GetQuickChargeRequiredGold(),
                AmountGold = UserManager.I.GetCurrentTotalGoldCount(),
                OnClickDeside = OnDecideQuickCharge,
                OnClickClose = () => m_Map.UIManager.Pop(),
            },
            dialog =>
            {
                m_JemDialog = dialog;
                ShowGold();
            }
        );
    }

    /// <summary>Charges the battery for gold, unless it has filled by itself meanwhile.</summary>
    void OnDecideQuickCharge()
    {
        if (TellFull())
            return;
        // The price is taken now and not from the dialog, because the battery may have gained
        // charge since that opened.
        var price = GetQuickChargeRequiredGold();
        if (CommonItem.Gold(price).IsEnoughItemWithNotice(null))
            MapNetworkRecoverFully.Request(
                new()
                {
                    UseGoldAmount = price,
                    OnSuccess = _ =>
                    {
                        Dispatcher.Dispatch(Event.RecoverByJem);
                        HideQuickChargeUI();
                    },
                }
            );
    }

    /// <summary>
    /// Besides testing, this opens the message: at price 1 it returns false and shows nothing, at 0
    /// it shows the dialog and returns true, and the caller must stop.
    /// </summary>
    bool TellFull()
    {
        if (GetQuickChargeRequiredGold() > 0)
            return false;
        UIManager.I.OpenOkDialog("", MessageId.MapData.QuickChargeAlreadyMax, HideQuickChargeUI);
        return true;
    }

    void HideQuickChargeUI()
    {
        if (!m_QuickChargeUI.Exists())
            return;
        // Cleared before PopTo, so a further call, for example from the message of TellFull,
        // returns above.
        m_QuickChargeUI = null;
        // Going back to UIMapMain also takes away the gold dialog if it lies on top.
        m_Map.UIManager.PopTo<UIMapMain>(() => Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI));
    }

    [EventHandler(BgFocusButton.Event.Push)]
    void OnFocusPushEvent(FocusButton button)
    {
        if (button != FocusButton.ChargeItem || !m_QuickChargeUI.Exists())
            return;
        m_QuickChargeUI.PushTutorialItem();
        Dispatcher.Dispatch(Event.MapEnergyQuickChargeItemStart);
    }
}
