/*
 * Wears the robot's legs down with its steps and runs the sequence that follows when they reach
 * zero. AddMovementDistance starts the coroutine BreakOneLeg, which tells the server, plays the
 * animation and waits for the answer. With a pair left over, it loads that pair's durability;
 * otherwise BreakOneLegFully chooses between the first legs and a trip to a town. These paths
 * share IsBreaking, which blocks a second start, so each way out has to clear it. OnUpdate runs
 * apart from this and switches the damage effect.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;
using static Map.Controller.CharacterMoveInput;

/// <summary>Wears the robot's legs, and handles their breaking: the next pair replaces them, or the first legs do, or the robot is carried to a town.</summary>
public class MapPlayerLegDurabilityController : ILegDurabilityController
{
    /// <summary>
    /// PopBreakUI carries a UIMapBreakLeg.Param and CheckLocationAfterJump an AfterJumpParam. This
    /// class sends StartBreakLeg only from CarryToTown, not when a pair is replaced on the spot.
    /// </summary>
    public enum Event
    {
        PopBreakUI = 0,
        StartBreakLeg = 1,
        FinishBreakLeg = 2,
        CheckLocationAfterJump = 3,
    }

    /// <summary>The robot's place before it was carried away, and the reason.</summary>
    public class AfterJumpParam
    {
        public string? PreBreakPrefectureNameJapanese,
            PreBreakCityName;
        /// <summary>
        /// Stays null until the talk after the trip has finished. EndNearTownJump fills it then,
        /// while the names above were read before the request.
        /// </summary>
        public UserLocation? UserLocation;
        public InoperableReasonType InoperableType;
    }

    public const int DEFAULT_LEG_EQUIPMENT_ID = 1;

    /// <summary>Seconds.</summary>
    const float DESTROY_EFF_INTERVAL = 1;
    /// <summary>
    /// The name of the reason completes the path, so Sunk leads to ChatGeneralAfterSunk.
    /// </summary>
    const string ChatPath = "Tutorial/Scripts/General/ChatGeneralAfter";

    readonly MapPlayerManager m_Mgr;
    readonly MapPlayerStaminaManager m_StaminaMgr;
    public MapPlayerLegDurability LegDurability { get; }

    /// <summary>True from the moment in which the legs break until the robot stands on others.</summary>
    public bool IsBreaking { get; private set; }
    public bool IsCaution { get; private set; }
    public UserEquipmentSet? CurrentLeg => LegDurability.CurrentLeg;

    /// <summary>True while the robot is carried away; nothing is saved then.</summary>
    public bool WaitLegBreakProcess { get; private set; }

    IDispatcher Dispatcher => m_Mgr.Dispatcher;

    public MapPlayerLegDurabilityController(MapPlayerManager manager, MapPlayerStaminaManager staminaManager)
    {
        m_Mgr = manager;
        m_StaminaMgr = staminaManager;
        LegDurability = new MapPlayerLegDurability(staminaManager.MovementController);
    }

    public void OnUpdate()
    {
        // Legs that can't break are skipped, so their warning stays off, as OnChangeLegParts left
        // it. With a maximum of 500 and a rate of 0.2, the warning comes on at 100 or less.
        if (LegDurability.CanBreak)
            SetCaution(LegDurability.IsBelow(m_StaminaMgr.Stamina.DangerRate.Value));
    }

    void SetCaution(bool isCaution)
    {
        if (isCaution != IsCaution)
            ShowEffect(RoboCustomLowerParameter.EffectType.Damage, isCaution);
        IsCaution = isCaution;
    }

    void ShowEffect(RoboCustomLowerParameter.EffectType type, bool isShow) =>
        m_Mgr.EffectController?.ActivateLegPartsEffect(type, isShow);

    public void OnChangeLegParts(UserEquipmentSet? leg)
    {
        LegDurability.OnChangeLegParts(leg);
        // Ends the warning. When the next pair replaces broken legs, it would otherwise start with their smoke.
        SetCaution(false);
    }

    public void OnSuccessMapSave() => LegDurability.OnSuccessMapSave();

    public void AddMovementDistance(AddUserMovementParam step)
    {
        LegDurability.AddMovementDistance(step);
        // Steps that arrive during a break still subtract wear, which stops at zero, but they
        // start no second coroutine. CurrentLeg isn't null here, because CanBreak is true only if
        // it exists.
        if (!IsBreaking && LegDurability is { CanBreak: true, Durability: <= 0 })
            m_Mgr.Run(BreakOneLeg(CurrentLeg!));
    }

    IEnumerator BreakOneLeg(UserEquipmentSet leg)
    {
        IsBreaking = true;
        // Read before the request, so the count still includes the broken pair. An amount of 3 is
        // later shown as 2 remaining, and 1 means that no pair of this kind is left.
        var pairs = leg.Amount;
        var isAnswered = false;
        var param = new MapNetworkBreakLegParam { OnComplete = _ => isAnswered = true };
        // Tell hands over the way so far, and Clear below then zeroes the counters, so that the
        // next request doesn't report it again. Clearing first would lose that way.
        param.Tell(m_Mgr.SendLocationData, Dispatcher);
        MapNetworkBreakLeg.Request(param);
        m_StaminaMgr.Clear();
        m_Mgr.StopMove();
        using (InputManager.I.UIBlocker.HandledLock())
        {
            SoundManager.I.PlaySe(SoundId.SE.MapBreakLeg);
            ShowEffect(RoboCustomLowerParameter.EffectType.Destroy, true);
            m_Mgr.Chara!.PlayAnimImmidiate("LegBreak");
            yield return WaitFor.RealSeconds(DESTROY_EFF_INTERVAL);
        }
        ShowEffect(RoboCustomLowerParameter.EffectType.Destroy, false);
        // The animation lasts one second, but the answer may take longer. The user's record is
        // read below only after OnComplete has run.
        while (!isAnswered)
            yield return null;
        m_Mgr.Chara.PlayIdleImmidiate();
        if (pairs >= 2)
        {
            IsBreaking = false;
            PopExchangeUI(false, pairs - 1);
            // Needed to refill the durability. OnSuccessMapSave can only lower it, and at zero the
            // next step would start another break.
            OnChangeLegParts(UserManager.I.GetCurrentUserEquipment(EquipmentType.Leg));
        }
        else
            BreakOneLegFully(leg.EquipmentId);
    }

    /// <summary>Called when the last pair of its kind has broken. The robot gets the first legs, or is carried to a town from where those can't stand.</summary>
    void BreakOneLegFully(int brokenLeg)
    {
        m_Mgr.PlayerStop();
        var input = m_Mgr.MoveInput!;
        // The water distance is cut to a whole number before the check, so 5.9 counts as 5.
        // Elevation matters only on land; on water within the limit, the robot gets the first
        // legs.
        if (
            input.IsOnWater
            && MapPlayerEventCheck.IsOverDefaultLegDistanceForWater((int)input.SinkInfo.MoveWaterDistance)
        )
            CarryToTown(InoperableReasonType.Sunk, m_Mgr.Legs.PlaySinkSequence);
        else if (
            !input.IsOnWater
            && MapPlayerEventCheck.IsOverDefaultLegElevation(input.ElevationInfo.CurrentElevation.Value)
        )
            CarryToTown(InoperableReasonType.Distress, m_Mgr.Legs.PlaySlipSequence);
        else
            PutOnDefaultLeg(brokenLeg);
    }

    void PutOnDefaultLeg(int brokenLeg) =>
        m_Mgr.Legs.RequestChangePartsDefaultLeg(
            () =>
            {
                m_Mgr.Legs.ChangePartsDefaultLeg(null);
                EndBreaking();
                if (FindOtherLegEquipment(brokenLeg))
                    m_Mgr.Legs.OnDestructLeg();
                else
                    PopExchangeUI(true, 1);
            },
            // The next step asks again.
            EndBreaking
        );

    void EndBreaking()
    {
        IsBreaking = false;
        m_Mgr.Legs.OnFinishBreakLegSequence();
    }

    /// <summary>True when the user has other legs that he could choose.</summary>
    public static bool FindOtherLegEquipment(int equipmentId) =>
        UserManager.I.UserEquipmentSetList?.Exists(set =>
            set.EquipmentType == EquipmentType.Leg
            && set.EquipmentId != equipmentId
            && set.EquipmentId != DEFAULT_LEG_EQUIPMENT_ID
            && set.Durability != 0
        ) == true;

    void PopExchangeUI(bool isDefault, int remain)
    {
        if (UserManager.I.GetCurrentEquipment(EquipmentType.Leg) is not { } leg)
            return;
        var text = MessageDataManager.I.GetMessage(
            isDefault ? MessageId.MapData.ExchangeBreakLegDefault : MessageId.MapData.ExchangeBreakLegAnother
        );
        Dispatcher.Dispatch(
            Event.PopBreakUI,
            new UIMapBreakLeg.Param
            {
                IconPath = leg.ModelId.ToString(),
                Msg = string.Format(text, leg.Name),
                Remain = remain,
                IsDefault = isDefault,
            }
        );
    }

    /// <summary>`play` shows the accident, and then calls its argument.</summary>
    void CarryToTown(InoperableReasonType reason, Action<Action> play)
    {
        var before = UserManager.I.UserDataSet!.UserLocation;
        var jump = new AfterJumpParam
        {
            PreBreakPrefectureNameJapanese = before?.PrefectureNameJapanese,
            PreBreakCityName = before?.CityName,
            InoperableType = reason,
        };
        Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        Dispatcher.Dispatch(Event.StartBreakLeg);
        // Set before the request, and cleared by EndRescue on success as well as on refusal. On
        // success, that happens only after the legs have been changed and the accident has been
        // shown.
        WaitLegBreakProcess = true;
        MapNetworkMapMoveToNearestCity.Request(
            new()
            {
                InoperableReasonType = reason,
                OnSuccess = _ => m_Mgr.Legs.ChangePartsDefaultLeg(_ => play(() => EndNearTownJump(jump))),
                // The next step asks again.
                OnNotification = EndRescue,
            }
        );
    }

    void EndRescue()
    {
        WaitLegBreakProcess = false;
        EndBreaking();
    }

    void EndNearTownJump(AfterJumpParam jump)
    {
        EndRescue();
        Dispatcher.Dispatch(
            MapCommonEventManager.ReceiveEvent.PlayEvent,
            new MapCommonEventManager.EventParam(ChatPath + jump.InoperableType, () =>
            {
                jump.UserLocation = UserManager.I.UserDataSet?.UserLocation;
                Dispatcher.Dispatch(Event.CheckLocationAfterJump, jump);
            })
        );
    }
}
