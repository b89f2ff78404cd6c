using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

public class UIMapEnergyChargeParam
{
    public IDispatcher Dispatcher;

    /// <summary>Ends the rest for gold.</summary>
    public Action OnCharge;

    /// <summary>Called when the buttons have appeared.</summary>
    public Action OnPopUI;
    public int RequireGem,
        HavingGem;
    public bool IsTutorial;

    /// <summary>What the bag needs to know of the robot.</summary>
    public IMapPlayerListener PlayerListener;

    /// <summary>Not stored, since the player may still receive such an item while the caption shows.</summary>
    public bool NotHasRecoverItem => UserManager.I.GetConsumableItem(ItemEffectType.StaminaRecovery) is null;
}

/// <summary>The panel over the tent: how long the rest lasts, and how to end it.</summary>
public class UIMapEnergyCharge : Component
{
    public enum Event
    {
        /// <summary>The caption at the beginning is over. With the action that shows the buttons.</summary>
        EndAnim = 0,
    }

    public const string AssetPath = "UI/UIMapEnergyCharge";

    /// <summary>Seconds for which the caption shows.</summary>
    const float CaptionSeconds = 1.8f;

    SceneObject m_AnimRoot;
    CanvasGroup m_MainRoot;
    Text m_RemainTopText;
    Image m_TopGauge;
    Button m_ItemButton;
    Text m_ItemText;
    Button m_GemButton;
    Text m_RequireGemText;

    /// <summary>Asks once more before gold is spent. Time and price go on while the player thinks about it.</summary>
    CanvasGroup m_GemConfirmRoot;
    Text m_RemainChargeText;
    Image m_ConfGauge;
    Text m_ConfirmPriceText;
    Text m_HeldGoldText;
    Button m_Decide;
    Button m_Cancel;

    [NonSerialized]
    UIMapEnergyChargeParam m_Param;

    [NonSerialized]
    string m_NothingHeld;

    public static UIMapEnergyCharge? Create(UIMapEnergyChargeParam param, IMapUICreator creator)
    {
        var screen = creator.Create(AssetPath).Get<UIMapEnergyCharge>();
        screen?.Init(param);
        return screen;
    }

    void Init(UIMapEnergyChargeParam param)
    {
        m_Param = param;
        m_MainRoot.Object.ActiveSelf = false;
        param.Dispatcher.Bind(this);
        m_NothingHeld = m_ItemText.Value;
        m_ItemButton.Clicked += OpenBag;
        m_GemButton.Clicked += OnClickGem;
        m_Decide.Clicked += param.OnCharge;
        m_Cancel.Clicked += OnEscape;
        SoundManager.I.PlaySe(SoundId.SE.MapPopEnergyChargeUI);
        Tween.Call(CaptionSeconds, () => param.Dispatcher.Dispatch(Event.EndAnim, (Action)ShowButtons), this);
    }

    void ShowButtons()
    {
        if (!this.Exists())
            return;
        m_AnimRoot.ActiveSelf = false;
        m_Param.OnPopUI();
        OnEndCloseConsumeUI();
    }

    /// <summary>A lesson that points at the bag needs it closed: until then the buttons wait.</summary>
    [EventHandler(MapPlayerStaminaController.Event.ExplainTent)]
    void OnExplain(bool isOn) => m_MainRoot.BlocksPointers = !isOn;

    [EventHandler(BgFocusButton.Event.Push)]
    void OnFocusPushEvent(FocusButton button)
    {
        if (button == FocusButton.TentBag)
            OpenBag();
    }

    /// <summary>Opens the bag with all that charges the robot.</summary>
    void OpenBag()
    {
        m_MainRoot.Object.ActiveSelf = false;
        m_Param.Dispatcher.Dispatch(
            UIMapMain.Event.OnClickItem,
            new MapStateMain.ItemParam
            {
                PlayerListener = m_Param.PlayerListener,
                ShowEffectTypes = [ItemEffectType.StaminaRecovery],
            }
        );
    }

    /// <summary>The player may have used up what the bag held.</summary>
    [EventHandler(MapStateMain.Event.OnEndCloseConsumeUI)]
    void OnEndCloseConsumeUI()
    {
        m_ItemButton.Interactable = !m_Param.NotHasRecoverItem;
        m_ItemText.Value = m_Param.NotHasRecoverItem ? m_NothingHeld : StaminaItem.Names;
        Show(m_MainRoot);
    }

    static void Show(CanvasGroup panel)
    {
        panel.Object.ActiveSelf = true;
        panel.Alpha = 0;
        panel.FadeTo(1, 0.2f);
    }

    void OnClickGem()
    {
        if (DeviceSyncManager.IsValid())
            DeviceSyncManager.I.Run(DeviceSyncManager.I.RequestSync());
        m_MainRoot.Object.ActiveSelf = false;
        Show(m_GemConfirmRoot);
        m_Param.Dispatcher.Dispatch(MapStateMain.ReceiveEvent.OpenPopUpUI);
    }

    /// <summary>True while the player is asked for gold. The back key then leads out of the question.</summary>
    public bool CheckEscapeKey => m_GemConfirmRoot.Object.Active;

    public void OnEscape()
    {
        StopAsking();
        Show(m_MainRoot);
    }

    void StopAsking()
    {
        m_GemConfirmRoot.Object.ActiveSelf = false;
        m_Param.Dispatcher.Dispatch(MapStateMain.ReceiveEvent.ClosePopUpUI);
    }

    /// <summary>Call it when the rest is over.</summary>
    public void Close()
    {
        if (m_GemConfirmRoot.Object.ActiveSelf)
            StopAsking();
        Object.Destroy();
    }

    public void UpdateRemainTimeText(string time, string gold, float rate)
    {
        m_RemainTopText.Value = m_RemainChargeText.Value = time;
        m_RequireGemText.Value = m_ConfirmPriceText.Value = gold;
        m_TopGauge.FillAmount = m_ConfGauge.FillAmount = rate;
        m_HeldGoldText.Value = UserManager.I.GetCurrentTotalGoldCount().ToString();
    }
}
