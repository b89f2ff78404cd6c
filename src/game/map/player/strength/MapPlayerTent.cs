using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The robot's tent, in which it rests until the server's time is over, or the player ends the rest with gold or an item.</summary>
public class MapPlayerTent : Component
{
    public enum Event
    {
        End = 0,
        SwitchCamera = 1,
    }

    /// <summary>The camera's pose in front of the tent.</summary>
    public class CameraParam
    {
        public Vector3 TentPos;
        public float Distance = 10,
            Height = 3;

        /// <summary>How far below the tent's foot the camera aims.</summary>
        public float Sinks = 1.5f;
    }

    MapPlayerManager m_Mgr;
    MapPlayerParam m_Map;
    LatLng m_LatLng;

    /// <summary>When the rest ends if nobody wakes the robot earlier.</summary>
    DateTime m_EndAt;

    /// <summary>True during the very first rest, whose time runs only after it has been explained.</summary>
    bool m_IsTutorial,
        m_EndTransition;

    [NonSerialized]
    SceneObject? m_Object;

    [NonSerialized]
    UIMapEnergyCharge? m_EnergyChargeUI;

    public bool IsRest { get; private set; }

    /// <summary>The panel over the tent, while it is there.</summary>
    public UIMapEnergyCharge? Panel => m_EnergyChargeUI.Exists() ? m_EnergyChargeUI : null;

    IDispatcher Dispatcher => m_Map.Dispatcher;
    static ClientMapSetting Setting => MasterDataManager.I.ClientMapSetting!;

    /// <summary>Seconds.</summary>
    static float WholeRest => Setting.StaminaDowntimeMinutes * 60f;

    /// <summary>Seconds.</summary>
    static float RemainTime =>
        Math.Clamp(
            (float)(UserManager.I.UserDataSet!.Stamina!.DowntimeEndAt - TimeManager.I.CurrentTime).TotalSeconds,
            0,
            WholeRest
        );

    public void Init(MapPlayerManager manager, MapPlayerParam map)
    {
        m_Mgr = manager;
        m_Map = map;
        Dispatcher.Bind(this);
    }

    public void Begin(LatLng latLng, Transform camera)
    {
        m_LatLng = latLng;
        m_Object = m_Map.Resources.PlayerTent?.Copy(Object);
        m_Object?.SetLayer(Layer.Player, true);
        m_Object?.Transform.Angles = new Vector3(0, camera.Angles.Y + 180, 0);
        SoundManager.I.PlaySe(SoundId.SE.MapPopTent);
        m_IsTutorial = !UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.OutOfStamina);
        IsRest = true;
        m_Mgr.Run(CreateEnergyChargeUI());
    }

    /// <summary>Opens the panel over the tent as soon as the map can be seen.</summary>
    IEnumerator CreateEnergyChargeUI()
    {
        yield return WaitFor.Until(() => m_EndTransition);
        if (!IsRest || m_Map.UICreator is null)
            yield break;
        m_EnergyChargeUI = UIMapEnergyCharge.Create(
            new UIMapEnergyChargeParam
            {
                Dispatcher = Dispatcher,
                PlayerListener = m_Mgr,
                IsTutorial = m_IsTutorial,
                HavingGem = UserManager.I.GetCurrentTotalGoldCount(),
                RequireGem = GetUseGoldAmound(Setting.StaminaDowntimeMinutes),
                OnCharge = MaxChargeAction,
                OnPopUI = () =>
                {
                    // Called when the tutorial has ended.
                    m_IsTutorial = false;
                    Dispatcher.Dispatch(Event.SwitchCamera, new CameraParam { TentPos = Transform.Position });
                },
            },
            m_Map.UICreator
        );
        UpdateText(WholeRest);
    }

    protected override void OnFrame()
    {
        ShowPanel(m_Map.Stacker?.Peak is UIMapMain);
        if (!IsRest || m_IsTutorial)
            return;
        var remain = RemainTime;
        UpdateText(remain);
        if (remain > 0)
            m_EndAt = UserManager.I.UserDataSet!.Stamina!.DowntimeEndAt;
        // The servers end the rest early for something to eat. The tent then ends once the bag has closed, and the battery holds what they say.
        if (TimeManager.I.CurrentTime < m_EndAt)
            return;
        var param = m_Mgr.Way.GetMapSaveParam(true);
        param.LatLng = m_LatLng;
        MapNetworkSave.Request(param);
        m_Mgr.Rest.Fill();
        End();
    }

    void UpdateText(float remain)
    {
        var (minutes, whole) = ((int)(remain / 60), WholeRest);
        m_EnergyChargeUI?.UpdateRemainTimeText(
            $"{minutes:D2}:{(int)remain % 60:D2}",
            GetUseGoldAmound(minutes).ToString(),
            whole == 0 ? 1 : 1 - remain / whole
        );
    }

    public static int GetUseGoldAmound(int minutesLeft) => ChargePrice.InTent(minutesLeft, Setting);

    void MaxChargeAction()
    {
        // The robot may have woken up while the player thought about it.
        if (!IsRest)
            return;
        var price = GetUseGoldAmound((int)(RemainTime / 60));
        if (!CommonItem.Gold(price).IsEnoughItemWithNotice(null))
            return;
        MapNetworkRecoverFully.Request(
            new()
            {
                UseGoldAmount = price,
                OnSuccess = _ =>
                {
                    m_Mgr.Rest.Fill();
                    End();
                },
            }
        );
    }

    public void End()
    {
        m_Object?.Destroy();
        m_Object = null;
        IsRest = false;
        Dispatcher.Dispatch(Event.End);
        m_EnergyChargeUI?.Close();
        m_EnergyChargeUI = null;
    }

    /// <summary>The panel lies over the town alone, and over no page.</summary>
    void ShowPanel(bool isShown)
    {
        if (m_EnergyChargeUI.Exists())
            m_EnergyChargeUI.Object.ActiveSelf = isShown;
    }

    /// <summary>In the garage there is no tent.</summary>
    protected override void OnDisabled() => ShowPanel(false);

    [EventHandler(MapManager.Event.TransitionComplete)]
    void OnTransitionComplete() => m_EndTransition = true;
}
