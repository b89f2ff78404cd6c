using Brevant;
using Quorix.SimpleEvent;

/// Opens the charger on the way, and lets gold fill the battery.
public class MapUIQuickChargeController : Component
{
    public enum Event
    {
        QuickCharge = 0,
        MapEnergyQuickChargeItemStart = 1,
        RecoverByJem = 2,
    }

    MapManager m_Map;
    UIMapQuickCharge? m_QuickChargeUI;

    IDispatcher Dispatcher => m_Map.Dispatcher;

    public void Init(MapManager map)
    {
        m_Map = map;
        Dispatcher.Bind(this);
    }

    protected override void OnDestroyed() => m_Map?.Dispatcher.Unbind(this);

    /// A full battery costs nothing, an empty one gold more than the setting says.
    public static int GetQuickChargeRequiredGold()
    {
        var (stamina, gold) = (
            UserManager.I.UserDataSet!.Stamina!,
            MasterDataManager.I.ClientMapSetting!.RecoverySpotGoldAmount
        );
        var missing = stamina.Limit - stamina.Amount;
        var perGold = gold > 0 ? stamina.Limit / gold : 0;
        return missing < 1 || perGold < 1 ? 0 : missing / perGold + 1;
    }

    [EventHandler(UIMapMain.Event.OnClickCharge)]
    void OnClickCharge()
    {
        if (m_QuickChargeUI.Exists())
            return;
        Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        Dispatcher.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
        m_Map.UIManager.Push<UIMapQuickCharge>(
            UIMapQuickCharge.AssetPath,
            new UIMapQuickCharge.Param
            {
                Dispatcher = Dispatcher,
                OnClickJemItem = PayGold,
                OnClose = Close,
            },
            screen => m_QuickChargeUI = screen
        );
    }

    void Close()
    {
        if (!m_QuickChargeUI.Exists())
            return;
        m_QuickChargeUI = null;
        m_Map.UIManager.Pop(() => Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI));
    }

    void PayGold()
    {
        var price = GetQuickChargeRequiredGold();
        if (price < 1)
            UIManager.I.OpenOkDialog(
                "",
                MessageDataManager.I.GetMessage(MessageId.MapData.QuickChargeAlreadyMax),
                Close
            );
        else if (!UserManager.I.IsEnoughGold(price))
            Dispatcher.Dispatch(UIHeader.Event.Shop);
        else
            MapNetworkRecoverFully.Request(
                new()
                {
                    UseGoldAmount = price,
                    OnSuccess = _ =>
                    {
                        Dispatcher.Dispatch(Event.RecoverByJem);
                        Close();
                    },
                }
            );
    }
}
